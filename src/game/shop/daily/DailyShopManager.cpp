/*
 * Keeps the saved deals in step with a persistent timer. Loading draws new deals if the timer
 * isn't running or none are saved; after that, each expiry leads to RefreshOffers. A refresh
 * restarts the timer, draws and stores the deals and resets the seen flag before it informs
 * listeners, so they already find the new state.
 */
#include "game/shop/daily/DailyShopManager.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/offers/providers/OfferRollTableDefinition.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/shop/daily/DailyShopDefinition.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/model/OfferInstance.h"

namespace Entities {

REGISTER_TYPE(DailyShopManager);

void DailyShopManager::Describe(TypeBuilder<DailyShopManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("Definition", &DailyShopManager::Definition_).Required();
    type.Field("NewOffersNotificationHolder", &DailyShopManager::NewOffersNotificationHolder_);
    type.Field("SaveData", &DailyShopManager::SaveData_).Required();
}

void DailyShopManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ITimerManager, OfferManager, ICloudSaveData>();
}

Task<> DailyShopManager::LoadRoutine(Action<float>) {
    expirationTimer_->Enable(ExpirationTimerID());
    // The listener is added after Enable, so it hears nothing that the timer reports while being
    // enabled. The check below covers a timer that ran out while the game was closed.
    expirationTimer_->SignalOnTimerStateChange().AddListener(Bind<&DailyShopManager::OnTimerStateChanged>(this));
    if (!expirationTimer_->IsRunning() || CurrentOffers().empty()) RefreshOffers();

    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().AddListener(Bind<&DailyShopManager::OnOfferPurchased>(this));
    else
        Debug::LogError("[DailyShopManager] OfferManager not found!", this);
    // Needed even when nothing was drawn, because the seen flag may come from an earlier session.
    UpdateBadge();
    return {};
}

void DailyShopManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    expirationTimer_->Dispose();
}

void DailyShopManager::OnTimerStateChanged(TimerState state) {
    if (state == TimerState::Expired && !isRestartingTimer_) RefreshOffers();
}

// A deal is bought once its reward is marked as claimed, and the reward doesn't know where it is saved.
void DailyShopManager::OnOfferPurchased(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&) {
    Data().SetDirty(DirtyFlag::OnEndOfFrame);
}

void DailyShopManager::RefreshOffers() {
    RestartTimer();
    CurrentOffers(DrawDeals());
    Data().HasSeenNewOffers(false);
    UpdateBadge();
    offersRefreshed_.Dispatch();
}

void DailyShopManager::RestartTimer() {
    // The old timer reports its expiry inside the call, which must not cause a second draw.
    isRestartingTimer_ = true;
    if (!expirationTimer_->IsExpired()) expirationTimer_->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
    isRestartingTimer_ = false;

    const TimeSpan cycle = Definition_->RefreshTime();
    // No timer is started in this case, but RefreshOffers still goes on to draw. As the timer then
    // isn't running, the next load draws again.
    if (cycle <= TimeSpan::Zero) return Debug::LogError(Log::I(this) + "The deals need a positive refresh time.", this);
    // This is the time to the next boundary, not a whole cycle: with a cycle of one day, a draw at
    // 23:59 lasts one minute and one at noon lasts twelve hours.
    const TimeSpan left = TimerUtils::GetNextExpirationPeriod(TimerUtils::Now(), cycle);
    expirationTimer_->StartTimer(left);
}

Deals DailyShopManager::DrawDeals() const {
    Deals deals;
    for (const DailyDealsOfferTrack& track : Definition_->Tracks()) {
        const Ref<OfferRollTableDefinition>& table = track.GetTrack();
        Ref<ABaseOfferDefinitionProvider<IOfferDefinition>> provider;
        // A track without a result leaves no gap, so a deal's index can be lower than that of its
        // track. If only the second of three tracks yields an offer, that deal comes first.
        if (!table || !table->TryGenerateOffer(provider)) continue;
        // A provider that the offer service doesn't list has no offer, and another one's reward may need an update.
        const Ref<IOffer> offer = provider->GetCurrentOffer();
        if (const auto reward = offer ? OfferUtility::RewardOf(*offer) : nullptr)
            deals.push_back(New<OfferInstance>(offer, reward));
    }
    // Logged once for each draw, however many tracks came up short. The deals that were found are
    // still returned.
    if (deals.size() < Definition_->Tracks().size()) Debug::LogError("[Bazaar] No Offers generated!", this);
    return deals;
}

void DailyShopManager::MarkOffersSeen() {
    // The setter marks the save as dirty even if the value stays the same, so this return spares a
    // write each time the deals are shown again.
    if (Data().HasSeenNewOffers()) return;
    Data().HasSeenNewOffers(true);
    UpdateBadge();
}

void DailyShopManager::UpdateBadge() const {
    // The count is 1 for the whole set of deals, not one for each.
    if (NewOffersNotificationHolder_)
        NewOffersNotificationHolder_->OwnNotificationsCount(Data().HasSeenNewOffers() ? 0 : 1);
}

} // namespace Entities
