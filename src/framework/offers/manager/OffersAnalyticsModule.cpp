/*
 * Turns each purchase that the offer manager announces into one analytics event. Once the manager
 * is available, the module subscribes to its purchase signal; the handler then writes the offer's
 * ID and price type, and adds details that depend on how the offer was paid.
 */
#include "framework/offers/manager/OffersAnalyticsModule.h"

#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/amounts/CurrencyAnalytics.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {
namespace {

// Analytics services cut longer values off, so a transaction ID goes in two pieces.
constexpr int LongestParameterValue = 100;

void AddTransactionID(AnalyticsEvent& event, const std::string& transactionID) {
    if (transactionID.empty()) return;
    // The limit counts UTF-16 units, while the view's size counts bytes, so the second piece
    // starts exactly where the first one ended. An ASCII ID of 130 characters is sent as 100 and
    // 30; one of 100 or fewer leaves the second piece empty.
    const std::string_view start = Unicode::FirstUtf16Units(transactionID, LongestParameterValue);
    event.Param("transaction_id_pt1", std::string(start));
    event.Param("transaction_id_pt2", transactionID.substr(start.size()));
}

} // namespace

REGISTER_TYPE(OffersAnalyticsModule);

void OffersAnalyticsModule::RegisterListeners() {
    AGame::OnServiceWeak<OfferManager>(Bind<&OffersAnalyticsModule::OnManagerReady>(this));
}

void OffersAnalyticsModule::OnManagerReady(const Ref<OfferManager>& manager) {
    RegisterSignalListener(manager->OfferPurchased(), Bind<&OffersAnalyticsModule::OnOfferPurchased>(this));
}

void OffersAnalyticsModule::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
    const PricingType pricingType = offer->PricingType();
    AnalyticsEvent& event = LogEvent("offer_purchase_completed");
    event.Param("offer_id", offer->OfferID()).Param("offer_price_type_id", ToText(pricingType));

    if (pricingType == PricingType::VirtualCurrency) CurrencyAnalytics::ParamCurrencySpent(event, offer->Price());
    // Only a real-money offer has a store product to report. The context and its product may both
    // be missing, and then the event goes without a transaction ID.
    if (pricingType != PricingType::RealCurrency) return;
    event.Param("offer_product_id", offer->ProductID().ID());
    if (context && context->Product()) AddTransactionID(event, context->Product()->TransactionID);
}

} // namespace Qorv
