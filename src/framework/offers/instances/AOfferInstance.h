#pragma once
// An offer together with a reward that has been rolled for it, as a daily deal is. It can be saved, and bought once.
//
// AOfferInstance<> is any instance, and AOfferInstance<T> one whose offer is a T. When that offer has left the game,
// the instance is unavailable, and has neither an ID nor a price.

#include "framework/offers/instances/OfferDefinitionReference.h"

namespace Qorv {

template <> class AOfferInstance<> : public Object, public virtual IBaseOffer, public virtual IBaseOfferInstance {
public:
    static void Describe(TypeBuilder<AOfferInstance>& type);

    Ref<IRewardInstance> RewardInstance() const override { return rewardInstance_; }
    Signal<>& OnStateChangedSignal() override { return stateChanged_; }

    // These are the definition's, but a claimed reward also ends the availability.
    const std::string& OfferID() const override;
    Ref<Qorv::PricingData> PricingData() const override;
    bool IsAvailable() const override;

protected:
    explicit AOfferInstance(Ref<IRewardInstance> reward = nullptr) : rewardInstance_(std::move(reward)) {}

private:
    Ref<IRewardInstance> rewardInstance_;
    Signal<> stateChanged_;
};

template <class TOffer> class AOfferInstance<TOffer> : public AOfferInstance<> {
public:
    static void Describe(TypeBuilder<AOfferInstance>& type) {
        type.template Base<AOfferInstance<>>();
        type.Saved("DefRef", &AOfferInstance::offerReference_);
    }

    const Ref<TOffer>& OfferDefinition() const { return offerReference_.Definition(); }
    Ref<IBaseOffer> BaseOfferDefinition() const final { return OfferDefinition(); }

protected:
    AOfferInstance() = default;
    AOfferInstance(const Ref<TOffer>& definition, Ref<IRewardInstance> reward)
        : AOfferInstance<>(std::move(reward)),
          offerReference_(OfferDefinitionReference<TOffer>::GenerateReference(definition)) {}

private:
    OfferDefinitionReference<TOffer> offerReference_;
};

} // namespace Qorv
