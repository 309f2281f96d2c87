/*
 * Fills in the ladder parts of an offer view at each refresh: the timer, the uses left and one
 * text for each counter preset. The refresh runs the base controller's part first, then reads the
 * offer as a ladder and stops if it isn't one. While the view is shown, each currency change runs
 * the same refresh.
 */
#include "game/shop/view/PeriodicOfferController.h"

#include "engine/text/Text.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE(PeriodicOfferController);

void OfferCounterPreset::Describe(TypeBuilder<OfferCounterPreset>& type) {
    type.Field("Text", &OfferCounterPreset::Text_);
    type.Field("ShowTotal", &OfferCounterPreset::ShowTotal_);
    type.Field("Prefix", &OfferCounterPreset::Prefix_);
    type.Field("Suffix", &OfferCounterPreset::Suffix_);
}

// A count of 2 out of 5 with the prefix "x" and no suffix gives "x2/5", or "x2" when the total is
// off. A preset without a text is skipped.
void OfferCounterPreset::SetCount(int count, int total) const {
    if (!Text_) return;
    Text_->Content(ShowTotal_ ? Format("{0}{1}/{2}{3}", Prefix_, count, total, Suffix_)
                              : Format("{0}{1}{2}", Prefix_, count, Suffix_));
}

void PeriodicOfferController::Describe(TypeBuilder<PeriodicOfferController>& type) {
    type.Base<OfferController>();
    type.Field("TimerView", &PeriodicOfferController::TimerView_);
    type.Field("UsesText", &PeriodicOfferController::UsesText_);
    type.Field("CurrentOfferCountPresets", &PeriodicOfferController::CurrentOfferCountPresets_);
}

void PeriodicOfferController::OnShow() {
    OfferController::OnShow();
    if (const auto currencies = AGame::Service<ICurrencyManager>())
        currencies->SignalOnCurrencyChange().AddListener(Bind<&PeriodicOfferController::OnBalanceChanged>(this));
}

// Takes off the same binding that OnShow added, so that a hidden view doesn't redraw on balance
// changes.
void PeriodicOfferController::OnHide() {
    OfferController::OnHide();
    if (const auto currencies = AGame::Service<ICurrencyManager>())
        currencies->SignalOnCurrencyChange().RemoveListener(Bind<&PeriodicOfferController::OnBalanceChanged>(this));
}

void PeriodicOfferController::RefreshOffer() {
    OfferController::RefreshOffer();
    const auto ladder = OfferDefinition().As<PeriodicOfferSelectorDefinitionProvider>();
    // Any other kind of offer leaves the timer and the texts as they were.
    if (!ladder) return;
    if (TimerView_) TimerView_->TimerID(ladder->ExpirationTimerID());
    // An endless last rung goes on selling beyond the limit.
    const int usesLeft = std::max(ladder->TotalUsagesCountLimit() - ladder->CurrentPurchaseCount(), 0);
    // A limit of 10 with 12 purchases shows 0, not -2.
    if (UsesText_) UsesText_->Content(ToText(usesLeft));
    for (const OfferCounterPreset& counter : CurrentOfferCountPresets_)
        counter.SetCount(ladder->RemainingUsagesForCurrentVariant(), ladder->UsageCountLimitForCurrentVariant());
}

} // namespace Entities
