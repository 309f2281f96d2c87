// The debug command that saves playing a quest through.

#include "engine/app/DebugCommands.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "game/progression/quests/IBaseQuestInstance.h"

namespace Entities {
namespace {

void FinishNextQuest(const std::string& category) {
    // The list is copied, so the iterator below stays valid even if completing a quest changes the
    // category's own list.
    const QuestList quests =
        Assets::Load<AQuestCategoryDefinition>("quests/categories/" + category)->GetCurrentQuests();
    // Takes the first one in list order; if all are completed, the command does nothing.
    const auto next = std::ranges::find_if(quests, [](const QuestRef& quest) { return !quest->IsCompleted(); });
    if (next != quests.end()) next->As<IBaseQuestInstance>()->SetQuestComplete();
}

} // namespace

DEBUG_COMMAND("finish-quest:CATEGORY", "finish the next quest of a category, such as daily", FinishNextQuest);

} // namespace Entities
