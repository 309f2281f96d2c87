#pragma once
// A rating window with stars. The toggle of the confirm button has to make it deaf while it is off, which it is until a
// star has been tapped.

#include "framework/rating/view/ARateAppController.h"

#include <optional>

namespace Qorv {

class AToggleableBehaviour;
class RateStarController;

class RateAppStarsController : public ARateAppController {
public:
    static void Describe(TypeBuilder<RateAppStarsController>& type);

    int CurrentRating() const { return currentRating_; }
    // Without a rating if the player has declined.
    Signal<std::optional<int>>& RatingCompleted() { return ratingCompleted_; }

protected:
    void OnShow() override;
    void OnHide() override;

    void OnDeclineClicked() override;
    void OnRateClicked() override;
    virtual void OnRateCompleted(std::optional<int> rating) { ratingCompleted_.Dispatch(rating); }

private:
    void CurrentRating(int rating);
    void OnStarClicked(int index);

    Ref<AToggleableBehaviour> ConfirmButtonState_;
    std::vector<Ref<RateStarController>> Stars_;

    int currentRating_ = 0;
    std::vector<Action<>> starClicks_; // One for each star, while the view is shown.
    Signal<std::optional<int>> ratingCompleted_;
};

} // namespace Qorv
