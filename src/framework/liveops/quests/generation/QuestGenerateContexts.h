/*
 * Carries the input of a draw from a category to a strategy. The plain context needs only its
 * amount and ignores Initialize, while the unique one has empty lists until Initialize reads them
 * from the category.
 */
#pragma once
// What the random strategies are told: how many quests to draw, and which the player has had.

#include "framework/liveops/quests/generation/IQuestGenerateStrategy.h"

namespace Qorv {

class QuestAmountGenerateStrategyContext : public Object, public virtual IQuestAmountGenerateStrategyContext {
public:
    static void Describe(TypeBuilder<QuestAmountGenerateStrategyContext>& type);

    explicit QuestAmountGenerateStrategyContext(int amount = 0) : Amount_(amount) {}

    int Amount() const override { return Amount_; }
    void Initialize(const AQuestCategoryDefinition& category) override {}

private:
    int Amount_;
};

// Being derived from the amount context, it also serves strategies that ask only for an amount.
class UniqueQuestAmountGenerateStrategyContext : public QuestAmountGenerateStrategyContext {
public:
    using QuestAmountGenerateStrategyContext::QuestAmountGenerateStrategyContext;

    // The reference points into the context, so the next Initialize changes what it shows.
    const QuestList& ActiveQuests() const { return activeQuests_; }
    const QuestList& ArchivedQuests() const { return archivedQuests_; }
    void Initialize(const AQuestCategoryDefinition& category) override;

private:
    QuestList activeQuests_;
    QuestList archivedQuests_;
};

} // namespace Qorv
