/*
 * Turns the state of a category into yes or no answers. The count conditions share one path: the
 * base checks that a category is set, asks the subclass for its number through CountOf and leaves
 * the comparison to AComparingCondition. The amount limit counts quests itself and compares up to
 * two totals, each by its own rule.
 */
#include "framework/liveops/quests/generation/QuestConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

namespace Qorv {

REGISTER_TYPE(AQuestCategoryCountCondition);
REGISTER_TYPE(CategoryResetsCountCondition);
REGISTER_TYPE(CurrentQuestsCondition);
REGISTER_TYPE(QuestAmountLimitCondition);

void AQuestCategoryCountCondition::Describe(TypeBuilder<AQuestCategoryCountCondition>& type) {
    type.Base<AComparingCondition<int>>();
    type.Field("Count", &AQuestCategoryCountCondition::Count_).Saved();
    type.Field("Category", &AQuestCategoryCountCondition::Category_).Saved();
}

// Without a category, value stays as the caller left it, so it may be used only when the result is
// true.
bool AQuestCategoryCountCondition::TryGetValue(int& value) const {
    if (Category_) value = CountOf(*Category_);
    return bool(Category_);
}

int CategoryResetsCountCondition::CountOf(const AQuestCategoryDefinition& category) const {
    return category.ResetsCount();
}

int CurrentQuestsCondition::CountOf(const AQuestCategoryDefinition& category) const {
    return static_cast<int>(category.GetCurrentQuests().size());
}

void QuestAmountLimitCondition::Describe(TypeBuilder<QuestAmountLimitCondition>& type) {
    using Self = QuestAmountLimitCondition;
    type.Base<ABoolCondition>();
    type.Field("LimitActiveCount", &Self::LimitActiveCount_);
    type.Field("ActiveCount", &Self::ActiveCount_);
    type.Field("ActiveActivationRule", &Self::ActiveActivationRule_);
    type.Field("LimitTotalCount", &Self::LimitTotalCount_);
    type.Field("TotalCount", &Self::TotalCount_);
    type.Field("CountArchived", &Self::CountArchived_);
    type.Field("TotalActivationRule", &Self::TotalActivationRule_);
    type.Field("Category", &Self::Category_);
}

// The category is tested first because both helpers dereference it unchecked. A limit that is off
// counts as met, so with both off the answer is true for any category that is set.
bool QuestAmountLimitCondition::GetValue() const {
    return Category_ && (!LimitActiveCount_ || MeetsActiveLimit()) && (!LimitTotalCount_ || MeetsTotalLimit());
}

bool QuestAmountLimitCondition::MeetsActiveLimit() const {
    const auto isActive = [](const QuestRef& quest) { return !quest->IsCompleted(); };
    const int active = static_cast<int>(std::ranges::count_if(Category_->GetCurrentQuests(), isActive));
    return ComparisonActivationRuleExtension::CompareValues(ActiveActivationRule_, active, ActiveCount_);
}

// Completed quests that are still current count here, unlike in the active limit. With 3 current
// and 5 archived quests the total is 8 if CountArchived is set, otherwise 3.
bool QuestAmountLimitCondition::MeetsTotalLimit() const {
    const std::size_t archived = CountArchived_ ? Category_->GetArchivedQuests().size() : 0;
    const int total = static_cast<int>(Category_->GetCurrentQuests().size() + archived);
    return ComparisonActivationRuleExtension::CompareValues(TotalActivationRule_, total, TotalCount_);
}

} // namespace Qorv
