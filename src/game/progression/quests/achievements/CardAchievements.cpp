/*
 * Counts different cards by remembering the IDs of their definitions in the save. A new instance
 * first runs through the cards that the player owns, then takes each newly acquired one from its
 * event; both ways go through TryCount, so a card owned at creation is not counted again when
 * another copy comes. The two kinds differ in the inventory they read and the event they hear.
 */
#include "game/progression/quests/achievements/CardAchievements.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/cards/equipped/EquippedCardsSaveData.h"
#include "framework/inventory/cards/passive/PassiveCardsSaveData.h"

namespace Entities {

REGISTER_TYPE(InventorySaveData);
REGISTER_TYPE(ACardAchievementInstance);
REGISTER_TYPE(AcquireArtefactsAchievementDefinition);
REGISTER_TYPE(AcquireArtefactsAchievementInstance);
REGISTER_TYPE(AcquireSkillsAchievementDefinition);
REGISTER_TYPE(AcquireSkillsAchievementInstance);

void InventorySaveData::Describe(TypeBuilder<InventorySaveData>& type) {
    type.Base<AAchievementIntSaveData>();
    // Has to be saved along with the count: without the IDs, a further copy of a card would count
    // again after a restart.
    type.Saved("Crds", &InventorySaveData::cards_);
}

void ACardAchievementInstance::Describe(TypeBuilder<ACardAchievementInstance>& type) {
    // Inside the class, the bare name means the counter with InventorySaveData, not the one with
    // the default save data.
    type.Base<AIntAchievementQuestInstance>();
}

bool ACardAchievementInstance::TryCount(const Ref<IItemInstance>& card) {
    // Comes first, since the ID below is read through the card's definition.
    if (!card || !card->IsValid()) return false;
    const std::string id = card->BaseDefinition()->UniqueID();
    auto& counted = SaveData().Cards();
    // Compares definitions and not instances, so a second flint is refused even if it is another
    // object.
    if (std::ranges::count(counted, id) > 0) return false;
    counted.push_back(id);
    // Raises the count by one instead of taking the list's size, which can be lower once
    // SetQuestComplete has lifted the count. No progress is reported here, so the constructors can
    // call this too.
    SaveData().CurrentValue(Count() + 1);
    return true;
}

void AcquireArtefactsAchievementDefinition::Describe(TypeBuilder<AcquireArtefactsAchievementDefinition>& type) {
    type.Base<AIntAchievementDefinition>();
    // Marked as required, since CreateInstance dereferences it.
    type.Field("PassiveCardsSaveData", &AcquireArtefactsAchievementDefinition::PassiveCardsSaveData_).Required();
}

QuestRef AcquireArtefactsAchievementDefinition::CreateInstance() {
    return New<AcquireArtefactsAchievementInstance>(Values(), *PassiveCardsSaveData_, this);
}

AcquireArtefactsAchievementInstance::AcquireArtefactsAchievementInstance(std::vector<int> values,
                                                                         PassiveCardsInventorySaveVariable& owned,
                                                                         const Ref<AQuestDefinition>& definition)
    : AEventQuestInstance(std::move(values), definition) {
    // The base is built by now, so the save data can be filled: with flint and crown owned, the
    // count starts at 2.
    for (const auto& card : owned.GetValue()->GetAllItems())
        TryCount(card);
}

void AcquireArtefactsAchievementInstance::Describe(TypeBuilder<AcquireArtefactsAchievementInstance>& type) {
    type.Base<ACardAchievementInstance>();
    // Here the stored name does end in Instance, unlike those of the battle achievements, and has
    // to stay so for existing saves.
    type.StoredName("AcquireArtefactsAchievementInstance");
}

void AcquireArtefactsAchievementInstance::OnEvent(const PassiveCardAddedEvent& event) {
    OnCardAcquired(event.PassiveCard);
}

void AcquireSkillsAchievementDefinition::Describe(TypeBuilder<AcquireSkillsAchievementDefinition>& type) {
    type.Base<AIntAchievementDefinition>();
    type.Field("EquippedCardsSaveData", &AcquireSkillsAchievementDefinition::EquippedCardsSaveData_).Required();
}

QuestRef AcquireSkillsAchievementDefinition::CreateInstance() {
    return New<AcquireSkillsAchievementInstance>(Values(), *EquippedCardsSaveData_, this);
}

AcquireSkillsAchievementInstance::AcquireSkillsAchievementInstance(std::vector<int> values,
                                                                   EquippedCardsInventorySaveVariable& owned,
                                                                   const Ref<AQuestDefinition>& definition)
    : AEventQuestInstance(std::move(values), definition) {
    // Several copies of a skill in the inventory still count as one, as TryCount refuses the ID
    // from the second on.
    for (const auto& card : owned.GetValue()->GetAllItems())
        TryCount(card);
}

void AcquireSkillsAchievementInstance::Describe(TypeBuilder<AcquireSkillsAchievementInstance>& type) {
    type.Base<ACardAchievementInstance>();
    type.StoredName("AcquireSkillsAchievementInstance");
}

void AcquireSkillsAchievementInstance::OnEvent(const EventEquippedCardAcquired& event) {
    OnCardAcquired(event.EquippedCard);
}

} // namespace Entities
