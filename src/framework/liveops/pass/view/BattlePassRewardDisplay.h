#pragma once
// One cell of a tier's row: the reward on one track, its state, and the button that asks for it.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
} // namespace Engine

namespace Qorv {

class AMultiStateBehaviour;
class ARewardInstanceDisplayController;
class IRewardInstance;

class BattlePassRewardDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<BattlePassRewardDisplay>& type);

    void SetReward(const Ref<IRewardInstance>& reward);
    void SetState(BattlePassTierState state);
    Signal<>& OnClaimButtonClickedSignal() { return claimButtonClicked_; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnClaimButtonClicked() { claimButtonClicked_.Dispatch(); }

    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<Button> ClaimButton_;
    Ref<AMultiStateBehaviour> RewardState_;

    Signal<> claimButtonClicked_;
};

} // namespace Qorv
