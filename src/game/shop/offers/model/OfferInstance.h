#pragma once
// An offer whose reward was rolled when the instance was made, as a daily deal's is. It can be saved, and bought once.
// If its offer has left the game, it is unavailable and everything about it reads as empty.

#include "framework/offers/instances/AOfferInstance.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class OfferInstance : public AOfferInstance<IOffer>, public virtual IOffer {
public:
    static void Describe(TypeBuilder<OfferInstance>& type);

    static Ref<OfferInstance> CreateInstance(const Ref<IOffer>& offerDefinition, Simplify simplify,
                                             const GeneratorContext& context = nullptr);

    OfferInstance() = default;
    OfferInstance(const Ref<IOffer>& offerDefinition, Ref<IRewardInstance> reward)
        : AOfferInstance(offerDefinition, std::move(reward)) {}

    Ref<IClaimMetaData> ClaimMetaData() const override;
    Ref<OfferVisualBundle> VisualBundle() const override;
    const OrmunLocalizedString& NameLocalized() const override;
    const OrmunLocalizedString& DescriptionLocalized() const override;
    const OfferDynamicData& DynamicData() const override;
    OfferAvailability AvailabilityFunc() const override;

    Entities::AdSkipOverride AdSkipOverride() const override { return adSkipOverride_; }
    void AdSkipOverride(Entities::AdSkipOverride choice) override { adSkipOverride_ = choice; }

    // Both give the stored reward itself, not a copy.
    bool TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) override {
        return bool(reward = RewardInstance());
    }
    Ref<IRewardInstance> GenerateReward(Simplify, const GeneratorContext& = nullptr) override {
        return RewardInstance();
    }

private:
    Entities::AdSkipOverride adSkipOverride_ = AdSkipOverride::NoOverride;
};

} // namespace Entities
