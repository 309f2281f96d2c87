/*
 * Watches a configured list of packs and passes each change on as one signal, followed by a
 * recount of the unseen ones for the badge. Loading hooks up two sources: the packs themselves,
 * through WatchPacks, and the campaign's change of timeline. Availability is asked of the packs on
 * each call and the seen IDs live in a persistent variable, so the manager caches neither.
 */
#include "game/shop/packs/ChapterPacksManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/packs/OffersSeenVariable.h"

namespace Entities {

REGISTER_TYPE(ChapterPacksManager);

void ChapterPacksManager::Describe(TypeBuilder<ChapterPacksManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("ChapterPackOffers", &ChapterPacksManager::ChapterPackOffers_);
    type.Field("OffersSeenVariable", &ChapterPacksManager::OffersSeenVariable_).Required();
    type.Field("AvailableNotSeenNotification", &ChapterPacksManager::AvailableNotSeenNotification_).Required();
}

void ChapterPacksManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ProgressManager, OfferManager>();
}

void ChapterPacksManager::OnLoaded() {
    ALoadableServiceManager::OnLoaded();
    AGame::OnServiceWeak<OfferManager>(Bind<&ChapterPacksManager::WatchPacks>(this));
    CurrentCampaign().OnTimelineChanged().AddListener(Bind<&ChapterPacksManager::OnTimelineChanged>(this));
}

void ChapterPacksManager::WatchPacks(Ref<OfferManager>) {
    for (const Ref<OfferDefinitionProvider>& pack : ChapterPackOffers_)
        pack->OnStateChangedSignal().AddListener(Bind<&ChapterPacksManager::OnPackChanged>(this));
    UpdateBadge();
}

// Purchases are reset before the signal goes out, so that listeners find the packs in their new
// state. The seen marks are left alone, and a pack seen in an earlier timeline does not count as
// new again.
void ChapterPacksManager::OnTimelineChanged() {
    if (const auto offers = LocalOfferManager::Find())
        for (const Ref<OfferDefinitionProvider>& pack : ChapterPackOffers_)
            offers->ResetOfferPurchased(pack->OfferID());
    OnPackChanged();
}

void ChapterPacksManager::OnPackChanged() {
    onChapterPacksChanged_.Dispatch();
    UpdateBadge();
}

void ChapterPacksManager::UpdateBadge() const {
    // Until the offer manager is registered the badge keeps its count. WatchPacks recounts when it
    // gets that manager.
    if (!AGame::IsServiceRegistered<OfferManager>()) return;
    const auto isNew = [this](const Ref<OfferDefinitionProvider>& pack) { return !HaveSeenOffer(pack->OfferID()); };
    const auto newPacks = std::ranges::count_if(AvailablePacks(), isNew);
    AvailableNotSeenNotification_->OwnNotificationsCount(static_cast<int>(newPacks));
}

// The filter works on a copy, so packs that are not available now stay in the configured list, and
// the rest keep their order.
ChapterPacksManager::Packs ChapterPacksManager::AvailablePacks() const {
    Packs packs = ChapterPackOffers_;
    std::erase_if(packs, [](const Ref<OfferDefinitionProvider>& pack) { return !pack->IsAvailable(); });
    return packs;
}

bool ChapterPacksManager::HaveSeenOffer(const std::string& offerID) const {
    return OffersSeenVariable_->GetValue()->Contains(offerID);
}

// Only the badge is updated, and onChapterPacksChanged_ is not dispatched. A card can therefore
// call this in the middle of its own refresh without making the list fill itself again.
void ChapterPacksManager::SetHaveSeenOffer(const std::string& offerID) {
    OffersSeenVariable_->GetValue()->Add(offerID);
    UpdateBadge();
}

} // namespace Entities
