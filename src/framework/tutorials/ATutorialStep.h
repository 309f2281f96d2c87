#pragma once
// One step of a guided tutorial: what the overlay shows, and what it waits for. A game derives its kind of step, and
// says which picture its bubbles show. The step list's file holds the steps.

#include "framework/data/logic/ICondition.h"
#include "framework/data/values/MessageType.h"
#include "framework/data/values/SmallValues.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

class ATutorialSceneObjectReference;
class ATutorialWaitUntil;
class OrmunLocalizedString;
class VisualPresetDefinedBundle;

// What ends a step. None ends by itself at once, and the last one by a click or by its wait-until.
enum class TutorialStepType {
    TapToContinue,
    ClickButton,
    Drag,
    WaitUntil,
    WaitForSeconds,
    None,
    ClickButtonWithExpiration,
};
enum class TutorialOverlayType { None, DarkenBg, Spotlight };
enum class TutorialPointerClickEvent { Click, Up, Down };
enum class TargetHighlightType { RectangularCorners, None };

// Something that happens as a step begins or ends, or as it is skipped.
class ATutorialAction : public Object {
public:
    static void Describe(TypeBuilder<ATutorialAction>& type) {}

    virtual void Execute() = 0;
};

class ATutorialStep : public Object {
public:
    using Actions = std::vector<Ref<ATutorialAction>>;
    using SceneReferences = std::vector<Ref<ATutorialSceneObjectReference>>;

    static void Describe(TypeBuilder<ATutorialStep>& type);

    const std::string& StepName() const { return StepName_; }
    bool ShowBubble() const { return ShowBubble_; }
    float BubbleShowDelay() const { return BubbleShowDelay_; }
    const Ref<OrmunLocalizedString>& BubbleMessage() const { return BubbleTextLocalized_; }
    const Ref<VisualPresetDefinedBundle>& VisualPreset() const { return VisualPreset_; }
    virtual bool TryToGetBubbleSprite(Ref<Sprite>& sprite) const = 0;

    TutorialStepType StepType() const { return StepType_; }
    float TapToContinueDelay() const { return TapToContinueDelay_; }
    const Ref<ATutorialWaitUntil>& WaitUntil() const { return WaitUntil_; }
    float SecondsToWait() const { return SecondsToWait_; }
    // Whether the player can touch nothing but what the step asks for.
    bool BlockRaycasts() const { return BlockRaycasts_; }
    const Ref<ATutorialSceneObjectReference>& DragFrom() const { return DragFrom_; }
    const Ref<ATutorialSceneObjectReference>& DragTo() const { return DragTo_; }
    const Ref<ATutorialSceneObjectReference>& ClickTarget() const { return ClickTarget_; }
    TutorialPointerClickEvent ClickTargetEvent() const { return ClickTargetEvent_; }
    // For the game's own controller.
    bool SuppressButtonEvents() const { return SuppressButtonEvents_; }

    TutorialOverlayType OverlayType() const { return OverlayType_; }
    float SpotlightMaxCornerRadius() const { return SpotlightMaxCornerRadius_; }
    const URectOffset& SpotlightPadding() const { return SpotlightPadding_; }
    const SceneReferences& AdditionalSpotlightTargets() const { return AdditionalSpotlightTargets_; }
    float SpotlightFeather() const { return OverrideSpotlightFeather_ ? OverridenSpotlightFeather_ : 2; }
    Qorv::TargetHighlightType TargetHighlightType() const { return TargetHighlightType_; }
    const URectOffset& CornersPadding() const { return CornersPadding_; }
    bool HighlightCorners() const { return HighlightCorners_; }

    const Actions& ExecuteOnEnter() const { return ExecuteOnEnter_; }
    const Actions& ExecuteOnExit() const { return ExecuteOnExit_; }
    const Actions& ExecuteOnManualSkip() const { return ExecuteOnManualSkip_; }
    bool SkipOnlyIfPreviousSkipped() const { return SkipOnlyIfPreviousSkipped_; }
    const std::vector<Ref<ICondition>>& SkipStepIfAnyTrue() const { return SkipStepIfAnyTrue_; }
    bool CheckAlreadyCompleted() const;

    bool HasSpotlight() const { return OverlayType_ == TutorialOverlayType::Spotlight; }
    bool DarkenBackground() const { return OverlayType_ == TutorialOverlayType::DarkenBg; }
    bool IsButtonClickStep() const;
    bool IsDragStep() const { return StepType_ == TutorialStepType::Drag; }
    bool IsTapToContinueStep() const { return StepType_ == TutorialStepType::TapToContinue; }
    bool IsWaitUntilStep() const;
    bool IsWaitForSecondsStep() const { return StepType_ == TutorialStepType::WaitForSeconds; }
    bool ShowCornerPadding() const;

    // A line on the step as a whole, and on what it waits for, which is empty for the kinds that say nothing.
    std::string GetStepSummary() const;
    std::string GetTaskSummary() const;

    // The rest is for tools in which steps are written.
    static constexpr Color BubbleGroupColor{1, 235 / 255.0f, 4 / 255.0f};
    static constexpr Color TaskGroupColor{0, 1, 1};
    static constexpr Color OnEnterGroupColor{0, 1, 0};
    static constexpr Color OnExitGroupColor{1, 0.45f, 0};
    static constexpr Color SkipGroupColor{0, 0.58f, 1};

    std::string OnEnterTitle() const { return Format("OnEnter ({0})", ExecuteOnEnter_.size()); }
    std::string OnExitTitle() const { return Format("OnExit ({0})", ExecuteOnExit_.size()); }
    std::string OnManualSkipTitle() const { return Format("OnManualSkip ({0})", ExecuteOnManualSkip_.size()); }
    std::string SpotlightTargetsLabel() const;
    bool IsSpotlightTargetsEmpty() const;
    // What is clicked or dragged is lit anyway.
    bool IsSpotlightTargetsRequired() const { return !IsButtonClickStep() && !IsDragStep(); }
    // False, with a message, if targets are missing or superfluous.
    bool ValidateAdditionalSpotlightTargets(const SceneReferences& targets, std::string& message,
                                            MessageType& messageType) const;

protected:
    ATutorialStep() = default;

private:
    std::string StepName_;
    bool ShowBubble_ = true;
    float BubbleShowDelay_ = 0;
    Ref<OrmunLocalizedString> BubbleTextLocalized_;
    Ref<VisualPresetDefinedBundle> VisualPreset_;
    TutorialStepType StepType_ = TutorialStepType::TapToContinue;
    float TapToContinueDelay_ = 0.15f;
    Ref<ATutorialWaitUntil> WaitUntil_;
    float SecondsToWait_ = 0.3f;
    bool BlockRaycasts_ = true;
    TutorialOverlayType OverlayType_ = TutorialOverlayType::None;
    float SpotlightMaxCornerRadius_ = 0;
    URectOffset SpotlightPadding_;
    SceneReferences AdditionalSpotlightTargets_;
    bool OverrideSpotlightFeather_ = false;
    float OverridenSpotlightFeather_ = 0;
    Ref<ATutorialSceneObjectReference> DragFrom_, DragTo_, ClickTarget_;
    TutorialPointerClickEvent ClickTargetEvent_ = TutorialPointerClickEvent::Click;
    Qorv::TargetHighlightType TargetHighlightType_ = Qorv::TargetHighlightType::RectangularCorners;
    URectOffset CornersPadding_;
    bool HighlightCorners_ = true;
    bool SuppressButtonEvents_ = false;
    Actions ExecuteOnEnter_, ExecuteOnExit_, ExecuteOnManualSkip_;
    bool SkipOnlyIfPreviousSkipped_ = false;
    std::vector<Ref<ICondition>> SkipStepIfAnyTrue_;
};

} // namespace Qorv
