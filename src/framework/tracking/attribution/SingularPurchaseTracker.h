#pragma once
// Tells the attribution service what each purchase has brought in, after the store's and the tax office's shares.

#include "framework/core/game/AGame.h"
#include "framework/tracking/attribution/IAttributionService.h"

namespace Qorv {

class IAPChargesDefinition;
class ILocallyInitiatedPurchases;

class SingularPurchaseTracker : public Component {
public:
    static void Describe(TypeBuilder<SingularPurchaseTracker>& type);

protected:
    void OnCreate() override;

private:
    using Attributes = IAttributionService::Attributes;
    enum class Origin { Purchase, Restore };

    void OnPurchasesReady(Ref<ILocallyInitiatedPurchases> purchases);
    void OnPurchaseClaimed(Ref<StoreProduct> product) { Report(product, Origin::Purchase); }
    void OnRestoreClaimed(Ref<StoreProduct> product);

    void Report(const Ref<StoreProduct>& product, Origin origin) const;
    Attributes MakeAttributes(const StoreProduct& product) const;
    double NetRevenue(const StoreProduct& product) const;
    void ReportOwnRevenue(IAttributionService& service, const StoreProduct& product, Origin origin) const;

    bool TrackRestoredPurchase_ = true;
    Ref<IAPChargesDefinition> IAPCharges_;
    // Sends an event of our own with the net revenue, in place of the service's own report of a purchase.
    bool ReplaceOriginalRevenueWithNetRevenue_ = true;
    bool AddNetRevenueAttribute_ = false;
    bool AddGrossRevenueAttribute_ = true;
};

} // namespace Qorv
