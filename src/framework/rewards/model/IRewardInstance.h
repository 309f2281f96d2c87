#pragma once
// One concrete reward, ready to be claimed. Definitions and generators make them, claimers grant them, displays show
// them. Rewards form trees: a multi reward has children, and a holder is something else that carries a reward.

#include "engine/Engine.h"

namespace Qorv {

class IRewardInstance;
using RewardList = std::vector<Ref<IRewardInstance>>;

// Whether a copy also gets its own copy of what the reward gives, an item for one. Children are always copied.
enum class CopyDepth { Shallow, Deep };

struct AnalyticsRewardData {
    bool operator==(const AnalyticsRewardData&) const = default;

    std::string AnalyticsId;
    int Amount = 0;
};

class IRewardInstance {
public:
    virtual ~IRewardInstance() = default;

    virtual bool IsClaimed() const = 0;
    virtual void IsClaimed(bool isClaimed) = 0;
    virtual Ref<IRewardInstance> GetCopy(CopyDepth depth) const = 0;
    virtual void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const = 0;

    template <class T> Ref<T> GetCopyAs(CopyDepth depth) const { return GetCopy(depth).As<T>(); }
};

class IMultiRewardInstance : public virtual IRewardInstance {
public:
    virtual RewardList& Rewards() const = 0;
};

class IRewardInstanceHolder : public virtual IRewardInstance {
public:
    virtual Ref<IRewardInstance> RewardInstance() const = 0;
};

// Marks a reward that gives nothing.
class IEmptyRewardInstance {
public:
    virtual ~IEmptyRewardInstance() = default;
};

// Marks a reward that lists don't show.
class IHiddenRewardInstance {
public:
    virtual ~IHiddenRewardInstance() = default;
};

class IRewardComparable {
public:
    virtual ~IRewardComparable() = default;
    virtual bool RewardEquals(const Ref<IRewardComparable>& other) const = 0;
};

// Equality and hash in one, for searches and hashed containers. Rewards that can't be compared equal only themselves.
struct RewardComparer {
    bool operator()(const Ref<IRewardInstance>& first, const Ref<IRewardInstance>& second) const {
        const auto left = first.As<IRewardComparable>(), right = second.As<IRewardComparable>();
        return left && right ? left->RewardEquals(right) : first == second;
    }
    std::size_t operator()(const Ref<IRewardInstance>&) const { return 0; }
};

} // namespace Qorv
