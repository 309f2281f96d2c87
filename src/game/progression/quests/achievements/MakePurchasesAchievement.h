#pragma once
// Counts what the player buys: offers at some places of the game, and some products of the store. A purchase that is in
// both lists counts twice.

#include "framework/offers/OfferTypes.h"
#include "framework/purchasing/ProductID.h"
#include "framework/purchasing/StoreProduct.h"
#include "game/progression/quests/achievements/AIntAchievement.h"

namespace Qorv {
class IPurchasingManager;
class OfferManager;
} // namespace Qorv

namespace Entities {

// Saves refer to it by its name, so the quests' variable lists it among its "Assets".
class BuyShopItemPermittedItemsDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<BuyShopItemPermittedItemsDefinition>& type);

    // The "LocationID"s of offer displays.
    const std::vector<std::string>& LocationIds() const { return LocationIds_; }
    const std::vector<ProductID>& ProductDefinitions() const { return ProductDefinitions_; }

private:
    std::vector<std::string> LocationIds_;
    std::vector<ProductID> ProductDefinitions_;
};

class MakePurchasesAchievementDefinition : public AIntAchievementDefinition {
public:
    static void Describe(TypeBuilder<MakePurchasesAchievementDefinition>& type);

    QuestRef CreateInstance() override;

private:
    Ref<BuyShopItemPermittedItemsDefinition> PermittedItems_;
};

class MakePurchasesAchievementInstance : public AIntAchievementQuestInstance<> {
public:
    static void Describe(TypeBuilder<MakePurchasesAchievementInstance>& type);

    MakePurchasesAchievementInstance() = default;
    MakePurchasesAchievementInstance(std::vector<int> values, Ref<BuyShopItemPermittedItemsDefinition> permittedItems,
                                     const Ref<AQuestDefinition>& definition)
        : AIntAchievementQuestInstance(std::move(values), definition), permittedItems_(std::move(permittedItems)) {}

    void RegisterListeners() override;
    void UnRegisterListeners() override;

private:
    void ListenToOffers(Ref<OfferManager> offers);
    void ListenToStore(Ref<IPurchasingManager> store);
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);
    void OnPurchaseResult(const Ref<StoreProduct>& product, bool isPurchased, bool isConsumed, PurchaseFailureReason);

    // None if a save names one that has left the game. Then nothing counts.
    Ref<BuyShopItemPermittedItemsDefinition> permittedItems_;
};

} // namespace Entities
