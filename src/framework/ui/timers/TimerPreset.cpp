/*
 * Starts timers from an asset that holds their ID, duration and parameter, and lets a controller
 * take its ID from such an asset.
 */
#include "framework/ui/timers/TimerPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(TimerPreset);
REGISTER_TYPE(PresetTimerController);

void TimerPreset::Describe(TypeBuilder<TimerPreset>& type) {
    type.Base<DataAsset>();
    type.Field("TimerID", &TimerPreset::TimerID_);
    type.Field("Duration", &TimerPreset::Duration_);
    type.Field("Param", &TimerPreset::Param_);
}

bool TimerPreset::StartTimerFromPreset(const TimerOverrides& overrides) const {
    const auto timers = AGame::Service<ITimerManager>();
    if (TimerID_.empty() || !timers) return false;
    // A duration of 0 counts as given, because the optional then holds a value. The parameter is
    // replaced only if the given one tests true.
    timers->CreateTimer(TimerID_, overrides.duration.value_or(Duration_), overrides.param ? overrides.param : Param_);
    return true;
}

void PresetTimerController::Describe(TypeBuilder<PresetTimerController>& type) {
    type.Base<BaseTimerController>();
    type.Field("TimerPreset", &PresetTimerController::TimerPreset_);
}

void PresetTimerController::OnCreate() {
    // An ID of the controller's own wins over the preset's. The setter also tells the listener, so
    // this branch doesn't need the base.
    if (TimerPreset_ && TimerID().empty())
        TimerID(TimerPreset_->TimerID());
    else
        BaseTimerController::OnCreate();
}

void PresetTimerController::Preset(Ref<TimerPreset> preset) {
    TimerPreset_ = std::move(preset);
    // Unlike OnCreate, this replaces whatever ID was there, and no preset means no ID.
    TimerID(TimerPreset_ ? TimerPreset_->TimerID() : "");
}

bool PresetTimerController::StartTimerFromPreset(const TimerOverrides& overrides) const {
    // Uses the preset's ID, which differs from the one followed here if the controller has its
    // own.
    return TimerPreset_ && TimerPreset_->StartTimerFromPreset(overrides);
}

} // namespace Qorv
