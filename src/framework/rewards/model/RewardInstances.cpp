/*
 * Keeps the claimed flag, the child list and the saved form of the basic rewards. A multi reward
 * holds its children in a shared list, which several instances may use at once, so a change
 * through one shows in the others. Only a copy gets a list of its own.
 */
#include "framework/rewards/model/RewardInstances.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARewardInstance);
// These names are written as the type in saves, so changing one would leave older saves with a
// name that no longer matches.
REGISTER_TYPE_AS("EmptyRew", EmptyRewardInstance);
REGISTER_TYPE_AS("multiRew", MultiRewardInstance);
REGISTER_TYPE_AS("ClaimRewCont", ClaimedRewardContainer);

void ARewardInstance::Describe(TypeBuilder<ARewardInstance>& type) {
    type.Implements<IRewardInstance>();
    type.Saved("clmd", &ARewardInstance::isClaimed_);
}

void EmptyRewardInstance::Describe(TypeBuilder<EmptyRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Implements<IEmptyRewardInstance, IHiddenRewardInstance, IRewardComparable>();
}

Ref<IRewardInstance> EmptyRewardInstance::GetCopy(CopyDepth) const {
    return New<EmptyRewardInstance>(*this);
}

// Two empty rewards are equal even when just one of them is claimed.
bool EmptyRewardInstance::RewardEquals(const Ref<IRewardComparable>& other) const {
    return other.Is<EmptyRewardInstance>();
}

void MultiRewardInstance::Describe(TypeBuilder<MultiRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Implements<IMultiRewardInstance>();
    type.Property(
            "Rewards", [](const MultiRewardInstance& self) { return self.Rewards(); },
            [](MultiRewardInstance& self, const RewardList& rewards) { self.Rewards() = rewards; })
        .Saved("rews");
}

MultiRewardInstance::MultiRewardInstance(RewardList rewards)
    : rewards_(SharedList<Ref<IRewardInstance>>::Of(std::move(rewards))) {}

// The default constructor runs first and makes an empty list, so a null argument still leaves one
// for Rewards to return.
MultiRewardInstance::MultiRewardInstance(SharedList<Ref<IRewardInstance>> rewards) : MultiRewardInstance() {
    if (rewards) rewards_ = std::move(rewards);
}

MultiRewardInstance::MultiRewardInstance(const Ref<IRewardInstance>& reward) : MultiRewardInstance() {
    if (const auto other = reward.As<MultiRewardInstance>())
        rewards_ = other->rewards_;
    else if (reward)
        AddReward(reward);
}

MultiRewardInstance& MultiRewardInstance::AddReward(Ref<IRewardInstance> reward) {
    rewards_->push_back(std::move(reward));
    return *this;
}

Ref<IRewardInstance> MultiRewardInstance::GetCopy(CopyDepth depth) const {
    const auto copy = New<MultiRewardInstance>(GetFlattenCopy(depth));
    // The new instance starts unclaimed, so its flag has to be carried over; the children's copies
    // see to their own.
    copy->IsClaimed(IsClaimed());
    return copy;
}

// A null entry stays null in the copy, which keeps count and positions the same.
RewardList MultiRewardInstance::GetRewardsCopy(const RewardList& sourceList, CopyDepth depth, RewardList destList) {
    for (const auto& reward : sourceList)
        destList.push_back(reward ? reward->GetCopy(depth) : nullptr);
    return destList;
}

void MultiRewardInstance::PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const {
    for (const auto& reward : Rewards())
        if (reward) reward->PopulateAnalyticsRewardData(entries);
}

void ClaimedRewardContainer::Describe(TypeBuilder<ClaimedRewardContainer>& type) {
    type.Saved("GenReward", &ClaimedRewardContainer::GeneratedReward);
}

} // namespace Qorv
