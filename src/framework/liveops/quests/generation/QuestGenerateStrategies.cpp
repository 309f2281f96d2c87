/*
 * Picks definitions and turns them into new quests. The shared helpers of the base drop
 * definitions that are null or unavailable and create one quest from each of the rest. The chain
 * strategy uses them to hand out one definition at a time, with the archive as its progress, while
 * the conditional one creates nothing itself and forwards the call to the strategy it chooses.
 */
#include "framework/liveops/quests/generation/QuestGenerateStrategies.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/generation/QuestGenerateContexts.h"

namespace Qorv {

REGISTER_TYPE(AQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_none", NoneQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_all", AllQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_specific", SpecificQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_chain", ChainQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_conditional", ConditionalQuestGenerateStrategy);

void AQuestGenerateStrategy::Describe(TypeBuilder<AQuestGenerateStrategy>& type) {
    type.Implements<IQuestGenerateStrategy>();
}

bool AQuestGenerateStrategy::IsAvailable(const Ref<AQuestDefinition>& definition) {
    return definition && definition->EvaluateAvailabilityCondition();
}

// A null instance is left out, which keeps the resulting list free of null entries.
void AQuestGenerateStrategy::AddInstance(AQuestDefinition& definition, QuestList& quests) {
    if (QuestRef quest = definition.CreateInstance()) quests.push_back(std::move(quest));
}

QuestList AQuestGenerateStrategy::OneOfEach(const QuestDefinitionList& definitions) {
    QuestList quests;
    for (const Ref<AQuestDefinition>& definition : definitions)
        if (IsAvailable(definition)) AddInstance(*definition, quests);
    return quests;
}

void SpecificQuestGenerateStrategy::Describe(TypeBuilder<SpecificQuestGenerateStrategy>& type) {
    type.Base<AQuestGenerateStrategy>();
    type.Field("Quests", &SpecificQuestGenerateStrategy::Quests_);
}

QuestList ChainQuestGenerateStrategy::GenerateQuests(const QuestDefinitionList& definitions,
                                                     const Context& context) const {
    const auto known = context.As<UniqueQuestAmountGenerateStrategyContext>();
    // Any current quest holds the chain back, even a completed one, until it has left the current
    // list.
    if (!known || !known->ActiveQuests().empty()) return {};
    // The number of archived quests is the index of the next definition: with 3 definitions and 1
    // archived quest it is definitions[1], and with 3 archived the chain is over. Reordering the
    // definitions therefore changes what comes next. If the definition at that index is
    // unavailable the result is empty, so the chain waits there and doesn't skip ahead.
    const std::size_t position = known->ArchivedQuests().size();
    return position < definitions.size() ? OneOfEach({definitions[position]}) : QuestList();
}

bool ChainQuestGenerateStrategy::SupportsContext(const Context& context) const {
    return context.Is<UniqueQuestAmountGenerateStrategyContext>();
}

void ConditionalQuestGenerateStrategy::Entry::Describe(TypeBuilder<Entry>& type) {
    type.Field("Condition", &Entry::Condition).Saved("cnd").AlwaysTyped();
    type.Field("Strategy", &Entry::Strategy).Saved("strategy").AlwaysTyped();
}

void ConditionalQuestGenerateStrategy::Describe(TypeBuilder<ConditionalQuestGenerateStrategy>& type) {
    using Self = ConditionalQuestGenerateStrategy;
    type.Base<AQuestGenerateStrategy>();
    type.Field("Strategies", &Self::Strategies_).Saved("strategies").Replace();
    type.Field("DefaultStrategy", &Self::DefaultStrategy_).Saved("default").AlwaysTyped();
}

// The context is passed on unchanged, so it has to suit whichever strategy is chosen.
QuestList ConditionalQuestGenerateStrategy::GenerateQuests(const QuestDefinitionList& definitions,
                                                           const Context& context) const {
    const Ref<IQuestGenerateStrategy>& strategy = ChooseStrategy();
    return strategy ? strategy->GenerateQuests(definitions, context) : QuestList();
}

// The first entry whose condition holds wins, so the order of entries matters. If that entry has
// no strategy, the null is returned and no quests are drawn; the default is used only when no
// condition holds. The loop must go by reference, since the result refers to a member of the
// entry.
const Ref<IQuestGenerateStrategy>& ConditionalQuestGenerateStrategy::ChooseStrategy() const {
    for (const Entry& entry : Strategies_)
        if (ConditionExtensions::TryEvaluate(entry.Condition)) return entry.Strategy;
    return DefaultStrategy_;
}

} // namespace Qorv
