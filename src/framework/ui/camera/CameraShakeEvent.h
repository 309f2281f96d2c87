#pragma once
// On the event bus it shakes every camera that has a CameraShakeEventTrigger, from anywhere.

#include "framework/core/events/EventAggregator.h"

namespace Qorv {

struct CameraShakeEvent : IEvent {};

class ICameraShake {
public:
    virtual ~ICameraShake() = default;
    // Once, as it was authored.
    virtual void Shake() = 0;
};

// Stands beside the camera's ICameraShake.
class CameraShakeEventTrigger : public Component {
public:
    static void Describe(TypeBuilder<CameraShakeEventTrigger>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleCameraShakeEvent(CameraShakeEvent);
};

} // namespace Qorv
