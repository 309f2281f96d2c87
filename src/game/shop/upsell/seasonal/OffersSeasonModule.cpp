/*
 * Ties a group of offers to the run of a season. When the season gets in progress, the purchase
 * counts of its offers are reset, once for each set of save data. Others find the module through
 * FindActive and ask it whether there is anything to sell.
 */
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"

#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/offers/manager/OfferManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE_AS("OffersSeasonModuleSaveData", OffersSeasonModuleSaveData);
REGISTER_TYPE_AS("OffersSeasonModule", OffersSeasonModule);

void OffersSeasonModuleSaveData::Describe(TypeBuilder<OffersSeasonModuleSaveData>& type) {
    type.Base<ASeasonModuleSaveData>();
    type.Saved("HasBegun", &OffersSeasonModuleSaveData::hasBegun_);
}

void OffersSeasonModuleSaveData::MarkAsBegun() {
    hasBegun_ = true;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void OffersSeasonModule::Describe(TypeBuilder<OffersSeasonModule>& type) {
    type.Base<TimedSeasonModule>();
    type.Field("Offers", &OffersSeasonModule::Offers_);
}

Ref<OffersSeasonModule> OffersSeasonModule::FindActive() {
    Ref<OffersSeasonModule> module;
    // The result stays null if there is no season service, so callers have to check it.
    if (const auto seasons = AGame::Service<SeasonalityManager>()) seasons->TryGetActiveModule(module);
    return module;
}

bool OffersSeasonModule::IsAnyOfferAvailable() const {
    return std::ranges::any_of(Offers_, [](const auto& offer) { return offer && offer->IsAvailable(); });
}

void OffersSeasonModule::PopulateDependencies(TypeSet& dependencies) const {
    TimedSeasonModule::PopulateDependencies(dependencies);
    dependencies.Add<OfferManager>();
}

void OffersSeasonModule::OnSeasonStateChanged(SeasonState state) {
    TimedSeasonModule::OnSeasonStateChanged(state);
    // This state can be reported more than once for a season, and ResetOffers sorts out the
    // repeats.
    if (state == SeasonState::InProgress) ResetOffers();
}

void OffersSeasonModule::ResetOffers() {
    const auto save = GetOrCreateSaveData<OffersSeasonModuleSaveData>();
    // The first call sets the flag and clears the counts. A later one with the same save data ends
    // here, so a gift taken in between stays taken.
    if (save->HasBegun()) return;
    save->MarkAsBegun();
    for (const Ref<OfferDefinitionProvider>& offer : Offers_)
        if (offer) offer->ResetPurchasedCount();
}

} // namespace Entities
