#pragma once
// What a finger or the mouse does, and the interfaces by which components hear of it. An event goes to the object under
// the pointer, or to its nearest ancestor that has a handler for it, and there to every enabled handler.

#include "engine/math/Vector.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class SceneObject;

enum class PointerButton { Left, Right, Middle };

// One event lasts from a finger's press to its release. Positions are screen pixels.
struct PointerEvent {
    int fingerId = 0;
    PointerButton button = PointerButton::Left;
    Vector2 position;
    Vector2 pressPosition;
    Vector2 delta;                         // Since the last frame.
    Vector2 velocity;                      // Per second, smoothed.
    Vector2 wheel;                         // Notches; y is positive away from the user.
    std::vector<Ref<SceneObject>> hovered; // The object under the pointer, then its ancestors.

    bool isDragging = false;
    bool useDragThreshold = true; // Off, the first pixel of movement begins the drag.
    bool isEligibleForClick = true;

    // A press or a click arrives marked as used. A handler that resets it passes it on to the next object below.
    bool isUsed = false;
    void Use() { isUsed = true; }
    void Reset() { isUsed = false; }
};

class IPointerHandler {
protected:
    virtual ~IPointerHandler() = default;
};

class IPointerDownHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerDown(PointerEvent& event) = 0;
};

// Goes to the object that was pressed, wherever the finger lifts, or when a drag takes the finger away.
class IPointerUpHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerUp(PointerEvent& event) = 0;
};

// Pressed and released on the same object.
class IPointerClickHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

// Unlike the others, it goes to all the ancestors of the object too.
class IPointerHoverHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerEnter(PointerEvent& event) {}
    virtual void OnPointerExit(PointerEvent& event) {}
};

class IDragHandler : public virtual IPointerHandler {
public:
    // At the press, to every object that a drag from there could go to.
    virtual void OnPrepareDrag(PointerEvent& event) {}
    // Whoever declines the direction leaves the drag to an ancestor that wants it, if there is one.
    virtual bool WantsDrag(Vector2 direction) const { return true; }
    virtual void OnBeginDrag(PointerEvent& event) {}
    virtual void OnDrag(PointerEvent& event) {}
    virtual void OnEndDrag(PointerEvent& event) {}
};

class IWheelHandler : public virtual IPointerHandler {
public:
    // As with a drag.
    virtual bool WantsWheel(Vector2 notches) const { return true; }
    virtual void OnWheel(PointerEvent& event) = 0;
};

// A press selects the nearest object that has one, and a press anywhere else deselects it.
class ISelectionHandler {
public:
    // The cause is null when code changed the selection.
    virtual void OnSelect(const PointerEvent* cause) {}
    virtual void OnDeselect(const PointerEvent* cause) {}

protected:
    ~ISelectionHandler() = default;
};

} // namespace Engine
