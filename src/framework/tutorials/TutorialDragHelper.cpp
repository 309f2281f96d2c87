/*
 * Passes a drag on to the assigned subject and judges at its end whether the pointer was over the
 * target. Begin and move events go through as they are, while the end event is rewritten first so
 * that the subject sees either the target or its starting point. Listeners hear of success or
 * failure in between.
 */
#include "framework/tutorials/TutorialDragHelper.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Raycaster.h"
#include "engine/events/EventSystem.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TutorialDragHelper);

void TutorialDragHelper::Describe(TypeBuilder<TutorialDragHelper>& type) {
    type.Base<Component>();
    type.Field("raycastBlocker", &TutorialDragHelper::raycastBlocker_);
}

void TutorialDragHelper::AssignDragSubject(const Ref<SceneObject>& subject, const Ref<SceneObject>& target) {
    dragSubject_ = subject;
    dragTarget_ = target;
}

void TutorialDragHelper::OnBeginDrag(PointerEvent& event) {
    EventSystem::Send(dragSubject_, &IDragHandler::OnBeginDrag, event);
    onDragStart_.Dispatch();
}

void TutorialDragHelper::OnDrag(PointerEvent& event) {
    EventSystem::Send(dragSubject_, &IDragHandler::OnDrag, event);
}

// The subject finds only the target under the finger, or else itself back where it was taken from.
void TutorialDragHelper::OnEndDrag(PointerEvent& event) {
    // Judged first, because a miss overwrites the position that the test needs.
    const bool isOverTarget = IsDragOverTarget(event);
    const std::vector<Ref<SceneObject>> hovered = std::exchange(event.hovered, {});
    if (isOverTarget)
        event.hovered.push_back(dragTarget_);
    else
        event.position = event.pressPosition;
    const Ref<SceneObject> dragged = dragSubject_; // The signal may begin the next drag.
    (isOverTarget ? onDragSuccess_ : onDragFailed_).Dispatch();
    EventSystem::Send(dragged, &IDragHandler::OnEndDrag, event);
    // Later users of the event get back the hovered list it came with.
    event.hovered = hovered;
}

bool TutorialDragHelper::IsDragOverTarget(const PointerEvent& event) const {
    const auto raycaster = dragTarget_ ? dragTarget_->GetComponentInParent<Raycaster>() : nullptr;
    // Without a target or a raycaster above it, the drag counts as a miss.
    if (!raycaster) return false;

    std::vector<CanvasHit> hits;
    // The blocker is taken out of this one raycast and switched back on only if it was on before.
    const bool isBlocked = raycastBlocker_ && raycastBlocker_->RaycastTarget();
    if (isBlocked) raycastBlocker_->RaycastTarget(false);
    raycaster->Raycast(event.position, hits);
    if (isBlocked) raycastBlocker_->RaycastTarget(true);
    // Any hit will do, not just the topmost, so a graphic lying over the target doesn't spoil the
    // drop. Hits on the target's children count too.
    return std::ranges::any_of(
        hits, [&](const CanvasHit& hit) { return hit.graphic->GetTransform().IsChildOf(dragTarget_->GetTransform()); });
}

} // namespace Qorv
