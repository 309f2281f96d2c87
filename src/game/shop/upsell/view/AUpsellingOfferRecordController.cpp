/*
 * Keeps a list of cards, each a view with the offer it stands for, and hides those whose offer is
 * bought. DisplayOffer has the subclass fill the list through AddCardsFor and AddCard; OnShow then
 * checks whether anything is there and starts to listen for purchases, and OnHide stops. The
 * views' active flags record what is left, while GetPurchasedOffers asks the offers themselves.
 */
#include "game/shop/upsell/view/AUpsellingOfferRecordController.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/manager/OfferManager.h"

namespace Entities {

REGISTER_TYPE(AUpsellingRecordController);
REGISTER_TYPE(AUpsellingOfferRecordController);

void AUpsellingOfferRecordController::Describe(TypeBuilder<AUpsellingOfferRecordController>& type) {
    type.Base<AUpsellingRecordController>();
    type.Field("OfferParent", &AUpsellingOfferRecordController::OfferParent_);
}

void AUpsellingOfferRecordController::OnCreate() {
    offerManager_ = AGame::Service<OfferManager>();
    AUpsellingRecordController::OnCreate();
}

void AUpsellingOfferRecordController::DisplayOffer(const std::vector<OfferProviderRef>& providers) {
    cards_.clear();
    for (const OfferProviderRef& provider : providers)
        AddCardsFor(provider);
}

void AUpsellingOfferRecordController::OnShow() {
    AUpsellingRecordController::OnShow();
    // A view that got no cards has to report here, since no purchase would make it do so.
    ReportIfEmpty();
    offerManager_->OfferPurchased().AddListener(Bind<&AUpsellingOfferRecordController::OnOfferPurchased>(this));
}

void AUpsellingOfferRecordController::OnHide() {
    if (offerManager_)
        offerManager_->OfferPurchased().RemoveListener(Bind<&AUpsellingOfferRecordController::OnOfferPurchased>(this));
    AUpsellingRecordController::OnHide();
}

void AUpsellingOfferRecordController::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>&) {
    // Cards are matched by ID, so two cards of one offer both go, and so does the card of an offer
    // that can be bought again.
    for (const Card& card : cards_)
        if (card.offer->OfferID() == offer->OfferID()) card.view->GetObject().SetActive(false);
    ReportIfEmpty();
}

void AUpsellingOfferRecordController::ReportIfEmpty() {
    const auto isShowing = [](const Card& card) { return card.view->GetObject().ActiveSelf(); };
    // none_of is true for an empty list, so having no cards counts as sold out.
    if (std::ranges::none_of(cards_, isShowing)) AllOffersPurchasedSignal().Dispatch();
}

std::vector<std::string> AUpsellingOfferRecordController::GetPurchasedOffers() const {
    std::vector<std::string> offerIDs;
    for (const Card& card : cards_)
        if (!card.offer->IsAvailable()) offerIDs.push_back(card.offer->OfferID());
    return offerIDs;
}

} // namespace Entities
