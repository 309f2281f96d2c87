/*
 * Turns the touches of one finger into hover, press, drag and click events. Press, Move and
 * TurnWheel all go through Hover, which refreshes the hits and the hovered chain that the later
 * choices read. A press settles who may be dragged or clicked, a long enough move picks the
 * dragged object and may cost the pressed one its click, and both a release and a cancel end in
 * LetGo. References to the pressed and the dragged object are emptied as their last event goes
 * out, so that none is sent twice.
 */
#include "engine/events/Pointer.h"

#include "engine/async/Time.h"
#include "engine/device/Screen.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace Engine {
namespace {

using namespace EventSystem;
using Objects = std::vector<Ref<SceneObject>>;

// A tapping finger wobbles by less than this many density-independent points.
constexpr float DragThreshold = 8;

bool Contains(const Objects& objects, const Ref<SceneObject>& object) {
    return std::ranges::find(objects, object) != objects.end();
}

Objects WithAncestors(const Ref<SceneObject>& object) {
    Objects line;
    for (Ref<Transform> next = object ? &object->GetTransform() : nullptr; next; next = next->Parent())
        line.emplace_back(&next->GetObject());
    return line;
}

template <class Handler> Objects WithHandler(Objects objects) {
    // FindHandler returns the object itself only if it has an active and enabled handler; an
    // ancestor or null means that it has none. The order stays, the nearest first.
    std::erase_if(objects, [](const Ref<SceneObject>& object) { return FindHandler<Handler>(object) != object; });
    return objects;
}

// The nearest whose handlers all want the movement, or else the nearest.
template <class Handler>
Ref<SceneObject> Choose(const Objects& candidates, bool (Handler::*wants)(Vector2) const, Vector2 movement) {
    for (const Ref<SceneObject>& candidate : candidates) {
        bool isWanted = true;
        ForEachHandler<Handler>(candidate, [&](Handler& handler) { isWanted &= (handler.*wants)(movement); });
        if (isWanted) return candidate;
    }
    return candidates.empty() ? nullptr : candidates.front();
}

} // namespace

void Pointer::Follow(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) return Press(touch);
    if (touch.phase == TouchPhase::Canceled) return Cancel();
    // The last position has to be taken in before the release, which compares the object now under
    // the finger with the one pressed.
    Move(touch);
    if (touch.phase == TouchPhase::Ended) Release();
}

void Pointer::Hover(Vector2 position) {
    event_.position = position;
    // RaycastAll appends, so the old hits must go first.
    hits_.clear();
    RaycastAll(position, hits_);
    ChangeHovered(WithAncestors(TopHit()));
}

void Pointer::TurnWheel(Vector2 position, Vector2 notches) {
    Hover(position);
    // A separate event, so that the notches don't linger in event_ and a press under way isn't
    // disturbed.
    PointerEvent event{.position = position, .wheel = notches, .hovered = event_.hovered};
    const Objects candidates = WithHandler<IWheelHandler>(event_.hovered);
    Send(Choose(candidates, &IWheelHandler::WantsWheel, notches), &IWheelHandler::OnWheel, event);
}

void Pointer::Press(const Touch& touch) {
    // Everything starts afresh but the hovered chain. Hover compares with it, and would otherwise
    // send a second enter to objects that the pointer is already over.
    event_ = {.fingerId = touch.fingerId, .pressPosition = touch.position, .hovered = std::move(event_.hovered)};
    velocity_ = {};
    Hover(touch.position);
    Select(FindHandler<ISelectionHandler>(TopHit()), &event_);

    dragCandidates_ = WithHandler<IDragHandler>(event_.hovered);
    // Handlers may change the event here: clearing isEligibleForClick ends the press below, and
    // clearing useDragThreshold lets the first movement begin the drag.
    for (const Ref<SceneObject>& candidate : dragCandidates_)
        Send(candidate, &IDragHandler::OnPrepareDrag, event_);
    // The finger has caught a running list, and means nothing in it.
    if (!event_.isEligibleForClick) return;

    clickable_ = FindHandler<IPointerClickHandler>(TopHit());
    pressed_ = Offer(&IPointerDownHandler::OnPointerDown);
    // An object that handles only the release still has to be remembered, or it would never get
    // its OnPointerUp.
    if (!pressed_) pressed_ = FindHandler<IPointerUpHandler>(TopHit());
}

void Pointer::Move(const Touch& touch) {
    event_.delta = touch.position - event_.position;
    // The frame in which the finger lifts is no pause, though it often brings no new position.
    const bool hasMoved = event_.delta != Vector2::Zero();
    if (hasMoved || !touch.IsOver()) velocity_.Add(event_.delta, Time::UnscaledDeltaTime());
    event_.velocity = velocity_.Velocity();
    // Also for a finger at rest, because objects may move or vanish under it.
    Hover(touch.position);
    if (!hasMoved) return;
    if (!event_.isDragging) BeginDragIfFarEnough();
    Send(dragged_, &IDragHandler::OnDrag, event_);
}

void Pointer::BeginDragIfFarEnough() {
    const Vector2 way = event_.position - event_.pressPosition;
    // Measured from the press and not from the last frame, so slow movement adds up. At a density
    // of 2 the drag begins at 16 pixels.
    if (event_.useDragThreshold && way.Magnitude() < DragThreshold * Screen::Density()) return;
    dragged_ = Choose(dragCandidates_, &IDragHandler::WantsDrag, way);
    if (!dragged_) return;

    event_.isDragging = true;
    // An object that is dragged itself stays pressed and may still be clicked. Any other loses the
    // press now, and as pressed_ is then empty, Release sends no second OnPointerUp.
    if (dragged_ != pressed_) {
        event_.isEligibleForClick = false;
        Send(std::exchange(pressed_, nullptr), &IPointerUpHandler::OnPointerUp, event_);
    }
    Send(dragged_, &IDragHandler::OnBeginDrag, event_);
}

void Pointer::Release() {
    Send(std::exchange(pressed_, nullptr), &IPointerUpHandler::OnPointerUp, event_);
    if (event_.isEligibleForClick && clickable_ && clickable_ == FindHandler<IPointerClickHandler>(TopHit()))
        Offer(&IPointerClickHandler::OnPointerClick);
    LetGo();
}

void Pointer::Cancel() {
    // Cleared before OnEndDrag goes out, so that a handler which reads the velocity there finds
    // nothing to throw with.
    event_.delta = event_.velocity = {};
    event_.isEligibleForClick = false;
    Release();
}

void Pointer::LetGo() {
    Send(std::exchange(dragged_, nullptr), &IDragHandler::OnEndDrag, event_);
    clickable_ = nullptr;
    dragCandidates_.clear();
    ChangeHovered({});
}

void Pointer::ChangeHovered(Objects hovered) {
    // Only the difference is told: from one button to another on the same panel, the first gets an
    // exit and the second an enter, while the panel hears nothing.
    const Objects before = std::exchange(event_.hovered, hovered);
    for (const Ref<SceneObject>& object : before)
        if (!Contains(hovered, object)) Send(object, &IPointerHoverHandler::OnPointerExit, event_);
    for (const Ref<SceneObject>& object : hovered)
        if (!Contains(before, object)) Send(object, &IPointerHoverHandler::OnPointerEnter, event_);
}

template <class Handler> Ref<SceneObject> Pointer::Offer(void (Handler::*method)(PointerEvent&)) {
    Objects offered;
    for (const Ref<SceneObject>& hit : hits_) {
        const Ref<SceneObject> target = FindHandler<Handler>(hit);
        // A hit without a handler on it or above it blocks those below.
        if (!target) break;
        // Several hits can lead to one ancestor, such as the label and the picture of a button. It
        // gets the event once.
        if (Contains(offered, target)) continue;
        offered.push_back(target);
        event_.Use();
        Send(target, method, event_);
        if (event_.isUsed) break;
    }
    return offered.empty() ? nullptr : offered.back();
}

} // namespace Engine
