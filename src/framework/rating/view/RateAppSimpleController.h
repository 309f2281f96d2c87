#pragma once
// A rating window without stars: the player confirms, or puts it off.

#include "framework/rating/view/ARateAppController.h"

namespace Qorv {

class RateAppSimpleController : public ARateAppController {
public:
    Signal<>& RatingCompleted() { return ratingCompleted_; }
    Signal<>& RatingPostponed() { return ratingPostponed_; }

protected:
    void OnDeclineClicked() override;
    void OnRateClicked() override;

private:
    Signal<> ratingCompleted_;
    Signal<> ratingPostponed_;
};

} // namespace Qorv
