#pragma once
// Components that follow the global camera from their start on, and keep an overlay camera stacked on it. A camera
// joins the end of a stack, so of two overlays the one that starts later is drawn on top.

#include "framework/view/camera/GlobalCamera.h"

namespace Qorv {

class AGlobalCameraChangeListener : public Component {
public:
    static void Describe(TypeBuilder<AGlobalCameraChangeListener>& type);

protected:
    void OnStart() override;
    void OnDestroy() override;

    virtual void Initialize(GlobalCamera& globalCamera) = 0;
    virtual void OnOverrideBaseCameraChanged(GlobalCamera& globalCamera, Ref<Camera> previousOverrideCamera) = 0;
};

// Moves the overlay from one override to the next; on the default camera it stays for good, if it is wanted there.
class AOverlayCameraRegistration : public AGlobalCameraChangeListener {
public:
    static void Describe(TypeBuilder<AOverlayCameraRegistration>& type);

    void RegisterAsOverlayCamera(Camera& target);
    void UnregisterAsOverlayCamera(Camera& target);
    bool IsRegisterAsOverlayCamera(Camera& target) const;

protected:
    void Initialize(GlobalCamera& globalCamera) override;
    void OnOverrideBaseCameraChanged(GlobalCamera& globalCamera, Ref<Camera> previousOverrideCamera) override;

    virtual Ref<Camera> OverlayCamera() const = 0;
    virtual void UpdateRegistration(GlobalCamera& globalCamera);

    bool RegisterInDefaultCamera_ = false;
};

// For the camera on its own object.
class GlobalCameraRegisterOverlay : public AOverlayCameraRegistration {
public:
    static void Describe(TypeBuilder<GlobalCameraRegisterOverlay>& type);

    void SetOverlayToGlobalCamera();

protected:
    Ref<Camera> OverlayCamera() const override { return GetComponent<Camera>(); }
    void UpdateRegistration(GlobalCamera& globalCamera) override;

private:
    bool DeactivateOnNoOverride_ = false;
};

} // namespace Qorv
