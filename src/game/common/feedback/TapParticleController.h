#pragma once
// Plays a small effect wherever the player taps, but not where a drag begins. It lives in the top layer and runs on
// real time. While a window is open, and on the listed screens, only taps on the interface count.

#include "framework/data/variables/PravelVariables.h"

namespace Qorv {
class ScreenDefinition;
class StagelPools;
} // namespace Qorv

namespace Entities {

class TapParticleController : public Component {
public:
    static void Describe(TypeBuilder<TapParticleController>& type);

    // The player's switch, which is saved at once.
    bool TapParticleEnabled() const { return TapParticleEnabledVariable_->GetValue(); }
    void TapParticleEnabled(bool isEnabled);

protected:
    void OnStart() override;

private:
    void OnSwitchChanged(ChangedVariable) { SetEnabledParticle(TapParticleEnabled()); }
    // Disabled, the component sees no new taps, while the routines of earlier ones go on.
    void SetEnabledParticle(bool state) { Enabled(state); }

    void OnFrame() override;
    void StartTouchTap(int fingerId, Vector2 position);
    bool ShouldDisplayOnlyOverUI() const;
    Routine TryProcessTap(int fingerId, Vector2 start);

    Ref<SceneObject> TapParticleTembrel_;
    Ref<Transform> Parent_;
    Ref<PravelBoolVariable> TapParticleEnabledVariable_;
    std::vector<Ref<ScreenDefinition>> ScreensWithOnlyOverUI_;

    Ref<StagelPools> pools_;
};

} // namespace Entities
