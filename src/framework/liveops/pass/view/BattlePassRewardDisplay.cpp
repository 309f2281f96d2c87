/*
 * Shows one reward and its state, and listens to the claim button only while shown. The owner
 * supplies the reward and the state separately, and a part that isn't set is passed over.
 */
#include "framework/liveops/pass/view/BattlePassRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_TYPE(BattlePassRewardDisplay);

void BattlePassRewardDisplay::Describe(TypeBuilder<BattlePassRewardDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("RewardDisplay", &BattlePassRewardDisplay::RewardDisplay_);
    type.Field("ClaimButton", &BattlePassRewardDisplay::ClaimButton_);
    type.Field("RewardState", &BattlePassRewardDisplay::RewardState_);
}

void BattlePassRewardDisplay::OnShow() {
    AViewBehaviour::OnShow();
    // Paired with the removal in OnHide. Without that, each showing would add the handler again,
    // and one click could run it several times.
    if (ClaimButton_) ClaimButton_->OnClick().Add(Bind<&BattlePassRewardDisplay::OnClaimButtonClicked>(this));
}

void BattlePassRewardDisplay::OnHide() {
    AViewBehaviour::OnHide();
    if (ClaimButton_) ClaimButton_->OnClick().Remove(Bind<&BattlePassRewardDisplay::OnClaimButtonClicked>(this));
}

void BattlePassRewardDisplay::SetReward(const Ref<IRewardInstance>& reward) {
    if (!RewardDisplay_) return;
    RewardDisplay_->ShowOnly(reward);
}

void BattlePassRewardDisplay::SetState(BattlePassTierState state) {
    // Changes only the look: the claim button isn't switched on or off here.
    if (RewardState_) RewardState_->ApplyState(state);
}

} // namespace Qorv
