#pragma once
// Logs "offer_purchase_completed" for every purchase that the offer manager announces.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/offers/OfferTypes.h"

namespace Qorv {

class OffersAnalyticsModule : public AAnalyticsModule {
protected:
    void RegisterListeners() override;

private:
    void OnManagerReady(const Ref<OfferManager>& manager);
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);
};

} // namespace Qorv
