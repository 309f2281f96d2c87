/*
 * Fills two kinds of quest row beyond what their base class does. One writes a progress text from
 * the quests its category holds. The other ties a button to a routine that comes from the quest's
 * definition, and looks the quest up when the button is tapped. Both extra parts are optional.
 */
#include "game/progression/quests/view/QuestDisplayControllers.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "game/common/views/ViewExtensions.h"
#include "game/progression/quests/QuestDefinitions.h"

namespace Entities {

REGISTER_TYPE(BaseQuestDisplayController);
REGISTER_TYPE(NavigatableQuestDisplayController);

void BaseQuestDisplayController::Describe(TypeBuilder<BaseQuestDisplayController>& type) {
    type.Base<ABaseQuestDisplayController>();
    type.Field("ParamsManager", &BaseQuestDisplayController::ParamsManager_);
}

void BaseQuestDisplayController::Initialize(AQuestCategoryDefinition& category, const QuestRef& quest,
                                            int displayOffset, bool enableSwapButton) {
    ABaseQuestDisplayController::Initialize(category, quest, displayOffset, enableSwapButton);
    if (!ParamsManager_) return;
    // Archived quests count too, so the number doesn't drop when a quest moves from the current
    // ones to the archive: 1 current and 2 archived give "3 / 5".
    const size_t count = category.GetCurrentQuests().size() + category.GetArchivedQuests().size();
    ParamsManager_->SetParameterValue("PROGRESS", Format("{0} / 5", count));
}

void NavigatableQuestDisplayController::Describe(TypeBuilder<NavigatableQuestDisplayController>& type) {
    type.Base<ABaseQuestDisplayController>();
    type.Field("NavigateButton", &NavigatableQuestDisplayController::NavigateButton_);
}

void NavigatableQuestDisplayController::Initialize(const QuestRef& quest) {
    ABaseQuestDisplayController::Initialize(quest);
    // AddUnique keeps a row that is initialized again from starting the navigation twice for one
    // tap.
    if (NavigateButton_)
        NavigateButton_->OnClick().AddUnique(Bind<&NavigatableQuestDisplayController::StartNavigation>(this));
}

// Does nothing for a row without a quest, or if the quest's definition is of a kind that has no
// navigation.
void NavigatableQuestDisplayController::StartNavigation() {
    if (!GameQuest()) return;
    const auto definition = QuestInstance()->Definition().As<ANavigatableQuestDefinition>();
    // The service runs it, since this row goes with its window or its screen on the way.
    const auto views = AGame::Service<ViewExtensions>();
    if (definition && views) views->StartRoutine(definition->Navigate());
}

} // namespace Entities
