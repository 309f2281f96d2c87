/*
 * Shows one reward on a display and passes it on to the displays nested inside. SetRewardInstance
 * lets the subclass draw first, then sets the claimed state, updates the children and tells
 * listeners. ReleaseToPool ends the display's use.
 */
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ABaseRewardInstanceDisplay);

void ABaseRewardInstanceDisplay::Describe(TypeBuilder<ABaseRewardInstanceDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Requires<ParentViewBehaviour>();
    type.Field("IsInstanceClaimedToggle", &ABaseRewardInstanceDisplay::IsInstanceClaimedToggle_);
    type.Field("ChildDisplays", &ABaseRewardInstanceDisplay::ChildDisplays_);
}

void ABaseRewardInstanceDisplay::SetRewardInstance(const Ref<IRewardInstance>& reward) {
    DisplayRewardInstance(reward);
    if (IsInstanceClaimedToggle_) IsInstanceClaimedToggle_->State(reward->IsClaimed());
    // A display listed among its own children would call itself without end, so it is skipped. A
    // child that can't show this reward is left as it was.
    for (const auto& child : ChildDisplays_)
        if (child != this && child->CanDisplay(reward)) child->SetRewardInstance(reward);
    // Comes last, so listeners find the children already updated.
    onDisplayChanged_.Invoke(*this);
}

void ABaseRewardInstanceDisplay::ReleaseToPool() {
    if (const auto pool = AGame::Service<RewardDisplaysPool>())
        pool->ReleaseDisplay(*this);
    else
        RewardDisplaysPool::Discard(GetTransform());
}

} // namespace Qorv
