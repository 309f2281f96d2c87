/*
 * Connects the global event bus to the shake component beside the trigger. The trigger listens
 * only while it is enabled, and an event without an ICameraShake on the object does nothing.
 */
#include "framework/ui/camera/CameraShakeEvent.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(CameraShakeEventTrigger);

void CameraShakeEventTrigger::Describe(TypeBuilder<CameraShakeEventTrigger>& type) {
    type.Base<Component>();
}

void CameraShakeEventTrigger::OnEnable() {
    AGame::GlobalEventAggregator()->Register<CameraShakeEvent>(
        Bind<&CameraShakeEventTrigger::HandleCameraShakeEvent>(this));
}

void CameraShakeEventTrigger::OnDisable() {
    // Names the same object and method as OnEnable, so that the two calls pair up.
    AGame::GlobalEventAggregator()->Unregister<CameraShakeEvent>(
        Bind<&CameraShakeEventTrigger::HandleCameraShakeEvent>(this));
}

void CameraShakeEventTrigger::HandleCameraShakeEvent(CameraShakeEvent) {
    if (const auto shake = GetComponent<ICameraShake>()) shake->Shake();
}

} // namespace Qorv
