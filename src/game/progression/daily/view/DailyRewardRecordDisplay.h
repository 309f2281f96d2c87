#pragma once
// Shows one day of a track. Its buttons claim the track's current day, so a template offers them only while Claimable.

#include "game/progression/daily/ADailyRewardTrack.h"

namespace Engine {
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {
class AMultiStateBehaviour;
class RewardInstanceDisplayController;
class SimpleTimerView;
class VideoButton;
} // namespace Qorv

namespace Entities {

class DailyRewardRecordDisplay : public Component {
public:
    static void Describe(TypeBuilder<DailyRewardRecordDisplay>& type);

    static constexpr const char* STATE_CLAIMED = "Claimed";
    static constexpr const char* STATE_CLAIMABLE = "Claimable";
    static constexpr const char* STATE_TIMER = "Timer";
    static constexpr const char* STATE_EMPTY = "Empty";

    int Day() const { return record_->Day(); }
    virtual void UpdateVisuals(const Ref<ADailyRewardRecord>& record, const Ref<ADailyRewardTrack>& track);

protected:
    void OnCreate() override;

private:
    const char* StateOfDay() const;
    void Claim();
    void ClaimDouble();

    Ref<AMultiStateBehaviour> StateBehaviour_;
    Ref<RewardInstanceDisplayController> RewardDisplay_;
    Ref<SimpleTimerView> TimerView_;
    Ref<Button> ClaimButton_;
    Ref<VideoButton> ClaimDoubleButton_;
    Ref<TextBlock> DayText_;

    Ref<ADailyRewardTrack> track_;
    Ref<ADailyRewardRecord> record_;
};

// Also shows the name of a record that has one.
class NamedDailyRewardRecordDisplay : public DailyRewardRecordDisplay {
public:
    static void Describe(TypeBuilder<NamedDailyRewardRecordDisplay>& type);

    void UpdateVisuals(const Ref<ADailyRewardRecord>& record, const Ref<ADailyRewardTrack>& track) override;

private:
    Ref<TextBlock> DailyRewardName_;
};

} // namespace Entities
