#pragma once
// Components that make the phone buzz when something happens to their object.

#include "game/common/feedback/Vibrator.h"

namespace Entities {

class OnEnableVibration : public Component {
public:
    static void Describe(TypeBuilder<OnEnableVibration>& type);

protected:
    void OnEnable() override { Settings_.Vibrate(); }

private:
    VibrationSettings Settings_;
};

class VibrateOnButtonClicked : public Component {
protected:
    void OnCreate() override;

private:
    void OnTapped() { Vibrator::Vibrate(VibrationIntensity::Strong); }
};

} // namespace Entities
