/*
 * Holds what is known about one tutorial step as data, and answers questions about it without
 * changing it: whether it counts as completed, what kind of task it has, how it reads as one line
 * of text, and whether its spotlight targets make sense. StepType_ decides which of the other
 * fields matter, and the summaries and the validation both start from it. GetStepSummary puts name
 * and bubble text around what GetTaskSummary says, and the controller uses that line in its error
 * messages.
 */
#include "framework/tutorials/ATutorialStep.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/tutorials/TutorialSceneReferences.h"
#include "framework/tutorials/TutorialWaitUntils.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {
namespace {

// Lets a summary be written for a step whose references are not filled in yet.
std::string NameOf(const Ref<ATutorialSceneObjectReference>& reference) {
    return reference ? reference->Name() : "NULL";
}

} // namespace

// The values are listed by hand in these registrations, so a new one has to be added here as well
// as to its enum.
REGISTER_ENUM(TutorialStepType, TapToContinue, ClickButton, Drag, WaitUntil, WaitForSeconds, None,
              ClickButtonWithExpiration);
REGISTER_ENUM(TutorialOverlayType, None, DarkenBg, Spotlight);
REGISTER_ENUM(TutorialPointerClickEvent, Click, Up, Down);
REGISTER_ENUM(TargetHighlightType, RectangularCorners, None);
REGISTER_TYPE(ATutorialAction);
REGISTER_TYPE(ATutorialStep);

// Every field is registered whatever the type of the step, so values that the chosen type doesn't
// use are kept beside those it does.
void ATutorialStep::Describe(TypeBuilder<ATutorialStep>& type) {
    type.Field("StepName", &ATutorialStep::StepName_);
    type.Field("ShowBubble", &ATutorialStep::ShowBubble_);
    type.Field("BubbleShowDelay", &ATutorialStep::BubbleShowDelay_);
    type.Field("BubbleTextLocalized", &ATutorialStep::BubbleTextLocalized_);
    type.Field("VisualPreset", &ATutorialStep::VisualPreset_);
    type.Field("StepType", &ATutorialStep::StepType_);
    type.Field("TapToContinueDelay", &ATutorialStep::TapToContinueDelay_);
    type.Field("WaitUntil", &ATutorialStep::WaitUntil_);
    type.Field("SecondsToWait", &ATutorialStep::SecondsToWait_);
    type.Field("BlockRaycasts", &ATutorialStep::BlockRaycasts_);
    type.Field("OverlayType", &ATutorialStep::OverlayType_);
    type.Field("SpotlightMaxCornerRadius", &ATutorialStep::SpotlightMaxCornerRadius_);
    type.Field("SpotlightPadding", &ATutorialStep::SpotlightPadding_);
    type.Field("AdditionalSpotlightTargets", &ATutorialStep::AdditionalSpotlightTargets_);
    type.Field("OverrideSpotlightFeather", &ATutorialStep::OverrideSpotlightFeather_);
    type.Field("OverridenSpotlightFeather", &ATutorialStep::OverridenSpotlightFeather_);
    type.Field("DragFrom", &ATutorialStep::DragFrom_);
    type.Field("DragTo", &ATutorialStep::DragTo_);
    type.Field("ClickTarget", &ATutorialStep::ClickTarget_);
    type.Field("ClickTargetEvent", &ATutorialStep::ClickTargetEvent_);
    type.Field("TargetHighlightType", &ATutorialStep::TargetHighlightType_);
    type.Field("CornersPadding", &ATutorialStep::CornersPadding_);
    type.Field("HighlightCorners", &ATutorialStep::HighlightCorners_);
    type.Field("SuppressButtonEvents", &ATutorialStep::SuppressButtonEvents_);
    type.Field("ExecuteOnEnter", &ATutorialStep::ExecuteOnEnter_);
    type.Field("ExecuteOnExit", &ATutorialStep::ExecuteOnExit_);
    type.Field("ExecuteOnManualSkip", &ATutorialStep::ExecuteOnManualSkip_);
    type.Field("SkipOnlyIfPreviousSkipped", &ATutorialStep::SkipOnlyIfPreviousSkipped_);
    type.Field("SkipStepIfAnyTrue", &ATutorialStep::SkipStepIfAnyTrue_);
}

// One true condition is enough. Without conditions the result is false, so such a step is always
// played. Nothing is stored: each call evaluates again, and the answer can change while the
// tutorial runs.
bool ATutorialStep::CheckAlreadyCompleted() const {
    return std::ranges::any_of(SkipStepIfAnyTrue_,
                               [](const Ref<ICondition>& condition) { return condition->Evaluate(); });
}

// ClickButtonWithExpiration belongs both here and in IsWaitUntilStep, since it has a target to
// click and a condition that can end it first.
bool ATutorialStep::IsButtonClickStep() const {
    return StepType_ == TutorialStepType::ClickButton || StepType_ == TutorialStepType::ClickButtonWithExpiration;
}

bool ATutorialStep::IsWaitUntilStep() const {
    return StepType_ == TutorialStepType::WaitUntil || StepType_ == TutorialStepType::ClickButtonWithExpiration;
}

bool ATutorialStep::ShowCornerPadding() const {
    return IsButtonClickStep() && TargetHighlightType_ == Qorv::TargetHighlightType::RectangularCorners;
}

// Built from back to front, each part being put before the ones already there. A step named Shop
// with the bubble Hi and a tap becomes: Shop "Hi" (Tap to continue). Without name and bubble the
// task stands alone, with no brackets.
std::string ATutorialStep::GetStepSummary() const {
    const bool hasName = !Strings::IsBlank(StepName_);
    std::string summary = GetTaskSummary();
    // The space in front is for the name or bubble text that will come before it.
    if (!summary.empty() && (hasName || ShowBubble_)) summary = " (" + summary + ")";
    if (ShowBubble_) {
        // A missing text and one that turns out empty are treated alike, so the summary still
        // shows that a bubble is switched on.
        const std::string text = BubbleTextLocalized_ ? BubbleTextLocalized_->ToString() : "";
        summary.insert(0, text.empty() ? "<empty bubble>" : "\"" + text + "\"");
        if (hasName) summary.insert(0, " ");
    }
    if (hasName) summary.insert(0, StepName_);
    // Reached with nothing when there is no name, no bubble and no text for the task, as with a
    // bare step of type None.
    return summary.empty() ? "Empty step" : summary;
}

std::string ATutorialStep::GetTaskSummary() const {
    switch (StepType_) {
    case TutorialStepType::TapToContinue: return "Tap to continue";
    case TutorialStepType::ClickButton: return "Click on " + NameOf(ClickTarget_);
    case TutorialStepType::Drag: return "Drag from " + NameOf(DragFrom_) + " to " + NameOf(DragTo_);
    case TutorialStepType::WaitUntil: return WaitUntil_ ? WaitUntil_->ToString() : "Wait until NULL";
    // Two decimals, so 1.5 gives: Wait for 1.50s.
    case TutorialStepType::WaitForSeconds: return Format("Wait for {0:0.00}s", SecondsToWait_);
    // The empty text tells GetStepSummary to leave out the brackets.
    default: return "";
    }
}

std::string ATutorialStep::SpotlightTargetsLabel() const {
    return IsSpotlightTargetsRequired() ? "Spotlight Targets" : "Additional Spotlight Targets";
}

bool ATutorialStep::IsSpotlightTargetsEmpty() const {
    // The test for an empty list has to come first, because front needs at least one entry.
    return AdditionalSpotlightTargets_.empty() || !AdditionalSpotlightTargets_.front();
}

// True means that there is nothing to report. The checks exclude one another, so at most one
// message comes back, and a superfluous target is reported before a missing one.
bool ATutorialStep::ValidateAdditionalSpotlightTargets(const SceneReferences& targets, std::string& message,
                                                       MessageType& messageType) const {
    const auto isListed = [&](const auto& reference) { return std::ranges::count(targets, reference) > 0; };
    // The caller's string may still hold the text of an earlier check, and below an empty message
    // stands for success.
    message.clear();
    // The controller adds the click target itself when it sets the focus, so a listed one would be
    // handed to the spotlight twice. The same goes for both ends of a drag.
    if (IsButtonClickStep() && isListed(ClickTarget_))
        message = "Click Target becomes a Spotlight Target automatically, adding it manually is unnecessary.";
    else if (IsDragStep() && (isListed(DragFrom_) || isListed(DragTo_)))
        message = "Drag From and Drag To become Spotlight Targets automatically, adding them manually is unnecessary.";
    else if (IsSpotlightTargetsRequired() && IsSpotlightTargetsEmpty())
        message = "At least one spotlight target is required for this step type.";
    // The severity follows from the message alone, and is never more than a warning.
    messageType = message.empty() ? MessageType::None : MessageType::Warning;
    return message.empty();
}

} // namespace Qorv
