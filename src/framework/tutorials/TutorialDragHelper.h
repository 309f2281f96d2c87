#pragma once
// The drag relay: it lies over a thing that the overlay keeps out of reach, passes the player's drag on to it, and
// tells whether that ended over the target.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"

namespace Engine {
class Image;
}

namespace Qorv {

class TutorialDragHelper : public Component, public virtual IDragHandler {
public:
    static void Describe(TypeBuilder<TutorialDragHelper>& type);

    // The two that tell of the end come before the subject hears of it.
    Signal<>& OnDragStart() { return onDragStart_; }
    Signal<>& OnDragSuccess() { return onDragSuccess_; }
    Signal<>& OnDragFailed() { return onDragFailed_; }

    virtual void AssignDragSubject(const Ref<SceneObject>& subject, const Ref<SceneObject>& target);
    bool TryGetDragSubject(Ref<SceneObject>& subject) const { return bool(subject = dragSubject_); }

    // For relays that show the way: at the end of a step, and in each frame before it.
    virtual void Clear() {}
    virtual void RefreshDragPositions() {}

    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    // Only a target below a Raycaster can be hit.
    virtual bool IsDragOverTarget(const PointerEvent& event) const;

private:
    Ref<Image> raycastBlocker_;
    Ref<SceneObject> dragSubject_, dragTarget_;
    Signal<> onDragStart_, onDragSuccess_, onDragFailed_;
};

} // namespace Qorv
