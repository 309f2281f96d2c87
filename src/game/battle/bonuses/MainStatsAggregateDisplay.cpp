/*
 * Takes the modifier manager's modifiers onto two stats of its own and writes the percentage that
 * each has gained into a row. OnShow signs up with the manager, listens to both stats and fills
 * the rows once; from then on, a change of either stat leads back to UpdateDisplays. OnHide takes
 * back both the listeners and the registration.
 */
#include "game/battle/bonuses/MainStatsAggregateDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/stats/BaseModifierDefinition.h"
#include "framework/inventory/stats/ItemFloatModifierDisplay.h"
#include "framework/modifiers/ModifierManager.h"

namespace Entities {
namespace {

void ShowBonusOn(const FloatModifiableVariable& stat, const Ref<BaseModifierDefinition>& definition,
                 ItemFloatModifierDisplay& row) {
    row.SetValues(definition, stat.GetAddedPercentage(), stat.GetAddedPercentage());
}

} // namespace

REGISTER_TYPE(MainStatsAggregateDisplay);

void MainStatsAggregateDisplay::Describe(TypeBuilder<MainStatsAggregateDisplay>& type) {
    using Self = MainStatsAggregateDisplay;
    type.Base<AViewBehaviour>();
    type.Field("DamageModifierDefinition", &Self::DamageModifierDefinition_);
    type.Field("HitPointsModifierDefinition", &Self::HitPointsModifierDefinition_);
    type.Field("DamageDisplay", &Self::DamageDisplay_);
    type.Field("HitPointsDisplay", &Self::HitPointsDisplay_);
}

void MainStatsAggregateDisplay::OnShow() {
    AViewBehaviour::OnShow();
    AGame::Service<ModifierManager>()->AddReceiver(this);
    // Both stats share one listener, so a change of either rewrites both rows.
    for (FloatModifiableVariable* stat : {&damage_, &hitPoints_})
        stat->ValueChanged().AddEOFListener(Bind<&MainStatsAggregateDisplay::UpdateDisplays>(this));
    // The listeners only report later changes, so the first values are written by hand.
    UpdateDisplays();
}

void MainStatsAggregateDisplay::OnHide() {
    AViewBehaviour::OnHide();
    // The method and object bound here have to match those of OnShow, or the listeners would stay.
    for (FloatModifiableVariable* stat : {&damage_, &hitPoints_})
        stat->ValueChanged().RemoveEOFListener(Bind<&MainStatsAggregateDisplay::UpdateDisplays>(this));
    // The service is gone if the game is quitting.
    if (const auto modifiers = AGame::Service<ModifierManager>()) modifiers->RemoveReceiver(this);
}

void MainStatsAggregateDisplay::UpdateDisplays() {
    ShowBonusOn(damage_, DamageModifierDefinition_, *DamageDisplay_);
    ShowBonusOn(hitPoints_, HitPointsModifierDefinition_, *HitPointsDisplay_);
}

} // namespace Entities
