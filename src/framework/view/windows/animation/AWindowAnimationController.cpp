/*
 * Registers the base of the window animation controllers with reflection, as a kind of component.
 */
#include "framework/view/windows/animation/AWindowAnimationController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AWindowAnimationController);

void AWindowAnimationController::Describe(TypeBuilder<AWindowAnimationController>& type) {
    type.Base<Component>();
}

} // namespace Qorv
