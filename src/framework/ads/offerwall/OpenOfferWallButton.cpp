/*
 * Keeps a button in step with the offer wall and opens the wall on a tap. While shown, it listens
 * to the loaded and visible signals of the ads service, and each change recomputes readiness and
 * applies it in the configured way. A tap passes PlacementID_ to the ads service; a refusal goes
 * to OnFailedToShowOfferWall.
 */
#include "framework/ads/offerwall/OpenOfferWallButton.h"

#include "engine/canvas/Graphic.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(ActionOnOfferWallAvailabilityChanged, SetButtonInteractable, SetToggle, SetButtonActive, SetGraphicAlpha,
              DispatchEvent);
REGISTER_TYPE(OpenOfferWallButton);

void OpenOfferWallButton::Describe(TypeBuilder<OpenOfferWallButton>& type) {
    using Self = OpenOfferWallButton;
    type.Base<ParentViewBehaviour>();
    type.Field("Button", &Self::Button_).Was("button");
    type.Field("WhenOfferWallAvailabilityChanged", &Self::WhenOfferWallAvailabilityChanged_);
    type.Field("ToggleableBehaviour", &Self::ToggleableBehaviour_).Was("toggleableBehaviour");
    type.Field("PlacementID", &Self::PlacementID_);
}

// The button has to be found before UpdateState, because three of the modes use Button_ without a
// null check. The update at the end catches up with changes that were missed while the view was
// hidden. The ads service must exist by now.
void OpenOfferWallButton::OnShow() {
    const auto ads = AGame::Service<IAds>();
    ads->OnOfferWallLoadedChangeSignal().AddListener(Bind<&OpenOfferWallButton::OnLoadedChange>(this));
    ads->OnOfferWallVisibleChangeSignal().AddListener(Bind<&OpenOfferWallButton::OnVisibleChange>(this));
    if (!Button_) Button_ = GetComponent<Engine::Button>();
    Button_->OnClick().Add(Bind<&OpenOfferWallButton::OnClick>(this));
    UpdateState();
}

// Mirrors OnShow, but tolerates an ads service that is already gone and a button that was never
// found.
void OpenOfferWallButton::OnHide() {
    if (const auto ads = AGame::Service<IAds>()) {
        ads->OnOfferWallLoadedChangeSignal().RemoveListener(Bind<&OpenOfferWallButton::OnLoadedChange>(this));
        ads->OnOfferWallVisibleChangeSignal().RemoveListener(Bind<&OpenOfferWallButton::OnVisibleChange>(this));
    }
    if (Button_) Button_->OnClick().Remove(Bind<&OpenOfferWallButton::OnClick>(this));
}

// Listeners hear of the change before the button is updated. When the wall closes, this update
// replaces the unready state that OnClick has left behind.
void OpenOfferWallButton::OnVisibleChange(bool isVisible) {
    onVisible_.Dispatch(isVisible);
    UpdateState();
}

// Asks about the wall alone. A subclass with further conditions can override it, and the public
// UpdateState will follow.
bool OpenOfferWallButton::IsOfferWallAndRewardReady() const {
    return AGame::Service<IAds>()->IsOfferWallReady();
}

void OpenOfferWallButton::UpdateState(bool isReady) {
    using enum ActionOnOfferWallAvailabilityChanged;
    // SetToggle needs ToggleableBehaviour_ to be assigned. With SetGraphicAlpha the button only
    // fades to 0.5 and can still be tapped, so OnClick has to cope with a wall that isn't ready.
    // DispatchEvent changes nothing on the button.
    switch (WhenOfferWallAvailabilityChanged_) {
    case SetButtonInteractable: return Button_->Interactable(isReady);
    case SetToggle: return ToggleableBehaviour_->State(isReady);
    case SetButtonActive: return Button_->GetObject().SetActive(isReady);
    case SetGraphicAlpha:
        if (const auto graphic = Button_->TargetGraphic()) graphic->Alpha(isReady ? 1 : 0.5f);
        return;
    case DispatchEvent: return;
    }
}

void OpenOfferWallButton::OnClick() {
    const auto ads = AGame::Service<IAds>();
    if (!ads->IsOfferWallReady())
        Device::ShowToast("Currently unavailable", ToastLength::Short);
    else if (ads->IsOfferWallTurnedOff())
        Device::ShowToast("Disabled", ToastLength::Short);

    if (!ads->ShowOfferWallIfReady(PlacementID_)) OnFailedToShowOfferWall();
    UpdateState(false);
}

void OpenOfferWallButton::OnFailedToShowOfferWall() {
    Debug::LogError("[Offer wall button] Failed to show on Click");
    const auto ads = AGame::Service<IAds>();
    if (!ads->IsOfferWallReady())
        Device::ShowToast("Currently unavailable", ToastLength::Short);
    else
        Device::ShowToast(ads->IsOfferWallTurnedOff() ? "Unavailable" : "Disabled", ToastLength::Short);
    onAvailable_.Dispatch();
    UpdateState();
}

} // namespace Qorv
