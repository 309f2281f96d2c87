#pragma once
// The asset of a ladder of offers that starts again in every period. It can switch a red dot on while its current offer
// can be bought and has one of certain kinds of price.

#include "framework/offers/providers/APeriodicOfferSelectorDefinitionProvider.h"
#include "game/shop/offers/variants/IPeriodicOfferVariant.h"

namespace Qorv {
class GlobalNotificationHolder;
class ICurrencyChange;
class ICurrencyManager;
} // namespace Qorv

namespace Entities {

class LocalOfferManager;

class PeriodicOfferSelectorDefinitionProvider
    : public APeriodicOfferSelectorDefinitionProvider<IOfferDefinition, IPeriodicOfferVariant> {
    using Self = PeriodicOfferSelectorDefinitionProvider;
    using Ladder = APeriodicOfferSelectorDefinitionProvider;

public:
    static void Describe(TypeBuilder<Self>& type);

    void Initialize(const Ref<OfferManager>& manager) override;
    void Disable() override;

    int CurrentPurchaseCount() const override;
    void CurrentPurchaseCount(int count) override;
    // Takes the variant's own ID, where the base class takes that of its offer.
    int GetVariantPurchaseCount(const std::string& variantID) const;
    // Both are 0 when no variant is left.
    int UsageCountLimitForCurrentVariant() const;
    int RemainingUsagesForCurrentVariant() const;

    void UpdateNotification();

protected:
    Ref<IOfferDefinition> GetOfferTemplate() override;
    Ref<IOfferDefinition> GetUnavailableOfferTemplate() override;

private:
    Ref<IOfferDefinition> CreateTemplate(const OfferAvailability& availability) const;
    void WatchBalances(const Ref<ICurrencyManager>& currencies);
    // Any balance can decide which rung is the current one.
    void OnVirtualCurrencyChange(ACurrencyPocket<>&, const ICurrencyChange&) { UpdateNotification(); }
    void OnAnyPurchase(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&) { UpdateNotification(); }
    bool DeservesNotification(const IOffer& offer) const;
    static bool IsPurchasable(const IOffer& offer);

    Ref<OfferVisualBundle> VisualBundle_;
    Ref<IClaimMetaData> ClaimMetaData_;
    Ref<GlobalNotificationHolder> NotificationHolder_;
    Ref<IRequirement> NotificationRequirement_;
    std::vector<PricingType> NotifyWhenPricingType_{PricingType::Free};
    WeakRef<LocalOfferManager> localManager_;
};

} // namespace Entities
