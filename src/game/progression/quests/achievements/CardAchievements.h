/*
 * Declares a counter that knows which cards it has seen, and two achievements built on it, for
 * artefacts and for skills. ACardAchievementInstance holds what they share: TryCount decides
 * whether a card is new, and OnCardAcquired reports progress if it is. Each definition points to
 * an inventory, which it hands to the instance it creates.
 */
#pragma once
// The achievements that count the different artefacts or skills which the player has found, those of earlier days too.
// Further copies of a card count nothing.

#include "framework/inventory/cards/CardEvents.h"
#include "game/progression/quests/achievements/AIntAchievement.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Qorv {
class EquippedCardsInventorySaveVariable;
class IItemInstance;
class PassiveCardsInventorySaveVariable;
} // namespace Qorv

namespace Entities {

class InventorySaveData : public AAchievementIntSaveData {
public:
    static void Describe(TypeBuilder<InventorySaveData>& type);

    // The IDs of the definitions that were counted.
    std::vector<std::string>& Cards() { return cards_; }

private:
    // In the order of counting, and without duplicates, since TryCount looks an ID up before it
    // adds it.
    std::vector<std::string> cards_;
};

class ACardAchievementInstance : public AIntAchievementQuestInstance<InventorySaveData> {
public:
    static void Describe(TypeBuilder<ACardAchievementInstance>& type);

protected:
    using AIntAchievementQuestInstance::AIntAchievementQuestInstance;

    // False if it was counted before, or has no definition any more.
    bool TryCount(const Ref<IItemInstance>& card);
    // For cards that arrive while the quest is running: a repeated copy reports no progress. The
    // constructors call TryCount instead, as there is nothing to report yet.
    void OnCardAcquired(const Ref<IItemInstance>& card) {
        if (TryCount(card)) OnQuestProgressed();
    }
};

class AcquireArtefactsAchievementDefinition : public AIntAchievementDefinition {
public:
    static void Describe(TypeBuilder<AcquireArtefactsAchievementDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // The player's owned cards, read when an instance is created; the running quest follows the
    // event instead.
    Ref<PassiveCardsInventorySaveVariable> PassiveCardsSaveData_;
};

// AEventQuestInstance takes the card counter as its second argument, so the listening is laid over
// TryCount and its list of IDs.
class AcquireArtefactsAchievementInstance
    : public AEventQuestInstance<PassiveCardAddedEvent, ACardAchievementInstance> {
public:
    static void Describe(TypeBuilder<AcquireArtefactsAchievementInstance>& type);

    AcquireArtefactsAchievementInstance() = default;
    // The inventory is read during construction and no reference to it is kept, so it need not
    // outlive the quest.
    AcquireArtefactsAchievementInstance(std::vector<int> values, PassiveCardsInventorySaveVariable& owned,
                                        const Ref<AQuestDefinition>& definition);

private:
    void OnEvent(const PassiveCardAddedEvent& event) override;
};

class AcquireSkillsAchievementDefinition : public AIntAchievementDefinition {
public:
    static void Describe(TypeBuilder<AcquireSkillsAchievementDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // Separate from the artefacts' inventory, so an owned artefact does not count as a skill.
    Ref<EquippedCardsInventorySaveVariable> EquippedCardsSaveData_;
};

class AcquireSkillsAchievementInstance
    : public AEventQuestInstance<EventEquippedCardAcquired, ACardAchievementInstance> {
public:
    static void Describe(TypeBuilder<AcquireSkillsAchievementInstance>& type);

    // Declared because the constructor below would otherwise leave the class without a default
    // one.
    AcquireSkillsAchievementInstance() = default;
    AcquireSkillsAchievementInstance(std::vector<int> values, EquippedCardsInventorySaveVariable& owned,
                                     const Ref<AQuestDefinition>& definition);

private:
    void OnEvent(const EventEquippedCardAcquired& event) override;
};

} // namespace Entities
