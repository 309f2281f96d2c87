/*
 * Keeps overlay cameras in the stack of the base camera. The listener base subscribes at its start
 * and then calls Initialize, which handles the cameras already in place; later changes come
 * through the event. The registration class takes its overlay out of the previous override and
 * puts it into the new one, by way of the virtual UpdateRegistration, where subclasses add their
 * own reaction.
 */
#include "framework/view/camera/OverlayCameras.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AGlobalCameraChangeListener);
REGISTER_TYPE(AOverlayCameraRegistration);
REGISTER_TYPE(GlobalCameraRegisterOverlay);

void AGlobalCameraChangeListener::Describe(TypeBuilder<AGlobalCameraChangeListener>& type) {
    type.Base<Component>();
}

void AGlobalCameraChangeListener::OnStart() {
    const auto service = AGame::Service<GlobalCamera>();
    // Without the service neither the subscription nor Initialize happens, so the component stays
    // idle even if a service turns up later.
    if (!service) return Debug::LogError(Log::I(this) + "GlobalCamera service not found!", this);
    service->OnOverrideBaseCameraChanged().Add(Bind<&AGlobalCameraChangeListener::OnOverrideBaseCameraChanged>(this));
    Initialize(*service);
}

void AGlobalCameraChangeListener::OnDestroy() {
    if (const auto service = AGame::Service<GlobalCamera>())
        service->OnOverrideBaseCameraChanged().Remove(
            Bind<&AGlobalCameraChangeListener::OnOverrideBaseCameraChanged>(this));
}

void AOverlayCameraRegistration::Describe(TypeBuilder<AOverlayCameraRegistration>& type) {
    type.Base<AGlobalCameraChangeListener>();
    type.Field("RegisterInDefaultCamera", &AOverlayCameraRegistration::RegisterInDefaultCamera_);
}

void AOverlayCameraRegistration::RegisterAsOverlayCamera(Camera& target) {
    // The check keeps a camera from standing in one stack twice, as when the lent camera is also
    // the default one.
    if (!IsRegisterAsOverlayCamera(target)) target.Stack().push_back(OverlayCamera());
}

void AOverlayCameraRegistration::UnregisterAsOverlayCamera(Camera& target) {
    // Erases every occurrence, and does nothing if the overlay is not in the stack.
    std::erase(target.Stack(), OverlayCamera());
}

bool AOverlayCameraRegistration::IsRegisterAsOverlayCamera(Camera& target) const {
    return std::ranges::count(target.Stack(), OverlayCamera()) > 0;
}

void AOverlayCameraRegistration::Initialize(GlobalCamera& globalCamera) {
    // The only place that handles the default camera: an overlay that wants it joins once, at its
    // start.
    if (RegisterInDefaultCamera_ && globalCamera.DefaultBaseCamera())
        RegisterAsOverlayCamera(*globalCamera.DefaultBaseCamera());
    // An override may have been lent before this component started, and no event will come for
    // that one.
    UpdateRegistration(globalCamera);
}

void AOverlayCameraRegistration::OnOverrideBaseCameraChanged(GlobalCamera& globalCamera,
                                                             Ref<Camera> previousOverrideCamera) {
    // Null when the default camera was the base before; the default's stack is left as it is.
    if (previousOverrideCamera) UnregisterAsOverlayCamera(*previousOverrideCamera);
    UpdateRegistration(globalCamera);
}

void AOverlayCameraRegistration::UpdateRegistration(GlobalCamera& globalCamera) {
    if (const Ref<Camera> lent = globalCamera.OverrideBaseCamera()) RegisterAsOverlayCamera(*lent);
}

void GlobalCameraRegisterOverlay::Describe(TypeBuilder<GlobalCameraRegisterOverlay>& type) {
    type.Base<AOverlayCameraRegistration>();
    type.Requires<Camera>();
    type.Field("DeactivateOnNoOverride", &GlobalCameraRegisterOverlay::DeactivateOnNoOverride_);
}

void GlobalCameraRegisterOverlay::SetOverlayToGlobalCamera() {
    const auto service = AGame::Service<GlobalCamera>();
    if (service && service->OverrideBaseCamera()) service->OverrideBaseCamera()->Stack().push_back(OverlayCamera());
}

void GlobalCameraRegisterOverlay::UpdateRegistration(GlobalCamera& globalCamera) {
    AOverlayCameraRegistration::UpdateRegistration(globalCamera);
    const bool hasOverride = globalCamera.OverrideBaseCamera() != nullptr;
    // With an override the overlay is switched on. Without one it is switched off, unless it also
    // sits in the default camera's stack, where it still has to draw; in that case its state is
    // left alone.
    if (DeactivateOnNoOverride_ && (hasOverride || !RegisterInDefaultCamera_)) OverlayCamera()->Enabled(hasOverride);
}

} // namespace Qorv
