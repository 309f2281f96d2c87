/*
 * Gives each segment of a wheel a factor by its index and shows it as text. The definition answers
 * with a number from its list, and the segment formats the number it is handed.
 */
#include "game/progression/wheel/MultiplierLuckyWheel.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/utils/numbers/INumberFormatter.h"

namespace Entities {

REGISTER_TYPE(MultiplierLuckyWheelDefinition);
REGISTER_TYPE(MultiplierLuckyWheelSegment);

void MultiplierLuckyWheelDefinition::Describe(TypeBuilder<MultiplierLuckyWheelDefinition>& type) {
    type.Base<ALuckyWheelDefinition<>>();
    type.Field("Multipliers", &MultiplierLuckyWheelDefinition::Multipliers_);
}

float MultiplierLuckyWheelDefinition::GetReward(int index) {
    // With five multipliers, indices 0 to 4 are valid; 5 and -1 give 0, which callers can tell
    // from a real factor.
    return index >= 0 && index < std::ssize(Multipliers_) ? Multipliers_[index] : 0;
}

void MultiplierLuckyWheelSegment::Describe(TypeBuilder<MultiplierLuckyWheelSegment>& type) {
    type.Base<ALuckyWheelSegment<>>();
    type.Field("Text", &MultiplierLuckyWheelSegment::Text_).Required();
    type.Field("NumberFormatter", &MultiplierLuckyWheelSegment::NumberFormatter_).Required();
}

void MultiplierLuckyWheelSegment::SetReward(const float& multiplier) {
    Text_->Content(NumberFormatter_->FormatValue(multiplier));
}

} // namespace Entities
