/*
 * Fills the shop's pack section when it is shown, and again each time the pack manager signals a
 * change, until it is hidden. UpdateOffers asks the manager for the available packs on each call
 * and keeps no copy, so it can be run at any time and as often as needed.
 */
#include "game/shop/packs/ChapterPackTabViewController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/ScrollView.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/packs/ChapterPacksManager.h"
#include "game/shop/view/OfferScrollerController.h"

namespace Entities {

REGISTER_TYPE(ChapterPackTabViewController);

void ChapterPackTabViewController::Describe(TypeBuilder<ChapterPackTabViewController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("ScrollRect", &ChapterPackTabViewController::ScrollRect_);
    type.Field("NoOffersText", &ChapterPackTabViewController::NoOffersText_);
    type.Field("ScrollerController", &ChapterPackTabViewController::ScrollerController_);
    type.Field("NoOfferAvailableToggle", &ChapterPackTabViewController::NoOfferAvailableToggle_);
}

// The first update is made by hand, since the signal tells only of later changes.
void ChapterPackTabViewController::OnShow() {
    AViewBehaviour::OnShow();
    UpdateOffers();
    if (const auto packs = AGame::Service<ChapterPacksManager>())
        packs->OnChapterPacksChanged().AddListener(Bind<&ChapterPackTabViewController::UpdateOffers>(this));
}

void ChapterPackTabViewController::OnHide() {
    AViewBehaviour::OnHide();
    // The binding has to match the one that OnShow added, or the hidden view would go on updating.
    if (const auto packs = AGame::Service<ChapterPacksManager>())
        packs->OnChapterPacksChanged().RemoveListener(Bind<&ChapterPackTabViewController::UpdateOffers>(this));
}

void ChapterPackTabViewController::UpdateOffers() {
    const auto packs = AGame::Service<ChapterPacksManager>();
    // Without the manager the parts stay as they were.
    if (!packs) return Debug::LogError("Chapter pack manager not found", this);

    const ChapterPacksManager::Packs offers = packs->AvailablePacks();
    const bool hasOffers = !offers.empty();
    if (NoOffersText_) NoOffersText_->GetObject().SetActive(!hasOffers);
    if (ScrollRect_) ScrollRect_->GetObject().SetActive(hasOffers);
    // The index of the last pack goes along, 2 for three packs. For an empty list it would be -1,
    // so the scroller is then left alone.
    if (ScrollerController_ && hasOffers) ScrollerController_->SetOffers(offers, static_cast<int>(offers.size()) - 1);
    if (NoOfferAvailableToggle_) NoOfferAvailableToggle_->State(hasOffers);
}

} // namespace Entities
