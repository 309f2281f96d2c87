/*
 * Puts a click-catching object on the top UI layer and decides for each click whether it lands on
 * an allowed object. The click position is cast again through the whole scene, and the outcome
 * goes out through one of two events.
 */
#include "framework/view/windows/components/ClickLimiter.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/events/EventSystem.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ClickLimiter);

Ref<ClickLimiter> ClickLimiter::CreateNew(std::vector<Ref<SceneObject>> allowedObjects) {
    const auto manager = AGame::Service<WindowManager>();
    // Checked before the object is created, so that none is left without a parent.
    if (!manager) return nullptr;
    const Ref<SceneObject> object = SceneObject::Create<RectTransform>("ClickLimiter");
    const auto limiter = object->AddComponent<ClickLimiter>();
    limiter->AllowedObjects = std::move(allowedObjects);
    manager->AddViewToTopUI(&object->GetTransform(), limiter);
    object->AddComponent<HitArea>();
    return limiter;
}

Ref<ClickLimiter> ClickLimiter::CreateNew(const std::vector<Ref<Component>>& allowedComponents) {
    if (allowedComponents.empty()) return nullptr;
    std::vector<Ref<SceneObject>> objects;
    for (const Ref<Component>& component : allowedComponents)
        objects.emplace_back(&component->GetObject());
    return CreateNew(std::move(objects));
}

void ClickLimiter::OnPointerClick(PointerEvent& event) {
    // With an empty list every click is swallowed, and neither event is raised.
    if (AllowedObjects.empty()) return;
    const Ref<SceneObject> allowed = FindAllowedObjectAt(event.position);
    if (!allowed) return onClickLimitedEvent_.Invoke(*this);
    // Listeners run before the event is reset and before the limiter goes, so they can still use
    // it or change its flags for this very click.
    onClickPassedEvent_.Invoke(*this, *allowed);
    if (!BlockClickOnAllowedObject) event.Reset();
    if (DestroyOnClickPass) DestroySelf();
}

Ref<SceneObject> ClickLimiter::FindAllowedObjectAt(Vector2 screenPoint) const {
    std::vector<Ref<SceneObject>> hits;
    EventSystem::RaycastAll(screenPoint, hits);
    // Goes through all hits and not just the topmost, since the limiter's own sheet lies over the
    // rest. With IncludeChildObjects, a hit on a label climbs its parents and finds the allowed
    // button around it; without it, only the hit object itself counts.
    for (const Ref<SceneObject>& hit : hits) {
        for (Ref<Transform> node = &hit->GetTransform(); node; node = IncludeChildObjects ? node->Parent() : nullptr)
            if (std::ranges::count(AllowedObjects, Ref(&node->GetObject())) > 0) return &node->GetObject();
    }
    return nullptr;
}

} // namespace Qorv
