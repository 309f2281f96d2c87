/*
 * Answers for a group by asking its categories anew on each call, and passes their signals on
 * through the group's own. No answer is cached, so none can go stale. The relays exist only
 * between the start and the end of play mode, and outside it the group's signals don't follow its
 * members.
 */
#include "framework/liveops/quests/groups/QuestCategoryGroup.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

#include <ranges>

namespace Qorv {
namespace {

// The view is lazy and refers to the vector it was given, so it must not outlive that vector.
auto Present(const std::vector<Ref<AQuestCategoryDefinition>>& categories) {
    return std::views::filter(categories, [](const Ref<AQuestCategoryDefinition>& category) { return bool(category); });
}

} // namespace

REGISTER_TYPE(QuestCategoryGroup);

void QuestCategoryGroup::Describe(TypeBuilder<QuestCategoryGroup>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Categories", &QuestCategoryGroup::Categories_);
}

bool QuestCategoryGroup::HasAnyClaimableRewards() const {
    return std::ranges::any_of(Present(Categories_), &AQuestCategoryDefinition::HasAnyClaimableRewards);
}

bool QuestCategoryGroup::HasAnyUncompletedQuests() const {
    return std::ranges::any_of(Present(Categories_), &AQuestCategoryDefinition::HasAnyUncompletedQuests);
}

bool QuestCategoryGroup::HasAnyNewQuests() const {
    return std::ranges::any_of(Present(Categories_), &AQuestCategoryDefinition::HasAnyNewQuests);
}

// With no categories, or only empty entries, this is true, whereas the three questions above are
// then false.
bool QuestCategoryGroup::IsCompletedAndClaimed() const {
    return std::ranges::all_of(Present(Categories_), &AQuestCategoryDefinition::IsCompletedAndClaimed);
}

void QuestCategoryGroup::ResetQuests() {
    std::ranges::for_each(Present(Categories_), &AQuestCategoryDefinition::ResetQuests);
}

void QuestCategoryGroup::PlayModeStarted() {
    for (const Ref<AQuestCategoryDefinition>& category : Present(Categories_)) {
        category->QuestCompletedSignal().AddListener(RelayTo(questCompleted_));
        category->QuestRewardClaimedSignal().AddListener(RelayTo(questRewardClaimed_));
        // State changes go through the end-of-frame listeners, unlike the two quest signals above,
        // which use the ordinary ones.
        category->StateUpdatedSignal().AddEOFListener(RelayTo(stateUpdated_));
    }
}

// Mirrors PlayModeStarted signal by signal and has to change along with it. A relay is made anew
// here and must equal the one that was added, and Categories_ must still hold the same categories,
// or a relay would stay behind.
void QuestCategoryGroup::PlayModeEnded() {
    for (const Ref<AQuestCategoryDefinition>& category : Present(Categories_)) {
        category->QuestCompletedSignal().RemoveListener(RelayTo(questCompleted_));
        category->QuestRewardClaimedSignal().RemoveListener(RelayTo(questRewardClaimed_));
        category->StateUpdatedSignal().RemoveEOFListener(RelayTo(stateUpdated_));
    }
}

} // namespace Qorv
