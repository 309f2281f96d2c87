/*
 * Keeps a map of the purchases that the store has been asked for, and moves them along by the
 * store's events. StartPurchase adds an entry, and a refusal, a failed result or the claim removes
 * it. In between, TryGetOngoingPurchase lets others find the tapped offer by its product.
 * Initialize has to run first, because without the purchasing service every purchase ends as
 * failed.
 */
#pragma once
// Sells offers through the store, with one open purchase for each product. It grants nothing itself: the store's
// delivery goes to an AOfferCollectionPurchaseListener, and this handler then announces the purchase.
//
// The caller's callback reports success as soon as the store has been asked. Only OfferPurchased says that it is paid.

#include "framework/core/game/AGame.h"
#include "framework/offers/handlers/AOfferHandler.h"
#include "framework/offers/handlers/IOngoingOfferPurchases.h"
#include "framework/offers/providers/OfferDefinitionsTranslator.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/utils/logging/Debug.h"

#include <unordered_map>

namespace Qorv {

template <class TOfferInstance>
class ARealCurrencyOfferHandler : public AOfferHandler<TOfferInstance>,
                                  public virtual IOngoingOfferPurchases<TOfferInstance> {
    using Self = ARealCurrencyOfferHandler;

public:
    void Initialize() override {
        AOfferHandler<>::Initialize();
        if (!AGame::TryGetService(purchasingManager_))
            return Debug::LogWarning(Log::I(this) + "There is no purchasing service, so no product can be sold.", this);
        purchasingManager_->OnPurchaseClaimedEvent().AddUnique(Bind<&Self::OnPurchaseClaimed>(this));
        purchasingManager_->OnPurchaseResultEvent().AddUnique(Bind<&Self::OnPurchaseResult>(this));
        purchasingManager_->OnStateChange().AddListener(Bind<&Self::InvokeStateChanged>(this));
    }

    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override {
        return offer && offer->PricingType() == PricingType::RealCurrency;
    }

    void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                          const PurchaseCallback& onResult) override {
        const Ref<PurchaseContext> purchase = this->BeginPurchase(offer, context);
        if (!purchase->HasFailed()) StartPurchase(offer, purchase);
        // StartPurchase leaves the context either failed or at Success, so the caller is not
        // handed a Pending one.
        onResult(purchase);
    }

    bool TryGetOngoingPurchase(const std::string& productID, Ref<TOfferInstance>& offer) const override {
        return this->TryCastOffer(FindOngoingPurchase(productID).OfferDefinition, offer);
    }

private:
    void StartPurchase(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& purchase) {
        // Asked before the entry is made, so a refusal leaves nothing behind in the map.
        if (!this->CanGrant(offer)) return purchase->SetFailed(OfferPurchaseFailureReason::ClaimingRewardFailed);
        const std::string productID = offer->ProductID().ID();
        // An entry that is already there stays untouched, so a second tap fails without disturbing
        // the first purchase. The new entry goes in before the store is asked, so that an event
        // raised during InitiatePurchase already finds it.
        if (!ongoingPurchases_.try_emplace(productID, OfferData{offer, purchase}).second)
            return purchase->SetFailed(OfferPurchaseFailureReason::ExistingPurchasePending);
        if (purchasingManager_ && purchasingManager_->InitiatePurchase(productID))
            return purchase->State(PurchaseState::Success);
        purchase->SetFailed(OfferPurchaseFailureReason::Unknown);
        // Left in place, the entry would make the next attempt at this product fail with
        // ExistingPurchasePending.
        ongoingPurchases_.erase(productID);
    }

    // A successful purchase stays open until it is claimed.
    void OnPurchaseResult(Ref<StoreProduct> product, bool isSuccessful, bool, PurchaseFailureReason) {
        if (isSuccessful) return;
        if (product) ongoingPurchases_.erase(product->ID);
        this->InvokeStateChanged();
    }

    void OnPurchaseClaimed(Ref<StoreProduct> product) {
        if (const OfferData open = FindOngoingPurchase(product->ID); open.Context) {
            Announce(open, product);
            // Erased only after the announcement, so the purchase still counts as open while the
            // listeners run. One that tries to buy the same product again from there is refused.
            ongoingPurchases_.erase(product->ID);
        } else if (Ref<IBaseOffer> offer; TryGetOfferByProductID(product->ID, offer)) {
            // Restored, or from an earlier run.
            Announce({offer, New<PurchaseContext>()}, product);
        }
        this->InvokeStateChanged();
    }

    void Announce(const OfferData& purchase, const Ref<StoreProduct>& product) {
        // Set before the dispatch, so that listeners can read the delivered product from the
        // context.
        purchase.Context->Product(product);
        this->InvokeOfferPurchased(purchase.OfferDefinition, purchase.Context);
    }

    // Empty if none is open.
    OfferData FindOngoingPurchase(const std::string& productID) const {
        const auto found = ongoingPurchases_.find(productID);
        return found == ongoingPurchases_.end() ? OfferData() : found->second;
    }

    static bool TryGetOfferByProductID(std::string_view productID, Ref<IBaseOffer>& offer) {
        return OfferDefinitionsTranslator::Instance()->TryGetOfferByProductID(productID, offer);
    }

    Ref<IPurchasingManager> purchasingManager_;
    // Keyed by product and not by offer, because the product is what the store's events carry.
    std::unordered_map<std::string, OfferData> ongoingPurchases_;
};

} // namespace Qorv
