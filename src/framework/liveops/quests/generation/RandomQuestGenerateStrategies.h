#pragma once
// The strategies that draw by chance. The amount of a context that they support holds over their own, even if it is 0.
// Both log an error when they run short of definitions.

#include "framework/liveops/quests/generation/QuestGenerateStrategies.h"

namespace Qorv {

// A definition comes again only after all others have come.
class RandomQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    static void Describe(TypeBuilder<RandomQuestGenerateStrategy>& type);

    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override;
    bool SupportsContext(const Context& context) const override;

private:
    int GenerateAmount_ = 1;
};

// It never draws a definition twice, nor one that a current quest has.
class UniqueRandomQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    static void Describe(TypeBuilder<UniqueRandomQuestGenerateStrategy>& type);

    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override;
    bool SupportsContext(const Context& context) const override;

private:
    int GenerateAmount_ = 1;
    bool IncludeArchivedQuests_ = false; // The definitions of archived quests are ruled out too.
};

} // namespace Qorv
