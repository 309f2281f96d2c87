#pragma once
// The service that says which camera is the base of the frame: its own default camera, or one that a scene lends it
// with a GlobalCameraOverride. The cameras of the user interface stack themselves on that one (OverlayCameras.h).

#include "engine/rendering/Camera.h"
#include "framework/core/services/AService.h"

namespace Qorv {

class GlobalCamera : public AServiceManager<GlobalCamera> {
public:
    static void Describe(TypeBuilder<GlobalCamera>& type);

    // The active camera of the service; none while there is no service.
    static Ref<Camera> Current();

    Ref<Camera> ActiveCamera() const { return overrideBaseCamera_ ? overrideBaseCamera_ : DefaultBaseCamera_; }
    const Ref<Camera>& DefaultBaseCamera() const { return DefaultBaseCamera_; }
    const Ref<Camera>& OverrideBaseCamera() const { return overrideBaseCamera_; }
    void OverrideBaseCamera(const Ref<Camera>& camera) { SetOverrideBaseCamera(camera); }
    // The default camera is on exactly while there is no override.
    void SetOverrideBaseCamera(Ref<Camera> newCamera);
    // With the override from before the change, which may be none.
    Event<GlobalCamera&, Ref<Camera>>& OnOverrideBaseCameraChanged() { return onOverrideBaseCameraChanged_; }

private:
    Ref<Camera> DefaultBaseCamera_;
    Ref<Camera> overrideBaseCamera_;
    Event<GlobalCamera&, Ref<Camera>> onOverrideBaseCameraChanged_;
};

} // namespace Qorv
