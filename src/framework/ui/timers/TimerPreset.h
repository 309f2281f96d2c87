#pragma once
// A timer that is defined once, as an asset, and the controller that follows such a timer.

#include "framework/ui/timers/BaseTimerController.h"

namespace Qorv {

// What is given here takes the place of the preset's own.
struct TimerOverrides {
    std::optional<float> duration = {};
    TimerParameter param = {};
};

class TimerPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<TimerPreset>& type);

    const std::string& TimerID() const { return TimerID_; }
    float Duration() const { return Duration_; }
    const TimerParameter& Param() const { return Param_; }

    // False without an ID or without the timer service.
    bool StartTimerFromPreset(const TimerOverrides& overrides = {}) const;

private:
    std::string TimerID_;
    float Duration_ = 0;
    TimerParameter Param_;
};

class PresetTimerController : public BaseTimerController {
public:
    static void Describe(TypeBuilder<PresetTimerController>& type);

    const Ref<TimerPreset>& Preset() const { return TimerPreset_; }
    void Preset(Ref<TimerPreset> preset);
    bool StartTimerFromPreset(const TimerOverrides& overrides = {}) const;

protected:
    void OnCreate() override;

private:
    Ref<TimerPreset> TimerPreset_;
};

} // namespace Qorv
