#pragma once
// The strategies that leave nothing to chance, and the base of all.

#include "framework/liveops/quests/generation/IQuestGenerateStrategy.h"

namespace Qorv {

class ICondition;

class AQuestGenerateStrategy : public Object, public virtual IQuestGenerateStrategy {
public:
    static void Describe(TypeBuilder<AQuestGenerateStrategy>& type);

    bool SupportsContext(const Context& context) const override { return false; }

protected:
    static bool IsAvailable(const Ref<AQuestDefinition>& definition);
    // A definition that creates no quest adds nothing.
    static void AddInstance(AQuestDefinition& definition, QuestList& quests);
    static QuestList OneOfEach(const QuestDefinitionList& definitions);
};

class NoneQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override {
        return {};
    }
    bool SupportsContext(const Context& context) const override { return true; }
};

// One quest of each definition, in their order.
class AllQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override {
        return OneOfEach(definitions);
    }
};

// The same with a list of its own, in place of the category's.
class SpecificQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    static void Describe(TypeBuilder<SpecificQuestGenerateStrategy>& type);

    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override {
        return OneOfEach(Quests_);
    }

private:
    QuestDefinitionList Quests_;
};

// One quest at a time, in the order of the definitions: the category's archive tells how far the player has come. It
// needs a UniqueQuestAmountGenerateStrategyContext, and waits while the next definition isn't available.
class ChainQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override;
    bool SupportsContext(const Context& context) const override;
};

// Leaves the choice to the first entry whose condition holds, or else to the default. A missing strategy gives nothing.
class ConditionalQuestGenerateStrategy : public AQuestGenerateStrategy {
public:
    struct Entry {
        static void Describe(TypeBuilder<Entry>& type);

        Ref<ICondition> Condition; // Without one, the entry always holds.
        Ref<IQuestGenerateStrategy> Strategy;
    };

    static void Describe(TypeBuilder<ConditionalQuestGenerateStrategy>& type);

    QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const override;

private:
    const Ref<IQuestGenerateStrategy>& ChooseStrategy() const;

    std::vector<Entry> Strategies_;
    Ref<IQuestGenerateStrategy> DefaultStrategy_;
};

} // namespace Qorv
