/*
 * Fades a canvas group in and out and blocks input with it. Each request goes through SetState,
 * which either jumps to the end or starts a tween that ends in ApplyState. The routines only wait
 * for that tween.
 */
#include "game/shell/overlays/LoadingOverlay.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

namespace Entities {

REGISTER_TYPE(LoadingOverlay);

void LoadingOverlay::Describe(TypeBuilder<LoadingOverlay>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("FadeInDuration", &LoadingOverlay::FadeInDuration_);
    type.Field("FadeOutDuration", &LoadingOverlay::FadeOutDuration_);
    type.Field("CanvasGroup", &LoadingOverlay::CanvasGroup_).Required();
}

void LoadingOverlay::OnCreate() {
    AServiceManager::OnCreate();
    // Forced, because currentState_ is false from the start and the request would be dropped as a
    // repeat, leaving the group as its template has it.
    SetState(false, true, true);
}

void LoadingOverlay::SetState(bool newState, bool immediately, bool force) {
    // A repeated request is dropped, unless it is forced or is an immediate one that cuts a
    // running fade short.
    if (newState == currentState_ && !force && !(immediately && IsFading())) return;
    currentState_ = newState;
    fadeTweener_.Kill();
    if (immediately) return ApplyState();

    // Showing blocks touches before the fade begins. Hiding leaves them blocked until ApplyState
    // runs at its end.
    if (newState) BlockInput(true);
    fadeTweener_ = Tweens::Fade(*CanvasGroup_, newState ? 1 : 0, newState ? FadeOutDuration_ : FadeInDuration_)
                       .Unscaled()
                       .OnComplete(Bind<&LoadingOverlay::ApplyState>(this));
}

void LoadingOverlay::ApplyState() {
    BlockInput(currentState_);
    CanvasGroup_->Alpha(currentState_ ? 1 : 0);
}

void LoadingOverlay::BlockInput(bool blocks) {
    CanvasGroup_->Interactable(blocks);
    CanvasGroup_->BlocksRaycasts(blocks);
}

Routine LoadingOverlay::WaitForEndOfFade() {
    // Asks for the current tween each frame, so a fade that replaces the first one is waited for
    // as well.
    while (IsFading())
        co_await Wait::NextFrame();
}

Routine LoadingOverlay::SetAndWaitForState(bool newState, bool immediately, bool force) {
    SetState(newState, immediately, force);
    co_await WaitForEndOfFade();
}

} // namespace Entities
