#pragma once
// Keeps the player waiting while something runs: behind a cover that fades in, or behind an invisible one that only
// takes the touches. Each counts its requests, so several callers can hold it at once; every show needs its hide.

#include "engine/tween/Tween.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class CanvasGroup;
}

namespace Qorv {

class LoadingOverlayController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<LoadingOverlayController>& type);

    void ShowLoadingOverlay();
    void HideLoadingOverlay();
    void ShowInvisibleLoadingOverlay();
    void HideInvisibleLoadingOverlay();

protected:
    void OnCreate() override;

private:
    void ChangeState(bool state);

    Ref<SceneObject> LoadingOverlay_;
    Ref<SceneObject> LoadingOverlayInvisible_;
    Ref<CanvasGroup> VisibleLoadingOverlayCanvasGroup_;
    float FadeInOutDuration_ = 0;
    int loadingOverlayCounter_ = 0;
    int invisibleLoadingOverlayCounter_ = 0;
    Tween fade_;
};

} // namespace Qorv
