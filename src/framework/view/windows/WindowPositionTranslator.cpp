/*
 * Keeps a canvas position translator registered as a service from its creation to its destruction.
 */
#include "framework/view/windows/WindowPositionTranslator.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(WindowPositionTranslator);

void WindowPositionTranslator::OnCreate() {
    CanvasPositionTranslator::OnCreate();
    if (!AGame::IsServiceRegisteredWith<WindowPositionTranslator>(this))
        AGame::RegisterService<WindowPositionTranslator>(this);
}

void WindowPositionTranslator::OnDestroy() {
    // Another instance may hold the registration, and destroying this one must leave that in
    // place.
    if (AGame::IsServiceRegisteredWith<WindowPositionTranslator>(this))
        AGame::UnregisterService<WindowPositionTranslator>(this);
    CanvasPositionTranslator::OnDestroy();
}

} // namespace Qorv
