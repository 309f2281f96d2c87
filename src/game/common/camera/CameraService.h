#pragma once
// The camera that shows the lane, and its position translator, as services. Both stand on that camera's object.

#include "framework/core/services/AService.h"
#include "framework/utils/motion/PositionTranslators.h"

namespace Entities {

class CameraService : public AService<CameraService> {
public:
    static void Describe(TypeBuilder<CameraService>& type);

    const Ref<Engine::Camera>& Camera() const { return camera_; }

protected:
    void OnCreate() override;

private:
    Ref<Engine::Camera> camera_;
};

class LevelPositionTranslator : public CameraPositionTranslator, public virtual IService {
public:
    const Ref<Engine::Camera>& Camera() const { return Camera_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;
};

} // namespace Entities
