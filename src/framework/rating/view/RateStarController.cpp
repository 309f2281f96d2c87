/*
 * Describes the button and the toggle of a star; the toggle is Required because both forms of
 * State() go straight through it.
 */
#include "framework/rating/view/RateStarController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(RateStarController);

void RateStarController::Describe(TypeBuilder<RateStarController>& type) {
    type.Base<Component>();
    type.Field("Button", &RateStarController::Button_);
    type.Field("EnabledStateToggle", &RateStarController::EnabledStateToggle_).Required();
}

} // namespace Qorv
