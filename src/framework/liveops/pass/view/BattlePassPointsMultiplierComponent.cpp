/*
 * Formats the factor of the season's multiplier module as text each time the component refreshes.
 */
#include "framework/liveops/pass/view/BattlePassPointsMultiplierComponent.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(BattlePassPointsMultiplierComponent);

void BattlePassPointsMultiplierComponent::Describe(TypeBuilder<BattlePassPointsMultiplierComponent>& type) {
    type.Base<AUniqueSeasonModuleComponent>();
    type.Field("MultiplierText", &BattlePassPointsMultiplierComponent::MultiplierText_).Required();
    type.Field("NumberFormatter", &BattlePassPointsMultiplierComponent::NumberFormatter_).Required();
}

void BattlePassPointsMultiplierComponent::Refresh() {
    // Without a module the text is emptied, so no factor of an earlier season stays on screen. The
    // text and formatter are used unchecked, as both fields are marked required.
    MultiplierText_->Content(Module() ? NumberFormatter_->FormatValue(Module()->PointsMultiplier()) : "");
}

} // namespace Qorv
