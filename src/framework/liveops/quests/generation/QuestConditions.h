#pragma once
// Conditions on how far a category has come, for definitions and conditional strategies.

#include "framework/data/logic/ACondition.h"
#include "framework/liveops/quests/QuestTypes.h"

namespace Qorv {

// Compares a number of the category with Count. Without a category it is false.
class AQuestCategoryCountCondition : public AComparingCondition<int> {
public:
    static void Describe(TypeBuilder<AQuestCategoryCountCondition>& type);

protected:
    virtual int CountOf(const AQuestCategoryDefinition& category) const = 0;

private:
    int ActivationValue() const final { return Count_; }
    bool TryGetValue(int& value) const final;

    int Count_ = 0;
    Ref<AQuestCategoryDefinition> Category_;
};

// A reset is counted after its draw, so the first draw sees 0.
class CategoryResetsCountCondition : public AQuestCategoryCountCondition {
protected:
    int CountOf(const AQuestCategoryDefinition& category) const override;
};

class CurrentQuestsCondition : public AQuestCategoryCountCondition {
protected:
    int CountOf(const AQuestCategoryDefinition& category) const override;
};

// Two limits, each of which can be off: on the quests that are unfinished, and on all.
class QuestAmountLimitCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<QuestAmountLimitCondition>& type);

protected:
    bool GetValue() const override;

private:
    bool MeetsActiveLimit() const;
    bool MeetsTotalLimit() const;

    bool LimitActiveCount_ = false;
    int ActiveCount_ = 0;
    ComparisonActivationRule ActiveActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
    bool LimitTotalCount_ = false;
    int TotalCount_ = 0;
    bool CountArchived_ = false;
    ComparisonActivationRule TotalActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
    Ref<AQuestCategoryDefinition> Category_;
};

} // namespace Qorv
