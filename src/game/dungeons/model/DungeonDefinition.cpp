/*
 * Answers what a dungeon's levels contain and pay, and moves the player's progress through them.
 * The definition holds only the fixed data; unlocked and selected levels are read from and written
 * to the save node that DungeonManager hands out. A level index counts along the whole ladder, and
 * is turned into an age and a level within it only when asked for, while the multiplier and the
 * rewards use it as it is.
 */
#include "game/dungeons/model/DungeonDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/dungeons/model/DungeonAgeDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/dungeons/model/DungeonRewardGenerator.h"
#include "game/dungeons/model/DungeonsSaveData.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE(DungeonDefinition);
REGISTER_TYPE(DungeonDefinitionProvider);

void DungeonUnitStats::Describe(TypeBuilder<DungeonUnitStats>& type) {
    type.Field("Unit01Stats", &DungeonUnitStats::Unit01Stats_);
    type.Field("Unit02Stats", &DungeonUnitStats::Unit02Stats_);
    type.Field("Unit03Stats", &DungeonUnitStats::Unit03Stats_);
}

void DungeonDefinition::Describe(TypeBuilder<DungeonDefinition>& type) {
    type.Base<AUniqueDefinition>();
    type.Field("TitleSprite", &DungeonDefinition::TitleSprite_);
    type.Field("Title", &DungeonDefinition::Title_);
    type.Field("Desc", &DungeonDefinition::Desc_);
    type.Field("BattleSongName", &DungeonDefinition::BattleSongName_);
    type.Field("EntryOfferDefinition", &DungeonDefinition::EntryOfferDefinition_).Required();
    type.Field("ProgressRequirement", &DungeonDefinition::ProgressRequirement_).Required().Saved("UnlockReq");
    type.Field("Ages", &DungeonDefinition::Ages_);
    type.Field("Reward", &DungeonDefinition::Reward_).Required();
    type.Field("CanBeReplayed", &DungeonDefinition::CanBeReplayed_);
    type.Field("Production", &DungeonDefinition::Production_);
    type.Field("UnitCosts", &DungeonDefinition::UnitCosts_);
    type.Field("PlayerUnitStats", &DungeonDefinition::PlayerUnitStats_);
    type.Field("EnemyUnitStats", &DungeonDefinition::EnemyUnitStats_);
    type.Field("HpAndDamageMultiplierPerLevel", &DungeonDefinition::HpAndDamageMultiplierPerLevel_);
}

bool DungeonDefinition::Unlocked() const {
    return ProgressRequirement_->Evaluate();
}

// This asks only about the entry offer that is current now. Whether the dungeon is unlocked is a
// separate question.
bool DungeonDefinition::CanEnter() const {
    return EntryOfferDefinition_->GetCurrentOffer()->IsAvailable();
}

// The node is looked up on each call, so the accessors below follow the save tree when it is
// replaced.
Ref<DungeonSaveData> DungeonDefinition::Data() const {
    Ref<DungeonSaveData> data;
    AGame::Service<DungeonManager>()->TryGetDataForDungeon(*this, data);
    return data;
}

int DungeonDefinition::UnlockedLevelIndex() const {
    return Data()->UnlockedLevel();
}

void DungeonDefinition::UnlockedLevelIndex(int levelIndex) {
    Data()->SetProgress(levelIndex);
}

int DungeonDefinition::SelectedLevelIndex() const {
    return Data()->SelectedLevel();
}

void DungeonDefinition::SelectedLevelIndex(int levelIndex) {
    Data()->SetSelected(levelIndex);
}

// With level 4 both unlocked and selected, a win makes both 5. With 2 selected and 4 unlocked,
// nothing changes.
void DungeonDefinition::RecordWinOnSelectedLevel() {
    if (!IsHighestLevelSelected()) return;
    // Computed once, before the first write, because that write raises the unlocked level and a
    // second reading would come out one too high.
    const int next = UnlockedLevelIndex() + 1;
    UnlockedLevelIndex(next);
    SelectedLevelIndex(next);
}

// Walks through the ages, taking each one's length off the index until the rest fits. With ages of
// 3 and 2 levels, level 8 shrinks to 5, 3 and 0, and so lands on the first level of the age at
// index 3, which is the second age again. On failure the age is null and both indices are 0.
bool DungeonDefinition::TryGetDungeonAgeDefinition(int levelIndex, Ref<DungeonAgeDefinition>& age, int& ageIndex,
                                                   int& levelInAgeIndex) const {
    age = nullptr;
    ageIndex = levelInAgeIndex = 0;
    if (Ages_.empty() || levelIndex < 0) return false;

    for (std::size_t step = 0;; ++step) {
        const Ref<DungeonAgeDefinition>& candidate = Ages_[step % Ages_.size()];
        // An age without levels would take nothing off the index, and if all were empty the loop
        // would never end. Levels that come before such an age are still found.
        if (candidate->NumberOfLevels() == 0) {
            Debug::LogError("Dungeon age have no levels defined", this);
            return false;
        }
        if (levelIndex < candidate->NumberOfLevels()) {
            age = candidate;
            // The step is stored, not its remainder, so that the index tells repeated ages apart.
            ageIndex = static_cast<int>(step);
            levelInAgeIndex = levelIndex;
            return true;
        }
        levelIndex -= candidate->NumberOfLevels();
    }
}

int DungeonDefinition::GetTotalLevelCount() const {
    int count = 0;
    for (const Ref<DungeonAgeDefinition>& age : Ages_)
        count += age->NumberOfLevels();
    return count;
}

float DungeonDefinition::GetMultiplierForLevel(int levelIndex) const {
    // Level 0 gives 1. With the default of 1.1, level 2 gives 1.21, and the growth carries on
    // through repeated ages.
    return std::pow(HpAndDamageMultiplierPerLevel_, float(levelIndex));
}

Ref<IRewardInstance> DungeonDefinition::GetReward(int levelIndex) const {
    // Each call generates anew, and the currency may be drawn from a pool, so two calls for one
    // level can differ.
    return Reward_->GenerateReward(Simplify::Yes, New<DungeonRewardContext>(levelIndex));
}

Ref<IRewardInstance> DungeonDefinition::GetDisplayReward(int levelIndex) const {
    Ref<IRewardInstance> reward;
    // A failure to generate is turned into an empty reward, so that callers need no null check.
    if (Reward_->TryGenerateDisplayReward(Simplify::No, New<DungeonRewardContext>(levelIndex), reward)) return reward;
    return New<EmptyRewardInstance>();
}

} // namespace Entities
