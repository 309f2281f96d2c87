#pragma once
// Follows one finger, or the mouse, and decides what its moves mean: a hover, a press, a click or a drag.

#include "engine/events/PointerEvent.h"
#include "engine/events/VelocityTracker.h"

namespace Engine {

struct Touch;

class Pointer {
public:
    // In every frame of a touch.
    void Follow(const Touch& touch);

    void Hover(Vector2 position);
    void TurnWheel(Vector2 position, Vector2 notches);

private:
    void Press(const Touch& touch);
    void Move(const Touch& touch);
    void BeginDragIfFarEnough();
    void Release();
    void Cancel();
    void LetGo();
    void ChangeHovered(std::vector<Ref<SceneObject>> hovered);

    Ref<SceneObject> TopHit() const { return hits_.empty() ? nullptr : hits_.front(); }
    // Down the hits for as long as handlers pass the event on. Returns the object that got it last.
    template <class Handler> Ref<SceneObject> Offer(void (Handler::*method)(PointerEvent&));

    PointerEvent event_;
    VelocityTracker velocity_;
    std::vector<Ref<SceneObject>> hits_;
    std::vector<Ref<SceneObject>> dragCandidates_; // The nearest first.
    Ref<SceneObject> pressed_;
    Ref<SceneObject> clickable_;
    Ref<SceneObject> dragged_;
};

} // namespace Engine
