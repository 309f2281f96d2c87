/*
 * Registers the contexts under their saved names and fills the unique one with the quests that a
 * category holds at the moment of Initialize.
 */
#include "framework/liveops/quests/generation/QuestGenerateContexts.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

namespace Qorv {

REGISTER_TYPE_AS("qCtx_amt", QuestAmountGenerateStrategyContext);
REGISTER_TYPE_AS("qCtx_unique", UniqueQuestAmountGenerateStrategyContext);

void QuestAmountGenerateStrategyContext::Describe(TypeBuilder<QuestAmountGenerateStrategyContext>& type) {
    type.Implements<IQuestGenerateStrategyContext, IQuestAmountGenerateStrategyContext>();
    type.Field("Amount", &QuestAmountGenerateStrategyContext::Amount_).Saved("amt");
}

// Both lists are assigned, not appended to, so a context that is initialized again keeps nothing
// from an earlier draw.
void UniqueQuestAmountGenerateStrategyContext::Initialize(const AQuestCategoryDefinition& category) {
    activeQuests_ = category.GetCurrentQuests();
    archivedQuests_ = category.GetArchivedQuests();
}

} // namespace Qorv
