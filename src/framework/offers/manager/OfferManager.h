#pragma once
// The offer service. At start-up it initialises the providers and then its purchase handlers. From then on it finds
// offers and the handlers that sell them, and announces every completed purchase, whichever handler made it.
//
//     if (Ref<AOfferHandler<>> handler; offers->TryGetPurchaseHandler(offer, handler))
//         handler->TryPurchaseOffer(offer, New<PurchaseContext>("shop"), Bind<&Shelf::OnResult>(this));

#include "framework/core/services/AService.h"
#include "framework/offers/handlers/AOfferHandler.h"
#include "framework/offers/handlers/IOngoingOfferPurchases.h"
#include "framework/offers/providers/OfferDefinitionsTranslator.h"

namespace Qorv {

class OfferManager : public ALoadableServiceManager<OfferManager> {
public:
    static void Describe(TypeBuilder<OfferManager>& type);

    OfferPurchasedSignal& OfferPurchased() { return offerPurchased_; }

    // The first in the list that accepts the offer. Asked for an AOfferHandler<T>, it counts only those.
    template <class... TOfferInstance>
    bool TryGetPurchaseHandler(const Ref<IBaseOffer>& offer, Ref<AOfferHandler<TOfferInstance...>>& handler) const {
        for (const Ref<AOfferHandler<>>& candidate : OfferHandlers_) {
            handler = candidate.As<AOfferHandler<TOfferInstance...>>();
            if (handler && handler->IsCompatibleWith(offer)) return true;
        }
        handler = nullptr;
        return false;
    }

    // The offer for which a store purchase of this product is open.
    template <class TOffer> bool TryGetOngoingOfferPurchase(const std::string& productID, Ref<TOffer>& offer) const {
        offer = nullptr;
        return std::ranges::any_of(OfferHandlers_, [&](const Ref<AOfferHandler<>>& handler) {
            const auto purchases = handler.As<IOngoingOfferPurchases<TOffer>>();
            return purchases && purchases->TryGetOngoingPurchase(productID, offer);
        });
    }

    // These ask the OfferDefinitionsTranslator. Ask for an IBaseOffer: a search for another class passes over the
    // providers that aren't typed by exactly that class.
    template <class TDefinition> bool TryGetDefinition(std::string_view offerID, Ref<TDefinition>& offer) const {
        return Translator().TryGetOfferDefinition(offerID, offer);
    }
    template <class TDefinition = IBaseOffer>
    std::vector<Ref<TDefinition>> GetDefinitions(const OfferFilter<TDefinition>& filter = nullptr) const {
        return Translator().GetOfferDefinitions<TDefinition>(filter);
    }
    bool TryGetOfferProvider(std::string_view offerID, OfferProviderRef& provider) const {
        return Translator().TryGetOfferProvider(offerID, provider);
    }
    template <class TProvider = ABaseOfferDefinitionProvider<>>
    std::vector<Ref<TProvider>> GetDefinitionProviders(const OfferFilter<TProvider>& filter = nullptr) const {
        return Translator().GetDefinitions<TProvider>(filter);
    }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

    // Dispatches OfferPurchased. An override sees each purchase before any listener does.
    virtual void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);

private:
    static const OfferDefinitionsTranslator& Translator() { return *OfferDefinitionsTranslator::Instance(); }
    static void ClearSaleTriggers();
    void InitializeProviders();
    void InitializeHandlers();

    std::vector<Ref<AOfferHandler<>>> OfferHandlers_;

    OfferPurchasedSignal offerPurchased_;
    // Only these are disabled in the end: a reboot may come before the load, or in the middle of it.
    std::vector<OfferProviderRef> initializedProviders_;
    std::vector<Ref<AOfferHandler<>>> initializedHandlers_;
};

} // namespace Qorv
