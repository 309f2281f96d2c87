#pragma once
// Shows a track: its first record on the first display below the container, and so on, with buttons for today's claim.

#include "framework/viewtree/AViewBehaviour.h"
#include "game/progression/daily/view/DailyRewardRecordDisplay.h"

namespace Qorv {
class ToggleState;
}

namespace Entities {

class DailyRewardTrackDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DailyRewardTrackDisplay>& type);

    const Ref<ADailyRewardTrack>& Track() const { return Track_; }
    void ClaimCurrentDailyReward() { Track_->ClaimCurrentDailyReward(DoubleRewards::No); }

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    virtual void Refresh();

private:
    void CollectRecordDisplays();
    void ClaimDouble() { Track_->ClaimCurrentDailyReward(DoubleRewards::Yes); }

    Ref<ADailyRewardTrack> Track_;
    Ref<Transform> RecordDisplaysContainer_;
    std::vector<Ref<DailyRewardRecordDisplay>> RecordDisplays_;
    Ref<ToggleState> AnyClaimableToggle_;
    Ref<Button> ClaimCurrentButton_;
    Ref<VideoButton> ClaimCurrentDouble_;
};

} // namespace Entities
