/*
 * Gives the two concrete requirements their registered names and fields, while the shared template
 * does the work. Both keep what they watch in the inherited Source_, which appears under a
 * different field name in each. Without a source, the requirement isn't met.
 */
#include "framework/liveops/quests/groups/QuestRequirements.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("QuestCategoryCompleted", IsQuestCategoryCompletedAndClaimedRequirement);
REGISTER_TYPE_AS("QuestCategoryGroupCompleted", IsQuestCategoryGroupCompletedAndClaimedRequirement);

void IsQuestCategoryCompletedAndClaimedRequirement::Describe(
    TypeBuilder<IsQuestCategoryCompletedAndClaimedRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("Category", &IsQuestCategoryCompletedAndClaimedRequirement::Source_);
}

void IsQuestCategoryGroupCompletedAndClaimedRequirement::Describe(
    TypeBuilder<IsQuestCategoryGroupCompletedAndClaimedRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("CategoryGroup", &IsQuestCategoryGroupCompletedAndClaimedRequirement::Source_);
}

} // namespace Qorv
