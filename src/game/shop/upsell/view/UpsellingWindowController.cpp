/*
 * Fills the window with the view for one record and reports how the visit went.
 * PrepareToOpenWindow either turns the record away or lets ShowOffers make the view and send the
 * first report; OnWindowClosing sends the second from the same list of IDs, and OnWindowClosed
 * destroys the view. The view's signal closes the window at once or, by way of isSoldOut_, as soon
 * as it is ready.
 */
#include "game/shop/upsell/view/UpsellingWindowController.h"

#include "engine/base/Strings.h"
#include "game/shop/upsell/UpsellEvents.h"
#include "game/shop/upsell/UpsellingManager.h"
#include "game/shop/upsell/view/AUpsellingRecordController.h"

namespace Entities {

REGISTER_TYPE(UpsellingWindowController);

void UpsellingWindowController::Describe(TypeBuilder<UpsellingWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("OfferContainer", &UpsellingWindowController::OfferContainer_);
}

void UpsellingWindowController::PrepareToOpenWindow(const Ref<UpsellRecord>& record) {
    // The reset comes before the early returns, so that a rejected record leaves no old view for
    // OnWindowClosing to report on.
    currentOfferDisplay_ = nullptr;
    offeredOffersIds_.clear();
    isSoldOut_ = false;

    const AUpsellDefinition& definition = *record->Definition();
    if (!definition.IsAnyOfferAvailable()) return CloseWindowImmediately();
    if (!definition.UpsellingRecordController()) {
        Debug::LogError("UpsellingWindowController: No offer display found for the current upsell definition.", this);
        return CloseWindowImmediately();
    }
    ShowOffers(definition);
}

void UpsellingWindowController::ShowOffers(const AUpsellDefinition& definition) {
    currentOfferDisplay_ = Instantiate(definition.UpsellingRecordController(), OfferContainer_);
    // This fills the view and the list of IDs, so it has to come before the report that reads the
    // list.
    definition.DisplayUpsellRecords(*currentOfferDisplay_, offeredOffersIds_);
    const int interval = AGame::Service<UpsellingManager>()->IntervalSinceLastDisplayedOffer();
    AGame::GlobalEventAggregator()->Trigger(EventUpsellOfferDisplayed{{}, OfferedText(), interval});
    currentOfferDisplay_->AllOffersPurchasedSignal().AddListener(
        Bind<&UpsellingWindowController::OnAllOffersPurchased>(this));
}

// A window that is still opening refuses to close, so it then leaves as soon as it is ready.
void UpsellingWindowController::OnAllOffersPurchased() {
    isSoldOut_ = true;
    if (State() == WindowState::Opened) CloseWindow();
}

void UpsellingWindowController::OnWindowReady() {
    if (isSoldOut_) CloseWindow();
}

void UpsellingWindowController::OnWindowClosing() {
    // A rejected record has no view, so a result is sent just for offers that were reported as
    // displayed.
    if (!currentOfferDisplay_) return;
    // The result must be read now, while the view still exists to be asked.
    AGame::GlobalEventAggregator()->Trigger(EventUpsellOfferResult{{}, OfferedText(), ResultText()});
}

void UpsellingWindowController::OnWindowClosed(bool onPreload) {
    if (currentOfferDisplay_) Destroy(&currentOfferDisplay_->GetObject());
}

// The IDs a and b give ["a","b"], and an empty list gives [].
std::string UpsellingWindowController::OfferedText() const {
    std::vector<std::string> items;
    for (const std::string& id : offeredOffersIds_)
        items.push_back(Format("\"{0}\"", id));
    return "[" + Strings::Join(",", items) + "]";
}

// With a and b offered and just b no longer available, this gives {"a" = false,"b" = true}. The
// equals signs mean that it can't be parsed as JSON.
std::string UpsellingWindowController::ResultText() const {
    const std::vector<std::string> bought = currentOfferDisplay_->GetPurchasedOffers();
    std::vector<std::string> items;
    for (const std::string& id : offeredOffersIds_)
        items.push_back(Format("\"{0}\" = {1}", id, std::ranges::count(bought, id) > 0 ? "true" : "false"));
    return "{" + Strings::Join(",", items) + "}";
}

} // namespace Entities
