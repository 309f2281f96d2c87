#pragma once
// The stars of a window that closes with the answer.

#include "framework/rating/view/RateAppStarsController.h"

namespace Qorv {

// What the window closes with: the stars that it showed, also after a decline.
struct RateAppWindowResult {
    bool HasRated() const { return Rating.has_value(); }

    std::optional<int> Rating;
};

class WindowRateAppStarsController : public RateAppStarsController {
protected:
    void OnRateCompleted(std::optional<int> rating) override;
};

} // namespace Qorv
