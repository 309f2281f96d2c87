#pragma once
// The small components by which a scene takes part in the global camera. Without that service they do nothing.

#include "framework/view/camera/GlobalCamera.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

// Lends a camera as the base of the frame for as long as it is enabled. Of several, the last to be enabled wins.
class GlobalCameraOverride : public Component {
public:
    static void Describe(TypeBuilder<GlobalCameraOverride>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Camera> TargetCamera_;
};

// Has the canvas on its object drawn by whichever camera is active.
class GlobalCameraLinkToCanvas : public Component {
public:
    static void Describe(TypeBuilder<GlobalCameraLinkToCanvas>& type);

protected:
    void OnCreate() override { Subscribe(); }
    void OnStart() override;
    void OnDestroy() override;

private:
    void Subscribe();
    void OnCameraChanged(GlobalCamera& globalCamera, Ref<Camera> previousOverrideCamera);
};

// Lets the active camera see more layers while the view is shown.
class GlobalCameraLayerBehaviour : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<GlobalCameraLayerBehaviour>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    LayerMask Mask_;
    Ref<Camera> camera_;
};

} // namespace Qorv
