#pragma once
// Receives the store's deliveries for the products of all offers, finds the offer that was paid for, and has the game
// grant its reward. What cannot be granted now stays pending with the store, which delivers it again later.

#include "framework/core/game/AGame.h"
#include "framework/offers/caches/OfferGlobalData.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class TOffer> class AOfferCollectionPurchaseListener : public APurchaseListener {
public:
    void OnPurchaseInitiated(const std::string&) override {}
    void OnPurchaseFailed(const Ref<StoreProduct>&, PurchaseFailureReason) override {}

    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override {
        return OnPurchaseCompleted(product) ? PurchaseProcessingResult::Complete : PurchaseProcessingResult::Pending;
    }

    bool IsListeningToId(const std::string& productID) const override {
        return std::ranges::any_of(Translator()->Definitions(), [&](const OfferProviderRef& provider) {
            return provider && provider->ContainsProduct(productID);
        });
    }

protected:
    // True if the offer's reward has been granted.
    virtual bool ApplyPurchase(const Ref<TOffer>& offer) = 0;
    virtual void OnProductClaimed(const Ref<StoreProduct>& product) {}

    static Ref<OfferDefinitionsTranslator> Translator() { return OfferDefinitionsTranslator::Instance(); }

private:
    bool OnPurchaseCompleted(const Ref<StoreProduct>& product) {
        Ref<TOffer> offer;
        if (!TryGetPurchase(product->ID, offer)) {
            LogWarning(Format("{0}Product '{1}' does not have a valid offer instance", Log::I(this), product->ID));
            return false;
        }
        if (const Ref<TOffer> shown = FindCachedInstance(offer->OfferID()))
            offer = shown;
        else
            Log(Format("{0}Product '{1}' does not have a valid offer instance in cache", Log::I(this), product->ID));

        if (!ApplyPurchase(offer)) return false;
        OnProductClaimed(product);
        return true;
    }

    // The offer that the player has tapped comes before any other with that product.
    bool TryGetPurchase(const std::string& productID, Ref<TOffer>& offer) const {
        const auto offers = AGame::Service<OfferManager>();
        if (!offers) {
            LogWarning(Log::I(this) + "Unable to find OfferManager");
            return false;
        }
        if (offers->TryGetOngoingOfferPurchase(productID, offer)) return true;
        if (Translator()->TryGetOfferByProductID(productID, offer)) return true;
        LogWarning(Format("{0}Unable to retrieve ongoing offer purchase for '{1}'", Log::I(this), productID));
        return false;
    }

    static Ref<TOffer> FindCachedInstance(const std::string& offerID) {
        Ref<TOffer> instance;
        const auto stores = OfferGlobalData::Instance();
        if (const auto cache = stores ? stores->OfferInstanceCache() : nullptr)
            cache->TryGetInstance(offerID, instance);
        return instance;
    }
};

} // namespace Qorv
