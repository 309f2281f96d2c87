#pragma once
// Turns the frame's input into pointer events for the objects on the screen, and knows which of them is selected.
// Each finger is followed by a Pointer; PointerEvent.h has the interfaces that components implement.

#include "engine/base/Logger.h"
#include "engine/events/PointerEvent.h"
#include "engine/scene/Component.h"

namespace Engine::EventSystem {

// Appends what lies under a screen point, the topmost first: the graphics of all canvases, then those colliders before
// the main camera that have a pointer handler on or above their object.
void RaycastAll(Vector2 screenPoint, std::vector<Ref<SceneObject>>& hits);
bool IsOverInterface(Vector2 screenPoint);

Ref<SceneObject> Selected();
void Select(const Ref<SceneObject>& object, const PointerEvent* cause = nullptr);

// Visits the active and enabled handlers on the object, if there is one, and logs what they throw.
template <class Handler, class Visit> void ForEachHandler(const Ref<SceneObject>& object, Visit visit) {
    if (!object) return;
    for (const Ref<Handler>& handler : object->GetComponents<Handler>()) {
        const Ref<Component> component = handler.template As<Component>();
        if (component && component->IsActiveAndEnabled()) Logger::Guard([&] { visit(*handler); }, component.Get());
    }
}

// Delivers an event, a made-up one too, to that very object:
//     Send(button, &IPointerClickHandler::OnPointerClick, event);
template <class Handler>
void Send(const Ref<SceneObject>& target, void (Handler::*method)(PointerEvent&), PointerEvent& event) {
    ForEachHandler<Handler>(target, [&](Handler& handler) { (handler.*method)(event); });
}

// The object itself or its nearest ancestor with an active and enabled handler.
template <class Handler> Ref<SceneObject> FindHandler(const Ref<SceneObject>& object) {
    if (!object) return nullptr;
    for (const Ref<Handler>& handler : object->GetComponentsInParent<Handler>()) {
        const Ref<Component> component = handler.template As<Component>();
        if (component->IsActiveAndEnabled()) return &component->GetObject();
    }
    return nullptr;
}

// The frame calls this right after it has taken in the input.
void Update();
// Forgets all fingers, without telling anybody.
void Reset();

} // namespace Engine::EventSystem
