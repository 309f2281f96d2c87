/*
 * Holds what pop-up definitions have in common: the fields read from data, and the two steps
 * around a display. CanBeDisplayed joins the subclass's answer about its offers with the condition
 * from the data.
 */
#include "game/shop/upsell/definitions/AUpsellDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/shop/upsell/view/AUpsellingRecordController.h"

namespace Entities {

REGISTER_FLAGS(UpsellPlacementType, OnStart, InGame);
REGISTER_TYPE(AUpsellDefinition);
REGISTER_TYPE(UpsellDefinitionsTranslator);

void AUpsellDefinition::Describe(TypeBuilder<AUpsellDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("PlacementType", &AUpsellDefinition::PlacementType_).Saved();
    type.Field("ConditionToDisplay", &AUpsellDefinition::ConditionToDisplay_).Saved();
    type.Field("OnDisplayAction", &AUpsellDefinition::OnDisplayAction_).Saved();
    type.Field("UpsellingRecordController", &AUpsellDefinition::UpsellingRecordController_).Saved();
}

bool AUpsellDefinition::CanBeDisplayed() const {
    // Without an available offer the condition is not evaluated at all.
    return IsAnyOfferAvailable() && ConditionExtensions::TryEvaluate(ConditionToDisplay_);
}

void AUpsellDefinition::OnUpsellRecordDisplayed() const {
    // The action is optional.
    if (OnDisplayAction_) OnDisplayAction_->Execute();
}

} // namespace Entities
