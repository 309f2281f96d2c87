#pragma once
// The service that holds the ages' packs. It lets all of them be bought again in each new timeline, remembers which the
// player has seen, and counts the available ones that are still unseen on a badge.

#include "framework/core/services/AService.h"

namespace Qorv {
class GlobalNotificationHolder;
class OfferManager;
} // namespace Qorv

namespace Entities {

class OfferDefinitionProvider;
class OffersSeenVariable;

class ChapterPacksManager : public ALoadableServiceManager<ChapterPacksManager> {
public:
    using Packs = std::vector<Ref<OfferDefinitionProvider>>;

    static void Describe(TypeBuilder<ChapterPacksManager>& type);

    // Both lists are in the shop's order.
    const Packs& ChapterPackOffers() const { return ChapterPackOffers_; }
    Packs AvailablePacks() const;
    Signal<>& OnChapterPacksChanged() { return onChapterPacksChanged_; }

    bool HaveSeenOffer(const std::string& offerID) const;
    void SetHaveSeenOffer(const std::string& offerID);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float>) override { return {}; }
    void OnLoaded() override;

private:
    void WatchPacks(Ref<OfferManager>);
    void OnTimelineChanged();
    void OnPackChanged();
    void UpdateBadge() const;

    Packs ChapterPackOffers_;
    Ref<OffersSeenVariable> OffersSeenVariable_;
    Ref<GlobalNotificationHolder> AvailableNotSeenNotification_;

    Signal<> onChapterPacksChanged_;
};

} // namespace Entities
