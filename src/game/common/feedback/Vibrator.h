#pragma once
// Buzzes the phone, unless the player has switched that off.
//
//     Vibrator::Vibrate(VibrationIntensity::Strong);

#include "engine/Engine.h"

namespace Entities {

// In milliseconds.
namespace VibrationIntensity {
inline constexpr std::int64_t Light = 10, Moderate = 20, Strong = 40;
}

namespace Vibrator {

// For as long as the device thinks fit.
void Vibrate();
void Vibrate(std::int64_t milliseconds);
// Milliseconds of rest and of buzzing in turn. They are played `repeat` more times.
void Vibrate(std::vector<std::int64_t> pattern, int repeat);
void Cancel();

bool VibrationsEnabled();
void VibrationsEnabled(bool enabled);

} // namespace Vibrator

enum class VibrationsMode { Default, VibrateForTime, Pattern };

// A vibration as asset files describe it.
class VibrationSettings {
public:
    static void Describe(TypeBuilder<VibrationSettings>& type);

    void Vibrate() const;

private:
    VibrationsMode Mode_ = VibrationsMode::Default;
    std::int64_t Miliseconds_ = 50;
    std::vector<std::int64_t> Pattern_;
    int RepeatTimes_ = 1;
};

} // namespace Entities
