/*
 * Builds quest lists by drawing from a bag in which every available definition weighs the same. A
 * draw takes the definition out of the bag, so one bag yields no entry twice. The first strategy
 * fills a new bag whenever the last one is used up, while the unique one empties a single bag and
 * rejects definitions that are already in use. Both return a shorter list when the definitions
 * don't suffice.
 */
#include "framework/liveops/quests/generation/RandomQuestGenerateStrategies.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "framework/liveops/quests/generation/QuestGenerateContexts.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/random/WeightedRandomBag.h"

namespace Qorv {
namespace {

using DefinitionBag = WeightedRandomBag<Ref<AQuestDefinition>>;

float EqualWeight(const Ref<AQuestDefinition>&) {
    return 1;
}

// Definitions are compared by UniqueID and not by reference, so two objects with the same ID count
// as one. A quest without a definition matches nothing.
bool HasQuestOf(const AQuestDefinition& definition, const QuestList& quests) {
    return std::ranges::any_of(quests, [&](const QuestRef& quest) {
        return quest->Definition() && quest->Definition()->UniqueID() == definition.UniqueID();
    });
}

} // namespace

REGISTER_TYPE_AS("qgen_random", RandomQuestGenerateStrategy);
REGISTER_TYPE_AS("qgen_random_unique", UniqueRandomQuestGenerateStrategy);

void RandomQuestGenerateStrategy::Describe(TypeBuilder<RandomQuestGenerateStrategy>& type) {
    type.Base<AQuestGenerateStrategy>();
    type.Field("GenerateAmount", &RandomQuestGenerateStrategy::GenerateAmount_).Saved("amt");
}

QuestList RandomQuestGenerateStrategy::GenerateQuests(const QuestDefinitionList& definitions,
                                                      const Context& context) const {
    // The size below is signed, so an amount of 0 or less gives an empty list without an error.
    const int amount =
        SupportsContext(context) ? context.As<IQuestAmountGenerateStrategyContext>()->Amount() : GenerateAmount_;
    QuestList quests;
    while (std::ssize(quests) < amount) {
        const std::size_t countBefore = quests.size();
        // Each round starts with a full bag. With an amount of 5 and 3 available definitions that
        // all create quests, the first bag gives 3 quests and the second gives 2.
        DefinitionBag bag(definitions, &EqualWeight, &IsAvailable);
        for (Ref<AQuestDefinition> drawn; std::ssize(quests) < amount && bag.TryGetRandomAndRemove(drawn);)
            AddInstance(*drawn, quests);
        // A whole bag that added nothing means that no definition is available or none creates a
        // quest. The next round would most likely end the same way, so without this break the loop
        // might never finish.
        if (quests.size() == countBefore) {
            Debug::LogError("Not enough quest definitions!");
            break;
        }
    }
    return quests;
}

bool RandomQuestGenerateStrategy::SupportsContext(const Context& context) const {
    return context.Is<IQuestAmountGenerateStrategyContext>();
}

void UniqueRandomQuestGenerateStrategy::Describe(TypeBuilder<UniqueRandomQuestGenerateStrategy>& type) {
    type.Base<AQuestGenerateStrategy>();
    type.Field("GenerateAmount", &UniqueRandomQuestGenerateStrategy::GenerateAmount_);
    type.Field("IncludeArchivedQuests", &UniqueRandomQuestGenerateStrategy::IncludeArchivedQuests_);
}

QuestList UniqueRandomQuestGenerateStrategy::GenerateQuests(const QuestDefinitionList& definitions,
                                                            const Context& context) const {
    auto known = context.As<UniqueQuestAmountGenerateStrategyContext>();
    if (!SupportsContext(context)) {
        Debug::LogErrorFormat("UniqueRandomQuestGenerateStrategy does not support context of type {0}",
                              context ? context.AsObject()->TypeName() : "null");
        // The loop below reads its amount and its quests from a context in any case, so one is
        // made from the strategy's own amount.
        known = New<UniqueQuestAmountGenerateStrategyContext>(GenerateAmount_);
    }

    QuestList quests;
    DefinitionBag bag(definitions, &EqualWeight, &IsAvailable);
    // A rejected definition doesn't go back into the bag, so the loop ends at the latest when the
    // bag is empty. With an amount of 3 and 4 available definitions, of which 2 have active
    // quests, it gives 2 quests, logs the error and returns those.
    while (std::ssize(quests) < known->Amount()) {
        const Ref<AQuestDefinition> drawn = bag.GetRandomAndRemove();
        if (!drawn) {
            Debug::LogError("Not enough unique quest definitions!");
            break;
        }
        // The quests made so far are checked as well, because the list may hold two definitions
        // with the same ID.
        const bool isTaken = HasQuestOf(*drawn, quests) || HasQuestOf(*drawn, known->ActiveQuests()) ||
                             (IncludeArchivedQuests_ && HasQuestOf(*drawn, known->ArchivedQuests()));
        if (!isTaken) AddInstance(*drawn, quests);
    }
    return quests;
}

bool UniqueRandomQuestGenerateStrategy::SupportsContext(const Context& context) const {
    return context.Is<UniqueQuestAmountGenerateStrategyContext>();
}

} // namespace Qorv
