#pragma once
// The bubble in which a tutorial speaks. Its animator has a bool "Shown" and a trigger "Update", and its clips call
// UpdateBubbleText at the moment at which the words may change.

#include "engine/Engine.h"

namespace Engine {
class Animator;
class Image;
class TextBinder;
} // namespace Engine

namespace Qorv {

class ATutorialStep;
class OrmunLocalizedString;
class VisualPresetDisplay;

class TutorialBubbleController : public Component {
public:
    static void Describe(TypeBuilder<TutorialBubbleController>& type);

    const Ref<Animator>& BubbleAnimator() const { return BubbleAnimator_; }

    void ShowBubble(const Ref<ATutorialStep>& step);
    void HideBubble();
    void UpdateBubbleText();

private:
    Routine DisplayBubble();
    void ShowPicture();

    Ref<Animator> BubbleAnimator_;
    Ref<VisualPresetDisplay> VisualDisplay_;
    bool IgnoreOrmunTimeScale_ = false;
    Ref<TextBinder> BubbleText_;
    Ref<Image> BubbleImage_;

    Ref<OrmunLocalizedString> nextText_;
    Ref<ATutorialStep> step_;
    RoutineHandle delayedShow_;
};

} // namespace Qorv
