/*
 * Shows a step's words and picture in a bubble once the step's delay has passed. ShowBubble
 * applies the visual preset at once and starts a routine, which stores the text and sets off the
 * animator; the words change only when UpdateBubbleText is called. A new show or a hide stops a
 * routine that is still waiting.
 */
#include "framework/tutorials/TutorialBubbleController.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/tutorials/ATutorialStep.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Qorv {
namespace {

constexpr std::string_view ShownParameter = "Shown";
constexpr std::string_view UpdateTrigger = "Update";

} // namespace

REGISTER_TYPE(TutorialBubbleController);

void TutorialBubbleController::Describe(TypeBuilder<TutorialBubbleController>& type) {
    type.Base<Component>();
    type.Field("BubbleAnimator", &TutorialBubbleController::BubbleAnimator_).Was("_bubbleAnimator");
    type.Field("VisualDisplay", &TutorialBubbleController::VisualDisplay_);
    type.Field("IgnoreOrmunTimeScale", &TutorialBubbleController::IgnoreOrmunTimeScale_);
    type.Field("BubbleText", &TutorialBubbleController::BubbleText_);
    type.Field("BubbleImage", &TutorialBubbleController::BubbleImage_);
    type.Method<&TutorialBubbleController::UpdateBubbleText>("UpdateBubbleText");
}

void TutorialBubbleController::ShowBubble(const Ref<ATutorialStep>& step) {
    // The routine reads step_ after its wait, so an old one left running would show the new step
    // too early: replaced halfway through a 1 second delay, it would do so after 0.5 seconds,
    // whatever the new delay is.
    delayedShow_.Stop();
    step_ = step;
    if (VisualDisplay_ && step->VisualPreset()) VisualDisplay_->ApplyPresets(step->VisualPreset());
    delayedShow_ = StartRoutine(DisplayBubble());
}

Routine TutorialBubbleController::DisplayBubble() {
    const float delay = step_->BubbleShowDelay();
    co_await (IgnoreOrmunTimeScale_ ? Wait::RealSeconds(delay) : Wait::Seconds(delay));
    // Stored before the trigger is set, so the clip that calls UpdateBubbleText finds the new
    // words.
    nextText_ = step_->BubbleMessage();
    if (BubbleAnimator_) {
        BubbleAnimator_->SetBool(ShownParameter, true);
        BubbleAnimator_->SetTrigger(UpdateTrigger);
    }
    if (BubbleImage_) ShowPicture();
}

void TutorialBubbleController::ShowPicture() {
    Ref<Sprite> picture;
    const bool hasPicture = step_->TryToGetBubbleSprite(picture);
    // Hiding the object keeps the previous step's picture from staying on a step that has none.
    BubbleImage_->GetObject().SetActive(hasPicture);
    if (hasPicture) BubbleImage_->SetSprite(picture);
}

void TutorialBubbleController::UpdateBubbleText() {
    // A step without a message leaves the earlier words in place.
    if (BubbleText_ && nextText_) BubbleText_->StringReference(nextText_);
}

void TutorialBubbleController::HideBubble() {
    delayedShow_.Stop();
    if (BubbleAnimator_) BubbleAnimator_->SetBool(ShownParameter, false);
}

} // namespace Qorv
