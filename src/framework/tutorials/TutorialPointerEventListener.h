#pragma once
// The click relay: it lies over a control that the overlay keeps out of reach, and takes the player's finger for it.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"

namespace Qorv {

// What the control gets in place of the real event.
struct TutorialPointerEventData : PointerEvent {};

class TutorialPointerEventListener : public Component,
                                     public virtual IPointerDownHandler,
                                     public virtual IPointerUpHandler,
                                     public virtual IPointerClickHandler {
public:
    Event<PointerEvent&>& PointerDown() { return pointerDown_; }
    Event<PointerEvent&>& PointerUp() { return pointerUp_; }
    Event<PointerEvent&>& PointerClick() { return pointerClick_; }
    void RemoveAllListeners();

    void OnPointerDown(PointerEvent& event) override { pointerDown_.Invoke(event); }
    void OnPointerUp(PointerEvent& event) override { pointerUp_.Invoke(event); }
    void OnPointerClick(PointerEvent& event) override { pointerClick_.Invoke(event); }

private:
    Event<PointerEvent&> pointerDown_;
    Event<PointerEvent&> pointerUp_;
    Event<PointerEvent&> pointerClick_;
};

} // namespace Qorv
