/*
 * Passes the camera through from the placement, and sets up a clickable test poster in one call.
 */
#include "framework/ads/inscene/AdinmoControls.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Qorv {

REGISTER_TYPE(AdinmoControls);

void AdinmoControls::Describe(TypeBuilder<AdinmoControls>& type) {
    type.Base<Component>();
    type.Method<&AdinmoControls::SetupAsClickable>("SetupAsClickable");
}

Ref<Camera> AdinmoControls::CurrentCamera() const {
    return placement_->CurrentCamera();
}

void AdinmoControls::SetupAsClickable() {
    // Replaces all the options: those not named here return to zero.
    placement_->Options = {.ClickResponseType = 2, .UsesMagnifier = true};
    Clickable(true);
    LinkURL(TestLink);
    // Must come last, as it paints by the values set above.
    placement_->SetUp();
}

} // namespace Qorv
