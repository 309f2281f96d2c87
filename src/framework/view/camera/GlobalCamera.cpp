/*
 * Keeps the default and the lent camera in step and tells listeners when the lent one changes.
 */
#include "framework/view/camera/GlobalCamera.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(GlobalCamera);

void GlobalCamera::Describe(TypeBuilder<GlobalCamera>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("DefaultBaseCamera", &GlobalCamera::DefaultBaseCamera_);
}

Ref<Camera> GlobalCamera::Current() {
    const Ref<GlobalCamera> service = AGame::Service<GlobalCamera>();
    return service ? service->ActiveCamera() : nullptr;
}

void GlobalCamera::SetOverrideBaseCamera(Ref<Camera> newCamera) {
    // Lending the same camera again raises no event.
    if (newCamera == overrideBaseCamera_) return;
    // Has to come before the exchange, which moves newCamera away.
    if (DefaultBaseCamera_) DefaultBaseCamera_->Enabled(!newCamera);
    const Ref<Camera> previous = std::exchange(overrideBaseCamera_, std::move(newCamera));
    // Invoked last, so listeners already read the new ActiveCamera().
    onOverrideBaseCameraChanged_.Invoke(*this, previous);
}

} // namespace Qorv
