#pragma once
// When the player may be asked to rate the game, and which ratings lead on to the store. Remote data can change it.

#include "framework/data/logic/ICondition.h"
#include "framework/data/values/UTimeSpan.h"

namespace Qorv {

class RateAppConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<RateAppConfig>& type);

    int FilteredMinRating() const { return FilteredMinRating_; }
    TimeSpan PopupCooldown() const { return PopupCooldown_; }
    const Ref<ICondition>& ShowCondition() const { return ShowCondition_; }
    // Whether a player is asked again whose rating was too low for the store.
    bool ShowRatingWhenFilteredOut() const { return ShowRatingWhenRatingWasFilteredOut_; }

private:
    int FilteredMinRating_ = 5;
    UTimeSpan PopupCooldown_ = TimeSpan::FromMinutes(30);
    Ref<ICondition> ShowCondition_;
    bool ShowRatingWhenRatingWasFilteredOut_ = false;
};

} // namespace Qorv
