/*
 * Connects objects of a scene to the global camera service. One component lends its camera while
 * enabled, one hands the active camera to a canvas at start and on each change of the override,
 * and one adds layers to the active camera's mask while a view is shown. They share no state with
 * each other; what links them is the service and its event.
 */
#include "framework/view/camera/GlobalCameraLinks.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(GlobalCameraOverride);
REGISTER_TYPE(GlobalCameraLinkToCanvas);
REGISTER_TYPE(GlobalCameraLayerBehaviour);

void GlobalCameraOverride::Describe(TypeBuilder<GlobalCameraOverride>& type) {
    type.Base<Component>();
    type.Field("TargetCamera", &GlobalCameraOverride::TargetCamera_);
}

void GlobalCameraOverride::OnEnable() {
    if (const auto service = AGame::Service<GlobalCamera>()) service->SetOverrideBaseCamera(TargetCamera_);
}

void GlobalCameraOverride::OnDisable() {
    const auto service = AGame::Service<GlobalCamera>();
    // Withdraws only its own camera. If A and then B were lent, disabling A leaves B in place.
    if (service && service->OverrideBaseCamera() == TargetCamera_) service->SetOverrideBaseCamera(nullptr);
}

void GlobalCameraLinkToCanvas::Describe(TypeBuilder<GlobalCameraLinkToCanvas>& type) {
    type.Base<Component>();
    type.Requires<Canvas>();
}

void GlobalCameraLinkToCanvas::OnStart() {
    Subscribe();
    // The event reports changes only, so the camera that is active at the start is fetched here.
    if (const auto service = AGame::Service<GlobalCamera>()) OnCameraChanged(*service, nullptr);
}

void GlobalCameraLinkToCanvas::OnDestroy() {
    if (const auto service = AGame::Service<GlobalCamera>())
        service->OnOverrideBaseCameraChanged().Remove(Bind<&GlobalCameraLinkToCanvas::OnCameraChanged>(this));
}

void GlobalCameraLinkToCanvas::Subscribe() {
    // Runs on creation and again at the start, which covers a service that appears in between;
    // AddUnique keeps the second call from adding a second handler.
    if (const auto service = AGame::Service<GlobalCamera>())
        service->OnOverrideBaseCameraChanged().AddUnique(Bind<&GlobalCameraLinkToCanvas::OnCameraChanged>(this));
}

void GlobalCameraLinkToCanvas::OnCameraChanged(GlobalCamera& globalCamera, Ref<Camera>) {
    GetComponent<Canvas>()->WorldCamera(globalCamera.ActiveCamera());
}

void GlobalCameraLayerBehaviour::Describe(TypeBuilder<GlobalCameraLayerBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Mask", &GlobalCameraLayerBehaviour::Mask_);
}

void GlobalCameraLayerBehaviour::OnShow() {
    AViewBehaviour::OnShow();
    // Remembered because another camera may be active by the time the view hides.
    camera_ = GlobalCamera::Current();
    if (camera_) camera_->CullingMask(camera_->CullingMask() | Mask_);
}

void GlobalCameraLayerBehaviour::OnHide() {
    AViewBehaviour::OnHide();
    if (camera_) camera_->CullingMask(camera_->CullingMask() & ~Mask_);
    camera_ = nullptr;
}

} // namespace Qorv
