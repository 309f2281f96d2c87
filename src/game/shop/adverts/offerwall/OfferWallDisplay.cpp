/*
 * Keeps a shop card's look in step with the offer wall and opens the wall on a tap. While the card
 * is shown it listens for changes in the wall's loading and visibility. Either signal merely
 * triggers RefreshVisual, which asks the ads service anew instead of using the signal's value.
 */
#include "game/shop/adverts/offerwall/OfferWallDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_ENUM(OfferWallState, Unavailable, Ready, Opened);
REGISTER_TYPE(OfferWallDisplay);

void OfferWallDisplay::Describe(TypeBuilder<OfferWallDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("LocationID", &OfferWallDisplay::LocationID_);
    type.Field("Button", &OfferWallDisplay::Button_).Required();
    type.Field("MultiState", &OfferWallDisplay::MultiState_).Required();
}

void OfferWallDisplay::OnCreate() {
    AViewBehaviour::OnCreate();
    Button_->OnClick().AddUnique(Bind<&OfferWallDisplay::OnClick>(this));
}

void OfferWallDisplay::OnShow() {
    AViewBehaviour::OnShow();
    adsManager_ = AGame::Service<IAds>();
    if (adsManager_) {
        adsManager_->OnOfferWallLoadedChangeSignal().AddListener(Bind<&OfferWallDisplay::OnOfferWallChange>(this));
        adsManager_->OnOfferWallVisibleChangeSignal().AddListener(Bind<&OfferWallDisplay::OnOfferWallChange>(this));
    }
    // Signals tell only of changes, so this catches up with what happened while the card was
    // hidden. It also sets the look when there is no ads service.
    RefreshVisual();
}

void OfferWallDisplay::OnHide() {
    AViewBehaviour::OnHide();
    // Uses the reference kept since OnShow, so that the listeners leave the same object that they
    // were added to.
    if (!adsManager_) return;
    adsManager_->OnOfferWallLoadedChangeSignal().RemoveListener(Bind<&OfferWallDisplay::OnOfferWallChange>(this));
    adsManager_->OnOfferWallVisibleChangeSignal().RemoveListener(Bind<&OfferWallDisplay::OnOfferWallChange>(this));
}

void OfferWallDisplay::RefreshVisual() {
    MultiState_->ApplyState(State());
}

OfferWallState OfferWallDisplay::State() const {
    // A wall that is on screen has used up its content, and isn't ready for another visit.
    if (adsManager_ && adsManager_->IsOfferWallVisible()) return OfferWallState::Opened;
    // Without an ads service neither question is asked, and the card is Unavailable.
    return adsManager_ && adsManager_->IsOfferWallReady() ? OfferWallState::Ready : OfferWallState::Unavailable;
}

void OfferWallDisplay::OnClick() {
    if (!adsManager_ || !adsManager_->ShowOfferWallIfReady(LocationID_))
        Debug::LogError("[OfferWall] Failed to show on Click");
    // Runs after a failure too, so that a card which looked ready takes on the present state.
    RefreshVisual();
}

} // namespace Entities
