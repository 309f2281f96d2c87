/*
 * Puts a definition into a region in one of two ways. The first controller leaves it to the static
 * functions of MultiRewardDefinitionDisplay, which choose from a list of presets and add a new
 * display; the second fills one fixed display and switches its object on. Hiding differs too: the
 * first empties its region, the second only switches the object off.
 */
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/definitions/MultiRewardDefinitionDisplay.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ARewardDefinitionDisplayController);
REGISTER_TYPE(RewardDefinitionDisplayController);
REGISTER_TYPE(SingleRDDisplayController);

void RewardDefinitionDisplayController::Describe(TypeBuilder<RewardDefinitionDisplayController>& type) {
    type.Base<ARewardDefinitionDisplayController>();
    type.Field("AvailableDisplays", &RewardDefinitionDisplayController::AvailableDisplays_).Required();
    type.Field("ParentTransform", &RewardDefinitionDisplayController::ParentTransform_);
}

void RewardDefinitionDisplayController::SetRewardDefinition(const Ref<IRewardDefinition>& definition) {
    // No total weight is passed, so a weighted definition shown directly has no percentage.
    MultiRewardDefinitionDisplay::DisplayRewardDefinition(definition, ParentTransform_, AvailableDisplays_->Displays());
}

void RewardDefinitionDisplayController::CleanDisplay() {
    // Releasing comes first, because DestroyChildren would otherwise destroy displays that could
    // go back to the pool.
    MultiRewardDefinitionDisplay::ReleaseToPool(ParentTransform_);
    if (ParentTransform_) TransformExtensions::DestroyChildren(*ParentTransform_);
}

void SingleRDDisplayController::Describe(TypeBuilder<SingleRDDisplayController>& type) {
    type.Base<ARewardDefinitionDisplayController>();
    type.Field("RewardDefinitionDisplay", &SingleRDDisplayController::RewardDefinitionDisplay_);
}

void SingleRDDisplayController::SetRewardDefinition(const Ref<IRewardDefinition>& definition) {
    const auto& display = RewardDefinitionDisplay_;
    if (!display) return Debug::LogError(Log::I(this) + "RewardDefinitionDisplay is null");
    // On a mismatch the display keeps its old content and stays as visible as it was.
    if (!display->CanDisplay(definition))
        return Debug::LogErrorFormat("{0}RewardDefinitionDisplay '{1}' cannot display reward '{2}'", Log::I(this),
                                     display->TypeName(), definition ? definition.AsObject()->TypeName() : "null");
    // Filled before it is switched on, so that it doesn't appear with the previous definition.
    display->SetRewardDefinition(definition);
    display->GetObject().SetActive(true);
}

void SingleRDDisplayController::Hide() {
    if (RewardDefinitionDisplay_) RewardDefinitionDisplay_->GetObject().SetActive(false);
}

} // namespace Qorv
