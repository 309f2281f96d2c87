#pragma once
// The offers of the older model: plain records of an ID and a reward, sold by the store or for a currency. An offer is
// a reward definition too, whose reward is an OfferInstance.

#include "framework/offers/older/OfferInstance.h"
#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv::OlderOffers {

class IOfferDefinition {
public:
    virtual ~IOfferDefinition() = default;

    virtual std::string OfferID() const = 0;
    virtual Ref<IRewardDefinition> RewardDefinition() const = 0;
    virtual void RewardDefinition(Ref<IRewardDefinition> definition) = 0;
    virtual Ref<OfferInstance> CreateOfferInstance(ChanceCheck check = ChanceCheck::Roll) = 0;
    // False if the reward definition gives nothing this time.
    virtual bool TryCreateOfferInstance(Ref<OfferInstance>& instance) = 0;
    virtual bool IsValid() const = 0;
};

class IVirtualCurrencyOfferDefinition : public virtual IOfferDefinition {
public:
    virtual Ref<ICurrencyAmount> GetPrice() = 0;
};

class AOfferDefinition : public Object, public virtual IOfferDefinition, public virtual IRewardDefinition {
public:
    static void Describe(TypeBuilder<AOfferDefinition>& type);

    std::string OfferID() const override { return OfferID_.value_or(""); }
    bool IsValid() const override { return true; }

    Ref<IRewardInstance> CreateReward(ChanceCheck check = ChanceCheck::Roll) override;
    bool TryCreateReward(Ref<IRewardInstance>& reward) override;
    Ref<OfferInstance> CreateOfferInstance(ChanceCheck check = ChanceCheck::Roll) override;
    bool TryCreateOfferInstance(Ref<OfferInstance>& instance) override;

    // The first amount of that currency in the reward or among its direct entries. The typed form sees only fixed
    // amounts of its number type.
    bool TryGetRewardWithDefinition(const CurrencyRef& currency, Ref<ICurrencyAmount>& amount) const;
    template <class T>
    bool TryGetRewardWithDefinition(const CurrencyRef& currency, Ref<CurrencyAmount<T>>& amount) const;

protected:
    AOfferDefinition() = default;
    explicit AOfferDefinition(std::string offerID) : OfferID_(std::move(offerID)) {}

    virtual Ref<OfferInstance> InstanceWith(Ref<IRewardInstance> reward) const;

private:
    void RequireID();

    std::optional<std::string> OfferID_;
};

// Its ID is also that of its store product.
class IAPOfferDefinition : public AOfferDefinition {
public:
    static void Describe(TypeBuilder<IAPOfferDefinition>& type);

    IAPOfferDefinition() = default;
    IAPOfferDefinition(std::string offerID, Ref<IRewardDefinition> reward)
        : AOfferDefinition(std::move(offerID)), RewardDefinition_(std::move(reward)) {}

    Ref<IRewardDefinition> RewardDefinition() const override { return RewardDefinition_; }
    void RewardDefinition(Ref<IRewardDefinition> definition) override { RewardDefinition_ = std::move(definition); }
    std::string GetPurchaseID() const { return OfferID(); }
    std::string GetOfferType() const { return "IAPOffer"; }

private:
    Ref<IRewardDefinition> RewardDefinition_;
};

class AVirtualCurrencyOfferDefinition : public AOfferDefinition, public virtual IVirtualCurrencyOfferDefinition {
public:
    static void Describe(TypeBuilder<AVirtualCurrencyOfferDefinition>& type);

protected:
    using AOfferDefinition::AOfferDefinition;
};

class VirtualCurrencyOfferDefinition : public AVirtualCurrencyOfferDefinition {
public:
    static void Describe(TypeBuilder<VirtualCurrencyOfferDefinition>& type);

    VirtualCurrencyOfferDefinition() = default;
    VirtualCurrencyOfferDefinition(std::string offerID, Ref<CurrencyAmount<int>> price, Ref<IRewardDefinition> reward)
        : AVirtualCurrencyOfferDefinition(std::move(offerID)), Price(std::move(price)),
          RewardDefinition_(std::move(reward)) {}

    Ref<IRewardDefinition> RewardDefinition() const override { return RewardDefinition_; }
    void RewardDefinition(Ref<IRewardDefinition> definition) override { RewardDefinition_ = std::move(definition); }
    // A missing price becomes an empty amount.
    Ref<ICurrencyAmount> GetPrice() override;

    Ref<CurrencyAmount<int>> Price;

protected:
    Ref<OfferInstance> InstanceWith(Ref<IRewardInstance> reward) const override;

private:
    Ref<IRewardDefinition> RewardDefinition_;
};

} // namespace Qorv::OlderOffers
