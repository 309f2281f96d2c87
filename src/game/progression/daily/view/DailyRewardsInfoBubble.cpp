/*
 * Carries a reward generator from a button to the bubble's panel. The button puts its generator
 * into the definition when it is asked for one, the controller reads it from there in
 * SetDefinition and has it displayed, and SetDefaultState empties the display again. The
 * definition is the link between the two, so it must hold the right generator before it is handed
 * out.
 */
#include "game/progression/daily/view/DailyRewardsInfoBubble.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"

namespace Entities {

REGISTER_TYPE(DailyRewardsInfoBubbleDefinition);
REGISTER_TYPE(DailyRewardsInfoBubbleController);
REGISTER_TYPE(DailyRewardsInfoBubbleButton);

void DailyRewardsInfoBubbleDefinition::Describe(TypeBuilder<DailyRewardsInfoBubbleDefinition>& type) {
    type.Base<InfoBubbleDefinition>();
    type.Field("RewardGenerator", &DailyRewardsInfoBubbleDefinition::RewardGenerator_);
}

void DailyRewardsInfoBubbleController::Describe(TypeBuilder<DailyRewardsInfoBubbleController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("RewardDisplay", &DailyRewardsInfoBubbleController::RewardDisplay_).Required();
}

// The rewards give the bubble its size, so they go in before it is placed.
void DailyRewardsInfoBubbleController::SetDefinition(const Ref<DailyRewardsInfoBubbleDefinition>& definition) {
    RewardDisplay_->DisplayRewardGenerator(definition->RewardGenerator());
}

void DailyRewardsInfoBubbleController::SetDefaultState() {
    AInfoBubbleController::SetDefaultState();
    RewardDisplay_->CleanDisplay();
}

void DailyRewardsInfoBubbleButton::Describe(TypeBuilder<DailyRewardsInfoBubbleButton>& type) {
    type.Base<AInfoBubbleButton>();
    type.Field("BubbleDefinition", &DailyRewardsInfoBubbleButton::BubbleDefinition_);
    type.Field("RewardGenerator", &DailyRewardsInfoBubbleButton::RewardGenerator_);
}

bool DailyRewardsInfoBubbleButton::TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) {
    if (!BubbleDefinition_) return false;
    // A shared definition still holds the generator of the button used before, so it is
    // overwritten on each request, even by a null one.
    BubbleDefinition_->RewardGenerator(RewardGenerator_);
    definition = BubbleDefinition_;
    return true;
}

} // namespace Entities
