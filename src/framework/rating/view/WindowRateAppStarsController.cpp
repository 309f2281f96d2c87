/*
 * Closes the window after the base has dispatched its signal. The result takes the stars shown
 * instead of the argument, so a decline after three stars gives 3.
 */
#include "framework/rating/view/WindowRateAppStarsController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_SUBTYPE(WindowRateAppStarsController, RateAppStarsController);

void WindowRateAppStarsController::OnRateCompleted(std::optional<int> rating) {
    RateAppStarsController::OnRateCompleted(rating);
    CloseWindow(/*immediately=*/false, RateAppWindowResult{CurrentRating()});
}

} // namespace Qorv
