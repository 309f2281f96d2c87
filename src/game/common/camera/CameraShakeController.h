#pragma once
// Shakes the picture of the camera on its object, less and less until the time is up. The camera's transform stays
// where it is. It counts game time.

#include "framework/core/services/AService.h"

namespace Entities {

class CameraShakeController : public AService<CameraShakeController> {
public:
    static void Describe(TypeBuilder<CameraShakeController>& type);

    // The longer, the stronger. It takes the place of a shake that is under way.
    void Shake(float duration);
    float RemainingTime() const { return shake_; }

protected:
    void OnCreate() override;

private:
    void OnPhysicsStep() override;

    Ref<Camera> camera_;
    float shake_ = 0;
};

} // namespace Entities
