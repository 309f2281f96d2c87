#pragma once
// The offer that the game's providers and variants build. Without a generator it gives an empty reward.

#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class OfferDefinition : public ABaseOfferDefinition, public virtual IOfferDefinition {
public:
    static void Describe(TypeBuilder<OfferDefinition>& type);

    // False for a price or a generator that only a later version knows. Their offer has no price and is never
    // available, and so cards call it unavailable.
    static bool CanSell(const Ref<Qorv::PricingData>& pricingData, const Ref<ARewardGenerator>& generator);

    OfferDefinition(std::string offerID, const Ref<Qorv::PricingData>& pricingData, Ref<ARewardGenerator> generator,
                    Ref<IClaimMetaData> claimMetaData, Ref<OfferVisualBundle> visualBundle,
                    OfferDynamicData dynamicData, const OfferAvailability& availability);

    Ref<ARewardGenerator> RewardGenerator() const override { return rewardGenerator_; }
    Ref<IClaimMetaData> ClaimMetaData() const override { return claimMetaData_; }
    Ref<OfferVisualBundle> VisualBundle() const override { return visualBundle_; }
    const OfferDynamicData& DynamicData() const override { return dynamicData_; }
    OfferAvailability AvailabilityFunc() const override { return BaseAvailabilityFunc(); }

    Entities::AdSkipOverride AdSkipOverride() const override { return adSkipOverride_; }
    void AdSkipOverride(Entities::AdSkipOverride choice) override { adSkipOverride_ = choice; }

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
    Ref<IRewardInstance> GenerateReward(Simplify simplify, const GeneratorContext& context = nullptr) override;

private:
    Ref<ARewardGenerator> rewardGenerator_;
    Ref<IClaimMetaData> claimMetaData_;
    Ref<OfferVisualBundle> visualBundle_;
    OfferDynamicData dynamicData_;
    Entities::AdSkipOverride adSkipOverride_ = AdSkipOverride::NoOverride;
};

} // namespace Entities
