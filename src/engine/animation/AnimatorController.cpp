/*
 * Reads controllers from data and answers an animator's questions about them. A condition is a
 * string in the document and becomes parameter, comparison and operand; the animator later hands
 * HoldsFor the parameter's value. Once a controller is loaded, its transitions are checked against
 * its states, so a misspelt state name fails there and not in play.
 */
#include "engine/animation/AnimatorController.h"

#include <algorithm>

#include "engine/base/Exceptions.h"
#include "engine/base/NumberText.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(StateHook);
REGISTER_TYPE(AnimatorController);

namespace {

// In the order of AnimatorCondition::Comparison.
constexpr std::string_view Operators[] = {" == ", " != ", " < ", " > "};

} // namespace

void AnimatorState::Describe(TypeBuilder<AnimatorState>& type) {
    type.Field("name", &AnimatorState::name);
    type.Field("clip", &AnimatorState::clip);
    type.Field("speed", &AnimatorState::speed);
    type.Field("hooks", &AnimatorState::hooks);
}

void AnimatorCondition::Describe(TypeBuilder<AnimatorCondition>& type) {
    type.Converted([](const JsonValue& json) { return Parse(json.AsString()); },
                   [](const AnimatorCondition& condition) { return JsonValue(condition.ToString()); });
}

// "Variant == 2" has its operator at 7 and gives "Variant", Equal, 2. "!Open" becomes Open equal
// to 0, and plain "Open" keeps the defaults, unequal to 0.
AnimatorCondition AnimatorCondition::Parse(std::string_view text) {
    for (size_t index = 0; index < std::size(Operators); ++index) {
        const size_t at = text.find(Operators[index]);
        if (at == text.npos) continue;
        // Engine::Parse must be qualified: inside this struct the bare name means the member.
        return {std::string(text.substr(0, at)), static_cast<Comparison>(index),
                Engine::Parse<int>(text.substr(at + Operators[index].size()))};
    }
    // Otherwise "Variant==2" would pass as a parameter of that whole name.
    if (text.find_first_of("=<>") != text.npos)
        throw FormatException("A comparison is written with spaces, as in \"Variant == 2\".");
    if (text.starts_with('!')) return {std::string(text.substr(1)), Comparison::Equal};
    return {std::string(text)};
}

// Writes the long form: "Open" comes back as "Open != 0", which Parse reads as the same condition.
std::string AnimatorCondition::ToString() const {
    return parameter + std::string(Operators[static_cast<int>(comparison)]) + std::to_string(operand);
}

bool AnimatorCondition::HoldsFor(int value) const {
    switch (comparison) {
    case Comparison::Equal: return value == operand;
    case Comparison::Unequal: return value != operand;
    case Comparison::Less: return value < operand;
    case Comparison::Greater: return value > operand;
    }
    return false;
}

void AnimatorTransition::Describe(TypeBuilder<AnimatorTransition>& type) {
    type.Field("from", &AnimatorTransition::from);
    type.Field("to", &AnimatorTransition::to);
    type.Field("when", &AnimatorTransition::when);
    type.Field("after", &AnimatorTransition::after);
    type.Field("fade", &AnimatorTransition::fade);
}

void AnimatorController::Describe(TypeBuilder<AnimatorController>& type) {
    type.Base<DataAsset>();
    type.Field("states", &AnimatorController::states);
    type.Field("transitions", &AnimatorController::transitions);
    type.AfterLoad<&AnimatorController::CheckStateNames>();
}

// The pointer is into states and is good only while that vector is left unchanged. With a name
// used twice, the first state is found.
const AnimatorState* AnimatorController::FindState(std::string_view name) const {
    const auto found = std::ranges::find(states, name, &AnimatorState::name);
    return found != states.end() ? &*found : nullptr;
}

bool AnimatorController::HasParameter(std::string_view name) const {
    return std::ranges::any_of(transitions, [name](const AnimatorTransition& transition) {
        return std::ranges::find(transition.when, name, &AnimatorCondition::parameter) != transition.when.end();
    });
}

// An empty `from` has nothing to check, but each transition needs a `to` that exists; the first
// bad name throws.
void AnimatorController::CheckStateNames() {
    const auto check = [this](const std::string& name) {
        if (!FindState(name)) throw InvalidDataException("A transition names the unknown state '" + name + "'.");
    };
    for (const AnimatorTransition& transition : transitions) {
        std::ranges::for_each(transition.from, check);
        check(transition.to);
    }
}

} // namespace Engine
