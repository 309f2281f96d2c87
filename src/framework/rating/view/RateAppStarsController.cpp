/*
 * Lets the player choose a number of stars and then confirm or decline. Each showing starts at
 * rating 0 with the confirm toggle off, and a tap on a star sets the rating and turns the toggle
 * on. Both answers end in OnRateCompleted, a confirmation by way of the rate flow's callback and a
 * decline directly, without a rating.
 */
#include "framework/rating/view/RateAppStarsController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/rating/IRateAppManager.h"
#include "framework/rating/view/RateStarController.h"

namespace Qorv {

REGISTER_TYPE(RateAppStarsController);

void RateAppStarsController::Describe(TypeBuilder<RateAppStarsController>& type) {
    type.Base<ARateAppController>();
    type.Field("ConfirmButtonState", &RateAppStarsController::ConfirmButtonState_).Required();
    type.Field("Stars", &RateAppStarsController::Stars_);
}

void RateAppStarsController::OnShow() {
    ARateAppController::OnShow();
    for (int i = 0; i < std::ssize(Stars_); ++i) {
        // Kept in the list so that OnHide can remove the very action that was added for this star.
        starClicks_.push_back(Bind(this, [i](RateAppStarsController& self) { self.OnStarClicked(i); }));
        Stars_[i]->Button()->OnClick().Add(starClicks_.back());
    }
    ConfirmButtonState_->State(false);
    CurrentRating(0);
}

void RateAppStarsController::OnHide() {
    for (int i = 0; i < std::ssize(starClicks_); ++i)
        Stars_[i]->Button()->OnClick().Remove(starClicks_[i]);
    starClicks_.clear();
    ARateAppController::OnHide();
}

void RateAppStarsController::CurrentRating(int rating) {
    currentRating_ = rating;
    for (int i = 0; i < std::ssize(Stars_); ++i)
        Stars_[i]->State(i < rating);
}

void RateAppStarsController::OnStarClicked(int index) {
    // Indices start at zero and ratings at one: index 2 gives rating 3, which fills stars 0, 1 and
    // 2.
    CurrentRating(index + 1);
    ConfirmButtonState_->State(true);
}

void RateAppStarsController::OnRateClicked() {
    // Captured by value, so that the callback reports the rating that was sent, even if another
    // star is tapped meanwhile.
    const int rating = CurrentRating();
    AGame::Service<IRateAppManager>()->CompleteRateFlow(
        rating, Bind(this, [rating](RateAppStarsController& self) { self.OnRateCompleted(rating); }));
}

void RateAppStarsController::OnDeclineClicked() {
    ARateAppController::OnDeclineClicked();
    OnRateCompleted(std::nullopt);
}

} // namespace Qorv
