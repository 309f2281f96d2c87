#pragma once
// The button that opens the offer wall, and shows whether there is one. Where it can't be opened, a toast says so.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AToggleableBehaviour;

// SetButtonActive takes a button on another object: a view hears nothing while its own object is inactive.
enum class ActionOnOfferWallAvailabilityChanged {
    SetButtonInteractable,
    SetToggle,
    SetButtonActive,
    SetGraphicAlpha,
    DispatchEvent
};

class OpenOfferWallButton : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<OpenOfferWallButton>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }
    const std::string& LocationID() const { return PlacementID_; }

    // Dispatched when a tap has failed to open the wall, so that the button is free again.
    Signal<>& SignalOfferWallAvailable() { return onAvailable_; }
    Signal<bool>& SignalOfferWallVisible() { return onVisible_; }

    void UpdateState() { UpdateState(IsOfferWallAndRewardReady()); }

protected:
    void OnShow() override;
    void OnHide() override;

    virtual void OnFailedToShowOfferWall();
    virtual bool IsOfferWallAndRewardReady() const;
    virtual void UpdateState(bool isReady);
    virtual void OnClick();

private:
    void OnLoadedChange(bool) { UpdateState(); }
    void OnVisibleChange(bool isVisible);

    Ref<Engine::Button> Button_;
    ActionOnOfferWallAvailabilityChanged WhenOfferWallAvailabilityChanged_{};
    Ref<AToggleableBehaviour> ToggleableBehaviour_;
    std::string PlacementID_;

    Signal<> onAvailable_;
    Signal<bool> onVisible_;
};

} // namespace Qorv
