#pragma once
// The lists of all quest definitions and all quest categories, by which saves and remote data name them.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/TimedQuestCategories.h"

namespace Qorv {

class QuestDefinitionsTranslator
    : public ADefinitionsTranslator<AQuestDefinition, InvalidatedQuestDefinition, QuestDefinitionsTranslator> {};

class QuestCategoryDefinitionsTranslator
    : public ADefinitionsTranslator<AQuestCategoryDefinition, PeriodicTimedQuestCategoryDefinition,
                                    QuestCategoryDefinitionsTranslator> {};

} // namespace Qorv
