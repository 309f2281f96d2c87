/*
 * Feeds random input to a booted game until the time is up or a fault turns up. Play alternates
 * DoSomething, which draws a weighted Deed, with CheckState, and about every 100 seconds demands a
 * way to the menu. RunFrame moves the clock and the engine together, and answers the game's own
 * requests to go to the background or to quit. The log subscription and Complain share fault_
 * under one lock and write it only while it is empty, so the first fault is the one returned.
 */
#include "testing/RestlessPlayer.h"

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/device/WebRequest.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/math/Random.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"

#include <malloc.h>

#include <ostream>

namespace Entities {
namespace {

constexpr double SecondsBetweenVisitsToTheMenu = 100;
constexpr double FrameLengths[] = {1 / 60.0, 1 / 30.0, 1 / 20.0};
// The empty phrase and the one of 40 digits break the rule of 3 to 30 characters for names; "Ann"
// just meets it.
constexpr const char* Phrases[] = {"Ann", "GATES", "", "Zwölf Gänse", "0123456789012345678901234567890123456789"};

// What the game logs for good reason, when such a player comes that way.
constexpr const char* ExpectedErrors[] = {
    // A week ends during a battle, or while the back-end answers.
    "is not the current version of the board", "Leaderboard next cycle start is in the past",
    // The back-end refuses what was typed, and the window says so.
    "Error while trying to change username", "A name has 3 to 30 characters"};

bool IsExpected(const std::string& error) {
    return std::ranges::any_of(ExpectedErrors, [&](const char* text) { return Strings::Contains(error, text); });
}

// The first hit may be a child of the control, as long as its click is handled by the control
// itself. Anything else in front makes the control unreachable.
bool IsReachable(const SceneObject& control) {
    const Vector2 point = ScreenPointOf(control);
    std::vector<Ref<SceneObject>> hits;
    EventSystem::RaycastAll(point, hits);
    return !hits.empty() && EventSystem::FindHandler<IPointerClickHandler>(hits.front()) == &control;
}

} // namespace

struct RestlessPlayer::Deed {
    int weight;
    void (RestlessPlayer::*act)();
};

// The weights add up to 1011, so TapControl comes up about six times in ten and Restart about once
// in 505 deeds. They are summed at each draw, so one can be changed without touching the others.
const RestlessPlayer::Deed RestlessPlayer::Deeds[] = {
    {600, &RestlessPlayer::TapControl}, {80, &RestlessPlayer::TapWithTwoFingers},
    {80, &RestlessPlayer::TapAnywhere}, {80, &RestlessPlayer::Drag},
    {60, &RestlessPlayer::PressBack},   {20, &RestlessPlayer::Type},
    {60, &RestlessPlayer::Wait},        {15, &RestlessPlayer::GetLucky},
    {10, &RestlessPlayer::Leave},       {4, &RestlessPlayer::SetClock},
    {2, &RestlessPlayer::Restart}};

// The factor spreads neighbouring seeds, for which this kind of generator would begin with similar
// numbers. The subscription is the last member, so the lock and the fault text exist before it and
// outlive it.
RestlessPlayer::RestlessPlayer(const Habits& habits, std::ostream& diary)
    : habits_(habits), diary_(diary), random_(habits.seed * 2654435761u), subscription_([this](const LogEntry& entry) {
          const std::scoped_lock locked(faultLock_);
          if (entry.type != LogType::Log) diary_ << "    " << entry.message << std::endl;
          // Expected errors still reach the diary, but don't end the run.
          if (entry.IsFailure() && fault_.empty() && !IsExpected(entry.message)) fault_ = entry.message;
      }) {
    Web::Confine();
    // The start lies up to 399 days after the first of January, and comes from the seed, so that a
    // run can be repeated.
    Clock::StopAt(DateTime(2027, 1, 1).AddDays(Below(400)).AddMinutes(Below(24 * 60)));
}

RestlessPlayer::~RestlessPlayer() {
    // Matters if Play was left early, since EndSession empties game_.
    if (game_) game_->TakeErrors();
}

std::string RestlessPlayer::Play(double minutes) {
    BeginSession();
    if (habits_.isVeteran) BecomeAVeteran();
    double nextVisit = SecondsBetweenVisitsToTheMenu;
    while (fault_.empty() && seconds_ < minutes * 60) {
        DoSomething();
        CheckState();
        if (seconds_ < nextVisit) continue;
        FindTheMenu();
        nextVisit = seconds_ + SecondsBetweenVisitsToTheMenu;
    }
    // Runs after a fault too. A complaint about memory can't replace that fault, because Complain
    // keeps the first.
    EndSession();
    return fault_;
}

// Not by BootedGame::Start, which keeps the news from popping up.
void RestlessPlayer::BeginSession() {
    game_.emplace(BootedGame::Until::BeforeTheBootScene);
    // The game's generator gets its seed from the player's, and before the scene loads, so that
    // chance in the game follows the seed as well.
    Random::InitState(static_cast<int>(random_()));
    frameSeconds_ = FrameLengths[Below(std::size(FrameLengths))];
    SceneLoader::Load(Options().scene);
    Application::NotifyFocus(true);
    game_->FinishLoading();
}

void RestlessPlayer::EndSession() {
    game_->TakeErrors();
    game_.reset();
    Preferences::Unload();
    // Comes last, so that neither the game nor the loaded preferences count as left over.
    CheckMemory();
}

// The first session fills the caches that outlive it.
void RestlessPlayer::CheckMemory() {
    constexpr std::size_t MostObjects = 50, MostGrowth = 8 << 20;
    const std::size_t objects = Object::CountInMemory(), bytes = mallinfo2().uordblks;
    Note(Format("{0} objects and {1} kB are left", objects, bytes / 1024));
    // The first session sets the mark: if it leaves 30 MB, a later one may leave 8 MB more. The
    // limit on objects holds from the first session on.
    if (!bytesAfterFirstSession_) bytesAfterFirstSession_ = bytes;
    if (objects > MostObjects || bytes > *bytesAfterFirstSession_ + MostGrowth)
        Complain("Not all memory is given back at the end of a session.");
}

void RestlessPlayer::BecomeAVeteran() {
    DebugCommands::Parse("veteran")();
    // Without this frame the reboot might not have begun, and the wait below would end at once.
    RunFrame();
    game_->RunUntil([] { return !GameRebootUtility::IsRebooting(); });
    game_->FinishLoading();
}

void RestlessPlayer::DoSomething() {
    int sum = 0;
    for (const Deed& deed : Deeds)
        sum += deed.weight;
    // With a lot of 650, the first weight leaves 50 and the second takes it below zero, so
    // TapWithTwoFingers is chosen. As the lot is less than the sum, the search ends within the
    // table.
    int lot = Below(sum);
    const Deed* deed = Deeds;
    while ((lot -= deed->weight) >= 0)
        ++deed;
    (this->*deed->act)();
    // One time in three the pause is up to a second, otherwise at most two sixtieths. A pause of 0
    // runs no frame, so the next deed follows at once.
    RunSeconds(Below(3) == 0 ? Below(60) / 60.0 : Below(3) / 60.0);
}

void RestlessPlayer::CheckState() {
    // Nothing is lost by taking these, since the subscription has already noted any fault among
    // them.
    game_->TakeErrors();
    game_->TakeWarnings();
    if (!AGame::IsLoaded() || GameRebootUtility::IsRebooting()) return;
    for (const Ref<ACurrencyPocket<>>& pocket : AGame::Service<ICurrencyManager>()->GetCurrencyPockets())
        if (pocket->Visit([](auto& typed) { return typed.Value() < 0; }))
            Complain("The balance is negative: " + pocket->ToString());
}

// With nothing but what the screen offers.
void RestlessPlayer::FindTheMenu() {
    // At 0.7 seconds a step, the game gets at least 28 seconds to let the player out.
    constexpr int MostSteps = 40;
    Note(Format("looks for the menu; {0} objects, {1} kB", Object::CountInMemory(), mallinfo2().uordblks / 1024));
    for (int step = 0; step < MostSteps; ++step) {
        RunSeconds(0.7);
        if (IsAtTheMenu()) return;
        StepTowardsTheMenu();
    }
    // Before it gives up, the diary gets what was still within reach, to show where the player was
    // stuck.
    for (const Ref<IPointerClickHandler>& handler : Scene::FindAllComponents<IPointerClickHandler>())
        if (const SceneObject& control = handler.As<Component>()->GetObject(); IsReachable(control))
            Note("could tap " + control.Path());
    Complain(Format("No way leads to the menu. The time scale is {0}.", Time::Scale()));
}

bool RestlessPlayer::IsAtTheMenu() {
    const Ref<SceneObject> play = game_->Find("Menu/Play");
    // A Play button under a window, or in a game whose time is stopped or slowed, doesn't count.
    return play && Time::Scale() == 1 && game_->Find("BattleTab") && IsReachable(*play);
}

void RestlessPlayer::StepTowardsTheMenu() {
    // The order is the priority: the first of these within reach gets the tap, and the next step
    // looks afresh. Back is pressed if none is.
    for (const char* wayOut : {"TicketBubble/Shield", "GiveUp", "NoThanks", "AfterLevelWindow/Collect", "Hud/Pause"})
        if (const auto control = game_->Find(wayOut); control && IsReachable(*control)) {
            Note(Format("tap {0}", wayOut));
            return Touch({ScreenPointOf(*control)});
        }
    PressBack();
}

void RestlessPlayer::TapControl() {
    const Ref<SceneObject> control = FindControl();
    if (!control) return;
    Note("tap " + control->Path());
    Touch({ScreenPointOf(*control)});
}

void RestlessPlayer::TapWithTwoFingers() {
    // Both draws may give the same control, which then gets two fingers at once.
    const Ref<SceneObject> first = FindControl(), second = FindControl();
    if (!first || !second) return;
    Note(Format("tap {0} and {1}", first->Path(), second->Path()));
    Touch({ScreenPointOf(*first), ScreenPointOf(*second)});
}

void RestlessPlayer::TapAnywhere() {
    const Vector2 point = AnyPoint();
    Note(Format("tap {0},{1}", point.x, point.y));
    Touch({point});
}

void RestlessPlayer::Drag() {
    const Vector2 from = AnyPoint(), to = AnyPoint();
    const int frames = 2 + Below(30);
    Note(Format("drag from {0},{1} to {2},{3} in {4} frames", from.x, from.y, to.x, to.y, frames));
    Input::FeedTouch(TouchPhase::Began, from);
    // The last move has a share of 1 and so ends exactly at the target, where the finger is then
    // lifted.
    for (int frame = 1; frame <= frames; ++frame) {
        RunFrame();
        Input::FeedTouch(TouchPhase::Moved, Lerp(from, to, static_cast<float>(frame) / static_cast<float>(frames)));
    }
    Input::FeedTouch(TouchPhase::Ended, to);
    RunFrame();
}

void RestlessPlayer::PressBack() {
    Note("back");
    Input::FeedBackPress();
    // Press and release need a frame each, or the game would get both in the same one.
    RunFrame();
    Input::FeedBackRelease();
    RunFrame();
}

void RestlessPlayer::Type() {
    if (!Input::WantsText()) return;
    const char* phrase = Phrases[Below(std::size(Phrases))];
    Note(Format("type \"{0}\"", phrase));
    Input::FeedText(phrase);
    if (Below(2) == 0) Input::FeedKey(EditKey::Enter);
}

void RestlessPlayer::Wait() {
    const int seconds = Below(12);
    Note(Format("wait {0} s", seconds));
    RunSeconds(seconds);
}

// A phone may count the time away as one long frame.
void RestlessPlayer::Leave() {
    const TimeSpan span = AnySpan();
    Note("leave for " + span.ToString());
    Application::NotifyFocus(false);
    Application::NotifyPause(true);
    // The clock jumps by the whole span, but the frame below is cut to a minute. After three hours
    // away, the clock has moved by three hours and one minute, and seconds_ by 1.
    Clock::Advance(span);
    Application::NotifyPause(false);
    Application::NotifyFocus(true);
    RunFrame(std::min(span.TotalSeconds(), 60.0));
}

void RestlessPlayer::SetClock() {
    // One time in three the clock goes back.
    const TimeSpan span = Below(3) == 0 ? -AnySpan() : AnySpan();
    Note("set the clock by " + span.ToString());
    Clock::Advance(span);
}

void RestlessPlayer::Restart() {
    Note("restart");
    EndSession();
    // Half of the restarts let time pass while no game is running.
    if (Below(2) == 0) Clock::Advance(AnySpan());
    BeginSession();
}

void RestlessPlayer::GetLucky() {
    Note("luck");
    const Ref<ICurrencyManager> wallet = AGame::Service<ICurrencyManager>();
    // There may be no wallet yet, for instance while the game is still loading.
    if (!wallet) return;
    for (const auto& [name, amount] : {std::pair("coins", 20'000), std::pair("gems", 200)})
        wallet->AddCurrency(Assets::Load<ABaseCurrencyDefinition>(Format("currencies/{0}", name)), amount);
    const Ref<LevelWorld> world = Scene::FindComponent<LevelWorld>();
    // One time in four it is the player's side that falls.
    if (world && world->IsPlaying()) Defeat(*world, Below(4) == 0 ? Teams::Player : Teams::Enemy);
}

void RestlessPlayer::Note(const std::string& what) {
    // The subscription takes the same lock, which a thread can't take twice, so nothing in here
    // may write to the log.
    const std::scoped_lock locked(faultLock_);
    diary_ << Format("{0:F1} ", seconds_) << what << std::endl;
}

void RestlessPlayer::Complain(const std::string& fault) {
    const std::scoped_lock locked(faultLock_);
    if (fault_.empty()) fault_ = fault;
}

void RestlessPlayer::RunFrame() {
    RunFrame(frameSeconds_);
}

// May leave or restart the game before it returns, so references to scene objects must not be kept
// across a call.
void RestlessPlayer::RunFrame(double seconds) {
    Clock::Advance(TimeSpan::FromSeconds(seconds));
    Engine::RunFrame(seconds);
    // A long frame counts as one second at most, or a single return from the background could use
    // up a minute of the playing time.
    seconds_ += std::min(seconds, 1.0);
    if (Application::TakeBackgroundRequest()) return Leave();
    if (Application::IsQuitRequested()) Restart();
}

void RestlessPlayer::RunSeconds(double seconds) {
    // Can overshoot by part of a frame, and by more if a frame leads to Leave or Restart.
    for (double end = seconds_ + seconds; seconds_ < end;)
        RunFrame();
}

void RestlessPlayer::Touch(const std::vector<Vector2>& points) {
    // All fingers go down before one frame and up before the next, so the game sees them together.
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        for (int finger = 0; finger < std::ssize(points); ++finger)
            Input::FeedTouch(phase, points[finger], finger);
        RunFrame();
    }
}

// One of those that a finger reaches; none if it takes too long to find.
Ref<SceneObject> RestlessPlayer::FindControl() {
    constexpr int MostTries = 30;
    const std::vector<Ref<IPointerClickHandler>> handlers = Scene::FindAllComponents<IPointerClickHandler>();
    for (int tries = 0; tries < MostTries && !handlers.empty(); ++tries) {
        // Draws may repeat, so where few controls are within reach, 30 tries can miss them all.
        const Ref<SceneObject> control = &handlers[Below(handlers.size())].As<Component>()->GetObject();
        if (IsReachable(*control)) return control;
    }
    return nullptr;
}

Vector2 RestlessPlayer::AnyPoint() {
    return {static_cast<float>(Below(Screen::Width())), static_cast<float>(Below(Screen::Height()))};
}

// Often minutes, seldom days.
TimeSpan RestlessPlayer::AnySpan() {
    const double hours = Below(1000) / 1000.0;
    // The fourth power favours short spans: 0.1 gives 72 seconds, 0.5 gives 12.5 hours, and 0.999
    // a little over eight days.
    return TimeSpan::FromHours(200 * hours * hours * hours * hours);
}

} // namespace Entities
