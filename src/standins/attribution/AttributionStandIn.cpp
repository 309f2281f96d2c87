/*
 * Journals what the game tells the attribution service and feeds it campaign links typed as debug
 * commands. Calls are recorded whether or not Initialize has succeeded; the mode decides only what
 * IsInitialized answers. Links take the other direction: the command queues them, and OnFrame
 * passes them to the handler once one is set.
 */
#include "standins/attribution/AttributionStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"
#include "standins/Journal.h"

namespace StandIns {
namespace {

// Kept outside the service, so the command can queue a link without having an instance at hand.
std::vector<std::string> waitingLinks;
CLEAR_WITH_MODES(waitingLinks);

DEBUG_COMMAND("campaign-link:QUERY", "open a campaign's link, such as act=shop",
              [](const std::string& link) { waitingLinks.push_back(link); });

void RecordAttribution(std::string_view call, std::initializer_list<JsonMember> arguments = {}) {
    Record("attribution", call, JsonValue::Object(arguments));
}

// Leaves out every attribute whose name begins with "receipt", so purchase receipts stay out of
// the journal. The match is on the start of the name: "receipt_data" is dropped, while
// "store_receipt" would be kept.
JsonValue WithoutReceipt(const IAttributionService::Attributes& attributes) {
    JsonValue values = JsonValue::Object();
    for (const auto& [name, value] : attributes)
        if (!name.starts_with("receipt")) values.Set(name, AnalyticsParameter{name, value}.ValueAsJson());
    return values;
}

} // namespace

REGISTER_TYPE(AttributionStandIn);

void AttributionStandIn::Describe(TypeBuilder<AttributionStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IAttributionService>();
}

void AttributionStandIn::SetCustomUserId(const std::string& userID) {
    RecordAttribution("SetCustomUserId", {{"id", userID}});
}

void AttributionStandIn::LimitDataSharing(bool isLimited) {
    RecordAttribution("LimitDataSharing", {{"limited", isLimited}});
}

void AttributionStandIn::OptInToTracking() {
    RecordAttribution("OptInToTracking");
}

// Only the call is noted. Later events are still written to the journal, so a reader can see what
// the game sends after stopping.
void AttributionStandIn::StopAllTracking() {
    RecordAttribution("StopAllTracking");
}

void AttributionStandIn::ResumeAllTracking() {
    RecordAttribution("ResumeAllTracking");
}

void AttributionStandIn::Initialize() {
    // Recorded before the wait, so the journal shows the attempt even if the mode makes it fail or
    // never answer.
    RecordAttribution("Initialize");
    Connect().Forget();
}

Task<> AttributionStandIn::Connect() {
    // Stays false until the answer comes, and a failure leaves it false; no error is raised, so
    // callers have to ask IsInitialized.
    isInitialized_ = co_await WhenDue(*this, Service::Attribution) == Outcome::Success;
}

void AttributionStandIn::SendEvent(const std::string& name) {
    RecordAttribution("SendEvent", {{"name", name}});
}

void AttributionStandIn::SendEvent(const std::string& name, const Attributes& attributes) {
    RecordAttribution("SendEvent", {{"name", name}, {"attributes", WithoutReceipt(attributes)}});
}

// Each field keeps its own name in the journal, and the attributes that come with the revenue are
// filtered like those of an event.
void AttributionStandIn::SendAdRevenue(const AdRevenue& revenue) {
    RecordAttribution("SendAdRevenue", {{"adPlatform", revenue.adPlatform},
                                        {"currency", revenue.currency},
                                        {"revenue", revenue.revenue},
                                        {"precision", revenue.precision},
                                        {"adType", revenue.adType},
                                        {"placementId", revenue.placementId},
                                        {"placementName", revenue.placementName},
                                        {"adUnitId", revenue.adUnitId},
                                        {"adUnitName", revenue.adUnitName},
                                        {"networkName", revenue.networkName},
                                        {"attributes", WithoutReceipt(revenue.attributes)}});
}

// Of the product, only the ID is written.
void AttributionStandIn::ReportPurchase(const StoreProduct& product, const Attributes& attributes, bool isRestored) {
    RecordAttribution("ReportPurchase",
                      {{"product", product.ID}, {"attributes", WithoutReceipt(attributes)}, {"restored", isRestored}});
}

void AttributionStandIn::ReportCustomRevenue(const std::string& name, const std::string& currency, double amount) {
    RecordAttribution("ReportCustomRevenue", {{"name", name}, {"currency", currency}, {"amount", amount}});
}

void AttributionStandIn::OnFrame() {
    // Links stay queued until there is a handler, so one opened early in the start is not lost.
    if (!linkHandler_) return;
    // The exchange empties the queue before the first call, so a link added by a handler waits for
    // the next frame and can't disturb this loop. For act=shop the handler gets that text as the
    // link, plus its decoded parameters, and never as a deferred link.
    for (const std::string& link : std::exchange(waitingLinks, {}))
        linkHandler_(
            {.link = link, .passthrough = {}, .isDeferred = false, .parameters = UriUtils::DecodeAndUnescape(link)});
}

} // namespace StandIns
