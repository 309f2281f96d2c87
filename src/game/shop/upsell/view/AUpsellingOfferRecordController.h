#pragma once
// A pop-up's content that has a card for each offer, and takes it away once the offer is bought. A subclass makes the
// cards.

#include "framework/offers/OfferTypes.h"
#include "game/shop/upsell/view/AUpsellingRecordController.h"

namespace Qorv {
class IOfferStatus;
}

namespace Entities {

class AUpsellingOfferRecordController : public AUpsellingRecordController {
public:
    static void Describe(TypeBuilder<AUpsellingOfferRecordController>& type);

    void DisplayOffer(const std::vector<OfferProviderRef>& providers);
    std::vector<std::string> GetPurchasedOffers() const override;

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    virtual void AddCardsFor(const OfferProviderRef& provider) = 0;
    // Gives an active copy of the template, which stands for that offer from now on.
    template <class TCard> Ref<TCard> AddCard(const Ref<TCard>& cardTemplate, Ref<IOfferStatus> offer) {
        const Ref<TCard> card = Instantiate(cardTemplate, OfferParent_);
        card->GetObject().SetActive(true);
        cards_.push_back({card, std::move(offer)});
        return card;
    }

private:
    struct Card {
        Ref<Component> view;
        Ref<IOfferStatus> offer;
    };

    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);
    void ReportIfEmpty();

    Ref<Transform> OfferParent_;

    Ref<OfferManager> offerManager_;
    std::vector<Card> cards_;
};

} // namespace Entities
