/*
 * Turns two streams of purchase news into steps of one achievement. RegisterListeners asks AGame
 * for the offer manager and the store, and each callback then subscribes to that service's event.
 * The two handlers look the purchase up in the permitted list, by place for offers and by product
 * for the store, and call Advance on a match. UnRegisterListeners undoes both stages, the requests
 * for the services and the subscriptions.
 */
#include "game/progression/quests/achievements/MakePurchasesAchievement.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/offers/model/PurchaseContext.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Entities {

REGISTER_TYPE(BuyShopItemPermittedItemsDefinition);
REGISTER_TYPE(MakePurchasesAchievementDefinition);
REGISTER_TYPE(MakePurchasesAchievementInstance);

void BuyShopItemPermittedItemsDefinition::Describe(TypeBuilder<BuyShopItemPermittedItemsDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("LocationIds", &BuyShopItemPermittedItemsDefinition::LocationIds_);
    type.Field("ProductDefinitions", &BuyShopItemPermittedItemsDefinition::ProductDefinitions_);
}

void MakePurchasesAchievementDefinition::Describe(TypeBuilder<MakePurchasesAchievementDefinition>& type) {
    type.Base<AIntAchievementDefinition>();
    type.Field("PermittedItems", &MakePurchasesAchievementDefinition::PermittedItems_).Saved();
}

QuestRef MakePurchasesAchievementDefinition::CreateInstance() {
    return New<MakePurchasesAchievementInstance>(Values(), PermittedItems_, this);
}

void MakePurchasesAchievementInstance::Describe(TypeBuilder<MakePurchasesAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance>();
    // Saves carry this exact spelling as the type's name, so a changed letter would cut them off
    // from the class.
    type.StoredName("MakePurchasesAchivement");
    type.Saved("permittedItems", &MakePurchasesAchievementInstance::permittedItems_);
}

void MakePurchasesAchievementInstance::RegisterListeners() {
    AGame::OnServiceWeak<OfferManager>(Bind<&MakePurchasesAchievementInstance::ListenToOffers>(this));
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&MakePurchasesAchievementInstance::ListenToStore>(this));
}

void MakePurchasesAchievementInstance::ListenToOffers(Ref<OfferManager> offers) {
    offers->OfferPurchased().AddListener(Bind<&MakePurchasesAchievementInstance::OnOfferPurchased>(this));
}

void MakePurchasesAchievementInstance::ListenToStore(Ref<IPurchasingManager> store) {
    store->OnPurchaseResultEvent().AddUnique(Bind<&MakePurchasesAchievementInstance::OnPurchaseResult>(this));
}

void MakePurchasesAchievementInstance::OnOfferPurchased(const Ref<IBaseOffer>& offer,
                                                        const Ref<PurchaseContext>& context) {
    if (!offer || !context || !permittedItems_) return;
    // Asks just whether the place is listed: with {"shop", "shop"} a purchase at "shop" gives a
    // count of 2, yet one Advance.
    if (std::ranges::count(permittedItems_->LocationIds(), context->LocationID()) > 0) Advance();
}

void MakePurchasesAchievementInstance::OnPurchaseResult(const Ref<StoreProduct>& product, bool isPurchased, bool,
                                                        PurchaseFailureReason) {
    // A failed purchase arrives through the same event, with isPurchased false.
    if (!isPurchased || !product || !permittedItems_) return;
    // The projection compares the product's ID with the ID inside each ProductID entry.
    if (std::ranges::count(permittedItems_->ProductDefinitions(), product->ID, &ProductID::ID) > 0) Advance();
}

void MakePurchasesAchievementInstance::UnRegisterListeners() {
    using Self = MakePurchasesAchievementInstance;
    // Without this, a service that turns up later would subscribe an instance that has stopped
    // listening.
    AGame::CancelOnServiceWeak<OfferManager>(Bind<&Self::ListenToOffers>(this));
    AGame::CancelOnServiceWeak<IPurchasingManager>(Bind<&Self::ListenToStore>(this));
    // A service that isn't there has no subscription to take back.
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().RemoveListener(Bind<&Self::OnOfferPurchased>(this));
    if (const auto store = AGame::Service<IPurchasingManager>())
        store->OnPurchaseResultEvent().Remove(Bind<&Self::OnPurchaseResult>(this));
}

} // namespace Entities
