#include "game/common/camera/CameraService.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Entities {

REGISTER_TYPE(CameraService);
REGISTER_TYPE(LevelPositionTranslator);

void CameraService::Describe(TypeBuilder<CameraService>& type) {
    type.Base<ABaseService>();
    type.Requires<Engine::Camera>();
}

// Whoever waits for the service is told as it registers, and must find the camera by then.
void CameraService::OnCreate() {
    camera_ = GetComponent<Engine::Camera>();
    AService::OnCreate();
}

void LevelPositionTranslator::OnCreate() {
    CameraPositionTranslator::OnCreate();
    if (!AGame::IsServiceRegisteredWith<LevelPositionTranslator>(this))
        AGame::RegisterService<LevelPositionTranslator>(this);
}

void LevelPositionTranslator::OnDestroy() {
    if (AGame::IsServiceRegisteredWith<LevelPositionTranslator>(this))
        AGame::UnregisterService<LevelPositionTranslator>(this);
    CameraPositionTranslator::OnDestroy();
}

} // namespace Entities
