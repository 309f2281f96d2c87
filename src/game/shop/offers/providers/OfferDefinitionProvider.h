#pragma once
// The asset of one offer, with its sales if it has any. It may be sold only once, and may double the currencies of
// its first purchase.

#include "framework/offers/providers/AOfferDefinitionProvider.h"
#include "game/shop/offers/variants/ISaleVariant.h"

namespace Entities {

class OfferDefinitionProvider : public AOfferDefinitionProvider<IOfferDefinition, ISaleVariant>,
                                public virtual IOfferVisuals {
public:
    static void Describe(TypeBuilder<OfferDefinitionProvider>& type);

    const Ref<ARewardGenerator>& RewardGenerator() const { return RewardGenerator_; }
    const Ref<IClaimMetaData>& ClaimMetaData() const { return ClaimMetaData_; }
    Ref<OfferVisualBundle> VisualBundle() const override { return VisualBundle_; }
    // Only its sales have timers.
    std::string DurationTimerID() const { return {}; }

    // A one-time offer is unavailable until the offer service has loaded.
    bool IsAvailable() const override;
    void Initialize(const Ref<OfferManager>& manager) override;

    // Records a purchase that was granted without a handler. Neither this nor the reset tells any listener.
    bool RegisterOfferPurchased();
    void ResetPurchasedCount();

protected:
    Ref<IOfferDefinition> CreateBaseDefinition() override;

private:
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);

    Ref<ARewardGenerator> RewardGenerator_;
    Ref<OfferVisualBundle> VisualBundle_;
    Ref<IClaimMetaData> ClaimMetaData_;
    bool OneTimePurchase_ = false;
    bool DoubleFirstPurchase_ = false;
};

} // namespace Entities
