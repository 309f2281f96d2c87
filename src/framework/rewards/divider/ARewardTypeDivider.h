#pragma once
// Spreads one kind of reward over slots: ARewardTypeDivider<> is any such divider, and ARewardTypeDivider<T> one for
// rewards of class T that are a number of units.
//
// The slots are a list with an entry for each: none, one reward, or a multi reward. A divider adds to what the slots
// hold and gives the list back. An empty list gets its entries with the first reward that is divided.

#include "engine/base/Numbers.h"
#include "framework/rewards/divider/RewardShares.h"
#include "framework/rewards/model/RewardInstances.h"

#include <algorithm>

namespace Qorv {

template <class...> class ARewardTypeDivider;

template <> class ARewardTypeDivider<> : public DataAsset {
public:
    // `count` is the number of slots, at least 1.
    virtual RewardList DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList = {}) = 0;
};

// It holds the division in progress, so it serves one at a time.
template <class T> class ARewardTypeDivider<T> : public ARewardTypeDivider<> {
public:
    static void Describe(TypeBuilder<ARewardTypeDivider>& type) {
        type.template Base<ARewardTypeDivider<>>();
        type.Field("ShortageDistribution", &ARewardTypeDivider::ShortageDistribution_);
        type.Field("AbundanceDistribution", &ARewardTypeDivider::AbundanceDistribution_);
        type.Field("Steepness", &ARewardTypeDivider::Steepness_);
        type.Field("RandomPortion", &ARewardTypeDivider::RandomPortion_);
    }

    RewardList DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList = {}) override;

protected:
    // Takes the reward as the one to divide, or refuses it.
    virtual bool Initialize(const Ref<IRewardInstance>& reward, int count, const RewardList& destList) = 0;
    virtual int GetAvailableAmount() const = 0;
    // Makes a reward of that many units, and adds it at the index.
    virtual void FillRewardInstance(int index, int amount, bool fromLeft) = 0;
    virtual void AddRewardAtIndex(int index, const Ref<T>& reward);
    virtual RewardList CleanupAndReturnResult() { return std::exchange(destList_, {}); }

    virtual void LinearDistribution(int amount, int bucketCount, float steepness) {
        Fill(RewardShares::LinearShares(amount, bucketCount, steepness));
    }
    virtual void RandomDistribution(int amount, int bucketCount) {
        Fill(RewardShares::RandomShares(amount, bucketCount));
    }

    RewardList destList_;

private:
    void DistributeAbundance(int amount, int count);
    void DistributeShortage(int amount, int count);
    void Fill(const std::vector<int>& shares);

    ShortageDistribution ShortageDistribution_ = ShortageDistribution::Equidistant;
    AbundanceDistribution AbundanceDistribution_ = AbundanceDistribution::Linear;
    float Steepness_ = 1;        // The last slot's linear share over the first's.
    float RandomPortion_ = 0.5f; // Of the units, for LinearWithRandom.
};

template <class T>
RewardList ARewardTypeDivider<T>::DivideToInstances(const Ref<IRewardInstance>& reward, int count,
                                                    RewardList destList) {
    if (!Initialize(reward, count, destList)) return destList;
    const int available = GetAvailableAmount();
    if (available <= 0) return destList;
    if (count < 1) throw ArgumentOutOfRangeException("There is no slot to take the reward.");

    destList_ = std::move(destList);
    if (std::ssize(destList_) < count) destList_.resize(count);
    if (available > count)
        DistributeAbundance(available, count);
    else if (available < count)
        DistributeShortage(available, count);
    else
        Fill(std::vector(count, 1));
    return CleanupAndReturnResult();
}

template <class T> void ARewardTypeDivider<T>::DistributeAbundance(int amount, int count) {
    switch (AbundanceDistribution_) {
    case AbundanceDistribution::Linear: return LinearDistribution(amount, count, Steepness_);
    case AbundanceDistribution::Random: return RandomDistribution(amount, count);
    case AbundanceDistribution::LinearWithRandom:
        const int linearAmount = std::clamp(Numbers::RoundToInt((1 - RandomPortion_) * float(amount)), count, amount);
        LinearDistribution(linearAmount, count, Steepness_);
        return RandomDistribution(amount - linearAmount, count);
    }
    throw ArgumentOutOfRangeException("There is no such distribution of an abundance.");
}

template <class T> void ARewardTypeDivider<T>::DistributeShortage(int amount, int count) {
    const bool fromLeft = ShortageDistribution_ != ShortageDistribution::FillFromRight;
    for (const int slot : RewardShares::ShortageSlots(amount, count, ShortageDistribution_))
        FillRewardInstance(slot, 1, fromLeft);
}

template <class T> void ARewardTypeDivider<T>::Fill(const std::vector<int>& shares) {
    for (int slot = 0; slot < std::ssize(shares); ++slot)
        FillRewardInstance(slot, shares[slot], /*fromLeft=*/true);
}

template <class T> void ARewardTypeDivider<T>::AddRewardAtIndex(int index, const Ref<T>& reward) {
    Ref<IRewardInstance>& slot = destList_[index];
    if (!slot)
        slot = reward;
    else if (const auto multi = slot.As<IMultiRewardInstance>())
        multi->Rewards().push_back(reward);
    else
        slot = New<MultiRewardInstance>(RewardList{slot, reward});
}

} // namespace Qorv
