/*
 * Registers both translators, so that assets can name their types.
 */
#include "framework/liveops/quests/QuestTranslators.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(QuestDefinitionsTranslator);
REGISTER_TYPE(QuestCategoryDefinitionsTranslator);

} // namespace Qorv
