#pragma once
// A claimer grants one kind of reward. It refuses what is claimed already or of another kind; otherwise it grants the
// reward, adds to the result what its visuals need, and marks the reward as claimed. A MultiRewardClaimer takes a tree
// apart and finds the claimer for each piece.

#include "framework/data/values/SharedCollection.h"
#include "framework/rewards/claiming/ClaimResultContext.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

// Whether a reward of which only some pieces can be granted is claimed at all.
enum class ClaimRule { WhateverFits, AllOrNothing };

class IRewardClaimer {
public:
    virtual ~IRewardClaimer() = default;
    // Doesn't look at whether the reward is claimed already.
    virtual bool IsFullyClaimable(const Ref<IRewardInstance>& reward) = 0;
    virtual bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) = 0;
    // Once, before the first claim.
    virtual void Initialize() = 0;
};

// ARewardClaimer<> is any claimer, and ARewardClaimer<T> one for rewards that are a T.
template <class...> class ARewardClaimer;

template <> class ARewardClaimer<> : public Object, public virtual IRewardClaimer {
public:
    static void Describe(TypeBuilder<ARewardClaimer>& type);

    using IRewardClaimer::TryClaim;
    // Drops the result.
    bool TryClaim(const Ref<IRewardInstance>& reward);
    void Initialize() override {}
    virtual void Dispose() = 0;
};

template <class TRewardInstance> class ARewardClaimer<TRewardInstance> : public ARewardClaimer<> {
public:
    bool IsFullyClaimable(const Ref<IRewardInstance>& reward) override {
        Ref<TRewardInstance> target;
        return TryCastToTargetInstance(reward, target) && CanGrant(*target);
    }

protected:
    // Whether TryClaim would grant it, if it isn't claimed yet. After a wrong yes, the rest of its bundle is paid
    // without it, perhaps again and again.
    virtual bool CanGrant(const TRewardInstance& reward) const { return true; }

    static bool TryCastToTargetInstance(const Ref<IRewardInstance>& reward, Ref<TRewardInstance>& targetReward) {
        return bool(targetReward = reward.As<TRewardInstance>());
    }
};

class MultiRewardClaimer : public ARewardClaimer<> {
public:
    using Claimers = SharedList<Ref<IRewardClaimer>>;

    explicit MultiRewardClaimer(Claimers claimers = Claimers::Of({})) : RewardClaimers(std::move(claimers)) {}
    explicit MultiRewardClaimer(const Ref<IRewardClaimer>& claimer) : RewardClaimers(Claimers::Of({claimer})) {}

    bool IsFullyClaimable(const Ref<IRewardInstance>& reward) override;
    using ARewardClaimer::TryClaim;
    // A multi reward that was granted in part stays unclaimed, and claiming it again grants only the rest.
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    // Lets go of the claimers without disposing of them.
    void Dispose() override { RewardClaimers = {}; }

    // In the order in which they are asked.
    Claimers RewardClaimers;

private:
    bool TryClaimChildren(IMultiRewardInstance& multi, ClaimResultContext& context);
};

} // namespace Qorv
