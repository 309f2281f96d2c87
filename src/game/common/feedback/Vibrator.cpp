/*
 * Passes vibration requests on to the device if the game's setting allows them. The setting itself
 * lives in Game, and this code reads and writes it there. VibrationSettings picks one of the three
 * kinds of request by its mode.
 */
#include "game/common/feedback/Vibrator.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "game/common/Game.h"

namespace Entities {

REGISTER_ENUM(VibrationsMode, Default, VibrateForTime, Pattern);

void Vibrator::Vibrate() {
    if (VibrationsEnabled()) Device::Vibrate();
}

void Vibrator::Vibrate(std::int64_t milliseconds) {
    if (VibrationsEnabled()) Device::Vibrate(milliseconds);
}

void Vibrator::Vibrate(std::vector<std::int64_t> pattern, int repeat) {
    if (VibrationsEnabled()) Device::Vibrate(Vibration{std::move(pattern), repeat});
}

void Vibrator::Cancel() {
    // Does not ask the setting, so a running vibration can be stopped even after vibrations were
    // switched off.
    Device::CancelVibration();
}

bool Vibrator::VibrationsEnabled() {
    // Without a game, vibrations count as off. The instance is checked first, so the setting is
    // not read without one.
    return Game::Instance() && Game::VibrationsEnabled();
}

void Vibrator::VibrationsEnabled(bool enabled) {
    Game::VibrationsEnabled(enabled);
}

void VibrationSettings::Describe(TypeBuilder<VibrationSettings>& type) {
    type.Field("Mode", &VibrationSettings::Mode_);
    type.Field("Miliseconds", &VibrationSettings::Miliseconds_);
    type.Field("Pattern", &VibrationSettings::Pattern_);
    type.Field("RepeatTimes", &VibrationSettings::RepeatTimes_);
}

void VibrationSettings::Vibrate() const {
    switch (Mode_) {
    case VibrationsMode::Default: return Vibrator::Vibrate();
    case VibrationsMode::VibrateForTime: return Vibrator::Vibrate(Miliseconds_);
    // The pattern is copied into the call, so these settings can be played again.
    case VibrationsMode::Pattern: return Vibrator::Vibrate(Pattern_, RepeatTimes_);
    }
    // Reached if the mode holds a number outside the enum.
    throw ArgumentOutOfRangeException("There is no such kind of vibration.");
}

} // namespace Entities
