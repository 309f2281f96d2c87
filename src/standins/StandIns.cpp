#include "standins/StandIns.h"

#include "engine/app/DebugCommands.h"
#include "engine/base/Strings.h"
#include "engine/device/Folders.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace StandIns {
namespace {

// In the order of Service.
constexpr std::array<std::string_view, 12> ServiceNames = {"network",   "adverts",     "offer-wall", "posters",
                                                           "analytics", "attribution", "consent",    "reminders",
                                                           "push",      "store",       "backend",    "platform"};

// The number of a Service is the index here and in ServiceNames: all three must keep the same
// order.
std::array<Mode, ServiceNames.size()> modes;
CLEAR_WITH_MODES(modes);

// The list is built at the first call, so a step can be added at start-up from any source file,
// whichever is initialized first.
std::vector<void (*)()>& ResetSteps() {
    static std::vector<void (*)()> steps;
    return steps;
}

Service ParseService(std::string_view name) {
    const auto found = std::ranges::find(ServiceNames, name);
    if (found != ServiceNames.end()) return Service(found - ServiceNames.begin());
    throw FormatException(Format("'{0}' is none of the services {1}.", name, Strings::Join(", ", ServiceNames)));
}

// The positive number that makes up the rest of the text, if it begins with the prefix.
template <class Number> std::optional<Number> NumberAfter(std::string_view prefix, std::string_view text) {
    if (!text.starts_with(prefix)) return std::nullopt;
    Number number{};
    const char* const end = text.data() + text.size();
    // For "slow:2s" the parser stops at the "s", before the end. For "slow:" or a number too large
    // for the type it does reach the end, but number stays 0 and fails the next check.
    const bool isWhole = std::from_chars(text.data() + prefix.size(), end, number).ptr == end;
    return isWhole && number > 0 ? std::optional(number) : std::nullopt;
}

Mode ParseMode(std::string_view text) {
    if (text == "ok") return {};
    if (text == "fail") return {Mode::Kind::Fail};
    if (text == "silent") return {Mode::Kind::Silent};
    if (const auto seconds = NumberAfter<double>("slow:", text)) return {Mode::Kind::Slow, *seconds};
    if (const auto count = NumberAfter<int>("fail:", text)) return {Mode::Kind::FailSome, 0, *count};
    throw FormatException(Format("'{0}' is none of the modes ok, slow:SECONDS, fail, fail:COUNT, silent.", text));
}

Routine AnswerWhenDue(Service service, TaskSource<Outcome> answer) {
    co_await UntilDue(service);
    answer.TrySetResult(TakeOutcome(service));
}

DEBUG_COMMAND("service:NAME=MODE", "let an outside service be ok, slow:SECONDS, fail, fail:COUNT or silent",
              [](const std::string& setting) { Set(setting); });

} // namespace

// Both sides are parsed before anything is stored, so a wrong setting throws and leaves the old
// mode in force.
void Set(std::string_view setting) {
    const std::vector<std::string> sides = Strings::Split(setting, "=");
    if (sides.size() != 2) throw FormatException(Format("'{0}' is not written NAME=MODE.", setting));
    const Service service = ParseService(sides[0]);
    modes[std::size_t(service)] = ParseMode(sides[1]);
    OnModeSet().Dispatch(service);
}

Mode ModeOf(Service service) {
    return modes[std::size_t(service)];
}

Signal<Service>& OnModeSet() {
    static Signal<Service> modeSet;
    return modeSet;
}

Task<Outcome> WhenDue(Component& standIn, Service service) {
    const TaskSource<Outcome> answer;
    standIn.StartRoutine(AnswerWhenDue(service, answer));
    return answer.GetTask();
}

Wait UntilDue(Service service) {
    // The time of the call is captured once, the mode is read at each check. Unscaled time lets
    // answers arrive while the game is paused.
    return Wait::Until([service, calledAt = Time::UnscaledNow()] { return IsDue(service, calledAt); })
        .At(FramePoint::Update);
}

bool IsDue(Service service, double calledAt) {
    const Mode mode = ModeOf(service);
    return mode.kind != Mode::Kind::Silent && Time::UnscaledNow() >= calledAt + mode.delaySeconds;
}

// With "fail:2" the first call leaves 1, the second leaves 0 and restores Ok but still fails, and
// the third succeeds. This return to Ok isn't dispatched through OnModeSet.
Outcome TakeOutcome(Service service) {
    Mode& mode = modes[std::size_t(service)];
    if (mode.kind == Mode::Kind::Fail) return Outcome::Failure;
    if (mode.kind != Mode::Kind::FailSome) return Outcome::Success;
    if (--mode.failuresLeft == 0) mode = {};
    return Outcome::Failure;
}

std::filesystem::path Folder() {
    return Folders::Data() / "stand-ins";
}

// The modes are cleared by a step of their own, without a word to OnModeSet. Steps must not rely
// on each other's order.
void Reset() {
    for (const auto step : ResetSteps())
        step();
}

bool AddResetStep(void (*step)()) {
    ResetSteps().push_back(step);
    return true;
}

} // namespace StandIns
