#pragma once
// Slides and fades the loading panel out and in, for whoever has to show a window while the game is still loading.

#include "engine/tween/Tween.h"
#include "framework/core/services/AService.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
} // namespace Engine

namespace Qorv {

class LoaderDisplayHider : public AService<LoaderDisplayHider> {
public:
    static void Describe(TypeBuilder<LoaderDisplayHider>& type);

    void SetVisible(bool state, bool immediate);

protected:
    void OnStart() override { SetVisible(true, true); }

private:
    Ref<RectTransform> Root_;
    Ref<CanvasGroup> RootCanvasGroup_;
    Vector2 ActivePosition_;
    float ShowDuration_ = 1;
    Ease ShowEase_ = Ease::Unset;
    Vector2 DisabledPosition_;
    float HideDuration_ = 1;
    Ease HideEase_ = Ease::Unset;

    bool visible_ = true;
    Tween panelVisibilityTween_;
};

} // namespace Qorv
