#pragma once
// The reward of an older offer, rolled and ready to be claimed. Claimers take it as the holder of that reward.

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv::OlderOffers {

class IOfferInstance : public virtual IRewardInstanceHolder {
public:
    virtual std::string OfferID() const = 0;
};

class IVirtualCurrencyOfferInstance : public virtual IOfferInstance {
public:
    virtual Ref<ICurrencyAmount> GetPrice() = 0;
};

class OfferInstance : public Object, public virtual IOfferInstance, public virtual IRewardComparable {
public:
    static void Describe(TypeBuilder<OfferInstance>& type);

    OfferInstance() = default;
    OfferInstance(std::string offerID, Ref<IRewardInstance> reward)
        : offerID_(std::move(offerID)), rewardInstance_(std::move(reward)) {}

    std::string OfferID() const override { return offerID_; }
    // None if the offer has no reward.
    Ref<IRewardInstance> RewardInstance() const override { return rewardInstance_; }

    bool IsClaimed() const override { return rewardInstance_ && rewardInstance_->IsClaimed(); }
    void IsClaimed(bool isClaimed) override;
    // The reward's copy is shallow at either depth.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;
    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override;
    bool RewardEquals(const Ref<IRewardComparable>& other) const override;

protected:
    Ref<IRewardInstance> CopyOfReward() const;

private:
    std::string offerID_;
    Ref<IRewardInstance> rewardInstance_;
};

class VirtualCurrencyOfferInstance : public OfferInstance, public virtual IVirtualCurrencyOfferInstance {
public:
    static void Describe(TypeBuilder<VirtualCurrencyOfferInstance>& type);

    VirtualCurrencyOfferInstance() = default;
    VirtualCurrencyOfferInstance(std::string offerID, Ref<CurrencyAmount<int>> price, Ref<IRewardInstance> reward)
        : OfferInstance(std::move(offerID), std::move(reward)), Price(std::move(price)) {}

    // A missing price becomes an empty amount.
    Ref<ICurrencyAmount> GetPrice() override;
    // The copy shares the price.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;

    Ref<CurrencyAmount<int>> Price;
};

} // namespace Qorv::OlderOffers
