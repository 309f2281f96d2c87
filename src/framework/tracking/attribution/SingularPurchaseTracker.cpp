/*
 * Turns claimed purchases and restores into reports to the attribution service. OnCreate waits for
 * the purchases service, whose two signals then lead to Report with the matching origin. By
 * setting, Report either sends an event of its own with the net revenue or leaves the report to
 * the service, with extra attributes in both cases where a receipt exists. The attribution service
 * is looked up for each report, and a purchase claimed while there is none is skipped.
 */
#include "framework/tracking/attribution/SingularPurchaseTracker.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/purchasing/attribution/IAPChargesDefinition.h"
#include "framework/purchasing/attribution/ILocallyInitiatedPurchases.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/platform/PlatformUtils.h"

namespace Qorv {
namespace {

constexpr const char* RevenueEvent = "__iap__";

// The service can't read escaped line breaks.
std::string WithoutEscapedLineBreaks(std::string_view receipt) {
    std::string readable;
    for (const char character : receipt) {
        // Drops the n together with the whole run of backslashes before it, so one backslash and n
        // between a and b gives ab, and so do two backslashes and n. Other escapes, such as those
        // of quotes, stay. If the text so far is nothing but backslashes, npos + 1 wraps to 0 and
        // all of it is erased.
        if (character == 'n' && readable.ends_with('\\'))
            readable.erase(readable.find_last_not_of('\\') + 1); // Each nested text doubles the backslashes.
        else
            readable += character;
    }
    return readable;
}

} // namespace

REGISTER_TYPE(SingularPurchaseTracker);

void SingularPurchaseTracker::Describe(TypeBuilder<SingularPurchaseTracker>& type) {
    using Self = SingularPurchaseTracker;
    type.Base<Component>();
    type.Field("TrackRestoredPurchase", &Self::TrackRestoredPurchase_);
    type.Field("IAPCharges", &Self::IAPCharges_);
    type.Field("ReplaceOriginalRevenueWithNetRevenue", &Self::ReplaceOriginalRevenueWithNetRevenue_);
    type.Field("AddNetRevenueAttribute", &Self::AddNetRevenueAttribute_);
    type.Field("AddGrossRevenueAttribute", &Self::AddGrossRevenueAttribute_);
}

void SingularPurchaseTracker::OnCreate() {
    AGame::OnServiceWeak<ILocallyInitiatedPurchases>(Bind<&SingularPurchaseTracker::OnPurchasesReady>(this));
}

void SingularPurchaseTracker::OnPurchasesReady(Ref<ILocallyInitiatedPurchases> purchases) {
    purchases->OnLocallyInitializedPurchaseClaimed().AddListener(
        Bind<&SingularPurchaseTracker::OnPurchaseClaimed>(this));
    purchases->OnRestorePurchaseClaimed().AddListener(Bind<&SingularPurchaseTracker::OnRestoreClaimed>(this));
}

void SingularPurchaseTracker::OnRestoreClaimed(Ref<StoreProduct> product) {
    // The setting affects restores alone; OnPurchaseClaimed reports without asking it.
    if (TrackRestoredPurchase_) Report(product, Origin::Restore);
}

// This runs inside the purchase itself, which a receipt that can't be read must not stop.
void SingularPurchaseTracker::Report(const Ref<StoreProduct>& product, Origin origin) const {
    const auto service = AGame::Service<IAttributionService>();
    if (!service || !product) return;
    try {
        if (ReplaceOriginalRevenueWithNetRevenue_)
            ReportOwnRevenue(*service, *product, origin);
        else
            service->ReportPurchase(*product, MakeAttributes(*product), origin == Origin::Restore);
    } catch (const Exception& exception) {
        Debug::LogErrorFormat("{0}The purchase of {1} is not reported: {2}", Log::I(this), product->ID,
                              exception.Message());
    }
}

SingularPurchaseTracker::Attributes SingularPurchaseTracker::MakeAttributes(const StoreProduct& product) const {
    Attributes attributes;
    attributes["sandbox"] = false;
    if (AddNetRevenueAttribute_) attributes["net_r"] = NetRevenue(product);
    if (AddGrossRevenueAttribute_) attributes["gross_r"] = product.Metadata.LocalizedPrice();
    return attributes;
}

double SingularPurchaseTracker::NetRevenue(const StoreProduct& product) const {
    constexpr int Decimals = 2;
    // Without a definition of the charges the net revenue is 0, not the gross price.
    if (!IAPCharges_) return 0;
    // Rounded to two decimals, so 6.2937 left after charges becomes 6.29.
    return Numbers::Round(
        IAPCharges_->GetPriceWithoutCharges(product.Metadata.LocalizedPrice(), product.Metadata.CurrencyCode),
        Decimals);
}

void SingularPurchaseTracker::ReportOwnRevenue(IAttributionService& service, const StoreProduct& product,
                                               Origin origin) const {
    // Purchases made in the editor send no revenue event.
    if (EditorHelper::IsEditor()) return;
    // A restore brings in no new money, so its event carries 0.
    const double revenue = origin == Origin::Restore ? 0 : NetRevenue(product);
    const std::string& currency = product.Metadata.CurrencyCode;
    // With no receipt there is nothing to parse or attach, so just the currency and the amount go
    // out, without the attributes of MakeAttributes.
    if (!product.HasReceipt()) return service.ReportCustomRevenue(RevenueEvent, currency, revenue);

    Attributes attributes = MakeAttributes(product);
    // Parsed before anything is sent: if the receipt can't be read, the exception leaves for
    // Report, which logs it, and no half-filled event goes out.
    const auto receipt = JsonSerializer().Deserialize<std::map<std::string, std::string>>(product.Receipt);
    if (const auto signature = receipt.find("signature"); signature != receipt.end())
        attributes["receipt_signature"] = signature->second;
    attributes["pk"] = product.ID;
    // The signature was read from the untouched receipt above; the line breaks are taken out of
    // the copy that is sent.
    attributes["receipt"] = WithoutEscapedLineBreaks(product.Receipt);
    attributes["is_revenue_event"] = true;
    attributes["r"] = revenue;
    attributes["pcc"] = currency;
    service.SendEvent(RevenueEvent, attributes);
}

} // namespace Qorv
