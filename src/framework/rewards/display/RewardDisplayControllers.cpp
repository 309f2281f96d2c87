/*
 * Connects a window's region to the reward displays. RewardInstanceDisplayController hands its
 * rewards, its list of presets and its event to MultiRewardInstanceDisplay, and clears the region
 * through the same class. AListRewardInstanceDisplayController instead walks the reward tree
 * itself and leaves the showing of leaves to overrides of TryDisplayReward.
 */
#include "framework/rewards/display/RewardDisplayControllers.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ARewardInstanceDisplayController);
REGISTER_TYPE(RewardInstanceDisplayController);
REGISTER_TYPE(AListRewardInstanceDisplayController);

namespace {

std::string KindOf(const Ref<IRewardInstance>& reward) {
    return reward ? reward.AsObject()->TypeName() : "null";
}

} // namespace

void ARewardInstanceDisplayController::Describe(TypeBuilder<ARewardInstanceDisplayController>& type) {
    type.Base<Component>();
    type.Implements<IRewardInstanceDisplay>();
}

void RewardInstanceDisplayController::Describe(TypeBuilder<RewardInstanceDisplayController>& type) {
    type.Base<ARewardInstanceDisplayController>();
    // Required because SetRewardInstance uses the list without checking it. The parent may be
    // missing, in which case hiding and cleaning do nothing.
    type.Field("AvailableDisplays", &RewardInstanceDisplayController::AvailableDisplays_).Required();
    type.Field("ParentTransform", &RewardInstanceDisplayController::ParentTransform_);
}

void ARewardInstanceDisplayController::ShowOnly(const Ref<IRewardInstance>& reward) {
    CleanDisplay();
    if (reward) SetRewardInstance(reward);
}

void RewardInstanceDisplayController::SetRewardInstance(const Ref<IRewardInstance>& reward) {
    MultiRewardInstanceDisplay::DisplayRewardInstance(reward, ParentTransform_, AvailableDisplays_->Displays(),
                                                      onDisplayAssigned_);
}

void RewardInstanceDisplayController::Hide() {
    MultiRewardInstanceDisplay::ReleaseToPool(ParentTransform_);
}

void RewardInstanceDisplayController::CleanDisplay() {
    // Releasing has to come first: destroying the children straight away would also destroy
    // displays that the pool could take back.
    MultiRewardInstanceDisplay::ReleaseToPool(ParentTransform_);
    if (ParentTransform_) TransformExtensions::DestroyChildren(*ParentTransform_);
}

void RewardInstanceDisplayController::OnDestroy() {
    if (!ParentTransform_) return;
    // A region that is being destroyed is inactive, and its displays go with it even if they are moved to the pool.
    if (ParentTransform_->GetObject().ActiveInHierarchy())
        CleanDisplay();
    else
        TransformExtensions::DestroyChildren(*ParentTransform_);
}

void AListRewardInstanceDisplayController::SetRewardInstance(const Ref<IRewardInstance>& reward) {
    if (TryDisplayReward(reward)) return;
    Debug::LogWarningFormat("{0}DisplayReward - unable to display any reward. Type received: {1}", Log::I(this),
                            KindOf(reward));
}

// Handles multi rewards and reports any leaf as not shown. A subclass overrides it for its leaves,
// and TryDisplayMultiReward comes back to that override for each part.
bool AListRewardInstanceDisplayController::TryDisplayReward(const Ref<IRewardInstance>& reward) {
    const auto multi = reward.As<IMultiRewardInstance>();
    return multi && TryDisplayMultiReward(*multi);
}

bool AListRewardInstanceDisplayController::TryDisplayMultiReward(const IMultiRewardInstance& multi) {
    // A failure is noted and the loop goes on. If the second of two rewards has no place, the
    // first is still shown, index 1 is warned of here, and SetRewardInstance adds a warning for
    // the whole.
    bool areAllShown = true;
    for (std::size_t index = 0; index < multi.Rewards().size(); ++index) {
        if (TryDisplayReward(multi.Rewards()[index])) continue;
        Debug::LogWarningFormat("{0}DisplayReward - unable to display additional reward on index {1} type {2}",
                                Log::I(this), index, KindOf(multi.Rewards()[index]));
        areAllShown = false;
    }
    return areAllShown;
}

} // namespace Qorv
