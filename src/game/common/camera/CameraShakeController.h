#pragma once
// Shakes the picture of the camera on its object, less and less until the time is up. The camera's transform stays
// where it is. It counts game time.

#include "framework/core/services/AService.h"
#include "framework/ui/camera/CameraShakeEvent.h"

namespace Entities {

class CameraShakeController : public AService<CameraShakeController>, public virtual ICameraShake {
public:
    static void Describe(TypeBuilder<CameraShakeController>& type);

    // The longer, the stronger. It takes the place of a shake that is under way.
    void Shake(float duration);
    void Shake() override { Shake(EventDuration_); }
    float RemainingTime() const { return shake_; }

protected:
    void OnCreate() override;

private:
    void OnPhysicsStep() override;

    float EventDuration_ = 0.4f; // For a CameraShakeEvent, which gives none.

    Ref<Camera> camera_;
    float shake_ = 0;
};

} // namespace Entities
