#pragma once
// The service that dims the whole game and takes its touches while something is under way, also during a pause.
// It doesn't count its callers; a LoadingOverlayController does.

#include "engine/tween/Tween.h"
#include "framework/core/services/AService.h"

namespace Engine {
class CanvasGroup;
}

namespace Entities {

class LoadingOverlay : public AServiceManager<LoadingOverlay> {
public:
    static void Describe(TypeBuilder<LoadingOverlay>& type);

    // What was last asked for, whether its fade has ended or not.
    bool CurrentState() const { return currentState_; }
    void CurrentState(bool state) { SetState(state); }
    bool CurrentStateImmediate() const { return currentState_; }
    void CurrentStateImmediate(bool state) { SetState(state, true); }
    bool IsFading() const { return fadeTweener_.IsPlaying(); }

    void SetState(bool newState, bool immediately = false, bool force = false);
    Routine WaitForEndOfFade();
    Routine SetAndWaitForState(bool newState, bool immediately = false, bool force = false);

protected:
    void OnCreate() override;

private:
    void ApplyState();
    void BlockInput(bool blocks);

    // It is the game that fades: out when the overlay comes, and in when it goes.
    float FadeInDuration_ = 0.2f;
    float FadeOutDuration_ = 0.4f;
    Ref<CanvasGroup> CanvasGroup_;
    bool currentState_ = false;
    Tween fadeTweener_;
};

} // namespace Entities
