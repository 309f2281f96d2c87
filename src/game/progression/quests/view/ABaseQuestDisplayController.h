#pragma once
// The base of the game's quest rows. It adds the quest's picture and points, and the buttons that claim and swap it.
// With an animator, a button first plays its state, whose clip ends by calling OnClaimAnimationEnded or
// OnSwitchOutAnimationEnded.

#include "framework/liveops/quests/view/AQuestDisplayController.h"

namespace Engine {
class Animator;
class Button;
class Image;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class IBaseQuestInstance;

// A row without a quest is Expired, and one whose quest has been claimed is Completed.
enum class QuestDisplayState { Disabled, Normal, Expired, Claimable, Completed };

class ABaseQuestDisplayController : public AQuestDisplayController {
public:
    static void Describe(TypeBuilder<ABaseQuestDisplayController>& type);

    // The offset counts the empty rows before this one, if it is empty too.
    virtual void Initialize(AQuestCategoryDefinition& category, const QuestRef& quest, int displayOffset,
                            bool enableSwapButton);
    // A missing quest empties the row.
    void Initialize(const QuestRef& quest) override;
    void UpdateDisplay() override;

protected:
    ABaseQuestDisplayController() = default;

    // None while the row is empty, when QuestInstance still gives the quest that it had last.
    const Ref<IBaseQuestInstance>& GameQuest() const { return gameQuest_; }
    int DisplayOffset() const { return displayOffset_; }

    void OnDisable() override { pressedQuest_ = nullptr; }

private:
    void ShowCanSwap(bool canSwap);
    QuestDisplayState RowState() const;
    void ShowRowState(QuestDisplayState state);

    void OnClaimClicked();
    void OnClaimAnimationEnded();
    void OnSwapClicked();
    void OnSwitchOutAnimationEnded();
    void Animate(std::string_view state);

    Ref<Image> QuestGraphic_;
    Ref<AMultiStateBehaviour> MultiStatePreset_;
    Ref<Button> ClaimCompletedQuestButton_;
    Ref<Animator> Animator_;
    Ref<TextBlock> QuestPointsText_;
    Ref<Button> SwapQuestButton_;
    Ref<AToggleableBehaviour> CanSwapState_;

    Ref<AQuestCategoryDefinition> category_;
    Ref<IBaseQuestInstance> gameQuest_;
    int displayOffset_ = 0;
    // It is set while an animation runs, during which the row may be given another quest.
    QuestRef pressedQuest_;
};

} // namespace Entities
