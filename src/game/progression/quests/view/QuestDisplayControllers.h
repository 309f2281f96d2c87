#pragma once
// The two rows for quests with a single reward.

#include "game/progression/quests/view/ABaseQuestDisplayController.h"

namespace Entities {

// It can also say how many of its category's five quests the player has had, in the gap PROGRESS of a text.
class BaseQuestDisplayController : public ABaseQuestDisplayController {
public:
    static void Describe(TypeBuilder<BaseQuestDisplayController>& type);

    using ABaseQuestDisplayController::Initialize;
    void Initialize(AQuestCategoryDefinition& category, const QuestRef& quest, int displayOffset,
                    bool enableSwapButton) override;

private:
    Ref<TextBinder> ParamsManager_;
};

// Its further button takes the player to where the quest is done.
class NavigatableQuestDisplayController : public ABaseQuestDisplayController {
public:
    static void Describe(TypeBuilder<NavigatableQuestDisplayController>& type);

    using ABaseQuestDisplayController::Initialize;
    void Initialize(const QuestRef& quest) override;

private:
    void StartNavigation();

    Ref<Button> NavigateButton_;
};

} // namespace Entities
