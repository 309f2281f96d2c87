/*
 * Fills the cards from the daily shop manager when the view opens, and again at each refresh while
 * it stays open. ShowDeals serves both as the first fill and as the listener, which OnShow adds
 * and OnHide removes.
 */
#include "game/shop/daily/DailyShopDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/shop/daily/DailyShopManager.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/view/OfferDisplay.h"

namespace Entities {

REGISTER_TYPE(DailyShopDisplay);

void DailyShopDisplay::Describe(TypeBuilder<DailyShopDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TimerDisplay", &DailyShopDisplay::TimerDisplay_).Required();
    type.Field("OfferDisplays", &DailyShopDisplay::OfferDisplays_);
}

void DailyShopDisplay::OnShow() {
    AViewBehaviour::OnShow();
    if (!AGame::TryGetService(dailyShopManager_)) return;
    dailyShopManager_->OffersRefreshed().AddListener(Bind<&DailyShopDisplay::ShowDeals>(this));
    // The signal only reports later draws, so the deals that already exist are shown by hand.
    ShowDeals();
    TimerDisplay_->TimerID(DailyShopManager::ExpirationTimerID());
}

void DailyShopDisplay::OnHide() {
    AViewBehaviour::OnHide();
    if (dailyShopManager_)
        dailyShopManager_->OffersRefreshed().RemoveListener(Bind<&DailyShopDisplay::ShowDeals>(this));
}

void DailyShopDisplay::ShowDeals() {
    const Deals& deals = dailyShopManager_->CurrentOffers();
    // The shorter list sets the limit: with five deals and six cards, the sixth card is given no
    // instance.
    for (std::size_t index = 0; index < std::min(OfferDisplays_.size(), deals.size()); ++index)
        OfferDisplays_[index]->SetInstance(deals[index]);
    // This also runs on a refresh with the view open, so the badge that the refresh has just set
    // goes away again at once.
    dailyShopManager_->MarkOffersSeen();
}

} // namespace Entities
