#pragma once
// Four corners that pop up around what a step points at, and vanish as the step ends.

#include "engine/canvas/UiComponent.h"
#include "engine/tween/Tween.h"
#include "framework/tutorials/ATutorialStep.h"

namespace Engine {
class CanvasGroup;
}

namespace Qorv {

class AToggleableBehaviour;
class ATutorialController;

class TutorialHighlightCornersController : public UiComponent {
public:
    static void Describe(TypeBuilder<TutorialHighlightCornersController>& type);

protected:
    void OnCreate() override;

private:
    void OnStepEntered(const Ref<ATutorialStep>& step, int index);
    void OnWillExitStep(const Ref<ATutorialStep>&, int) { ResetVisualState(); }
    void ResetVisualState();
    void SizeCorners();

    Ref<CanvasGroup> CanvasGroup_;
    Ref<AToggleableBehaviour> ArrowHighlight_;
    Ref<ATutorialController> TutorialController_;
    std::vector<Ref<RectTransform>> CornerTransforms_;
    float StandardCornerSize_ = 49;
    float FadeInDuration_ = 0.3f;
    Tween popUp_;
};

} // namespace Qorv
