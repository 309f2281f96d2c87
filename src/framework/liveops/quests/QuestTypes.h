#pragma once
// The names by which the parts of the quest system refer to each other, and the way they pass signals on.

#include "engine/Engine.h"

namespace Qorv {

class AQuestCategoryDefinition;
class AQuestDefinition;
template <class...> class AQuestInstance;

using QuestRef = Ref<AQuestInstance<>>;
using QuestList = std::vector<QuestRef>;
using QuestDefinitionList = std::vector<Ref<AQuestDefinition>>;
// A missing filter accepts every quest.
using QuestFilter = std::function<bool(const AQuestInstance<>&)>;

using QuestSignal = Signal<QuestRef, Ref<AQuestCategoryDefinition>>;
// The old quest comes first.
using QuestReplacementSignal = Signal<QuestRef, QuestRef, Ref<AQuestCategoryDefinition>>;

// A listener that raises another signal with the same arguments. All that are made for one signal are equal.
template <class... Arguments> Action<Arguments...> RelayTo(Signal<Arguments...>& signal) {
    return Bind<&Signal<Arguments...>::Dispatch>(&signal);
}

} // namespace Qorv
