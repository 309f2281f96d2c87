#pragma once
// One dungeon: an endless ladder of side battles behind a gate on the campaign, each entered by taking an offer. Its
// levels are grouped into ages, which repeat with ever stronger enemies. Levels count from 0.

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "game/battle/campaign/UnitCosts.h"
#include "game/battle/units/stats/UnitStats.h"

namespace Engine {
class Sprite;
}

namespace Qorv {
class IRewardInstance;
}

namespace Entities {

class DungeonAgeDefinition;
class DungeonRewardGenerator;
class DungeonSaveData;
class PeriodicOfferSelectorDefinitionProvider;
class ProgressRequirement;

// The three slots of one team.
class DungeonUnitStats {
public:
    static void Describe(TypeBuilder<DungeonUnitStats>& type);

    const UnitStatsUniversalWrapper& Unit01Stats() const { return Unit01Stats_; }
    const UnitStatsUniversalWrapper& Unit02Stats() const { return Unit02Stats_; }
    const UnitStatsUniversalWrapper& Unit03Stats() const { return Unit03Stats_; }

private:
    UnitStatsUniversalWrapper Unit01Stats_, Unit02Stats_, Unit03Stats_;
};

class DungeonDefinition : public AUniqueDefinition {
public:
    static void Describe(TypeBuilder<DungeonDefinition>& type);

    const OrmunLocalizedString& Title() const { return Title_; }
    const OrmunLocalizedString& Desc() const { return Desc_; }
    const Ref<Sprite>& TitleSprite() const { return TitleSprite_; }
    // Empty for none.
    const std::string& BattleSongName() const { return BattleSongName_; }

    const Ref<Entities::ProgressRequirement>& ProgressRequirement() const { return ProgressRequirement_; }
    bool Unlocked() const;
    const Ref<PeriodicOfferSelectorDefinitionProvider>& EntryOfferDefinition() const { return EntryOfferDefinition_; }
    bool CanEnter() const;

    // The progress needs the DungeonManager. Don't keep the node: a reboot or a cloud save replaces its tree.
    Ref<DungeonSaveData> Data() const;
    int UnlockedLevelIndex() const;
    void UnlockedLevelIndex(int levelIndex);
    int SelectedLevelIndex() const;
    void SelectedLevelIndex(int levelIndex);
    // Whether levels below the highest unlocked one may be played.
    bool CanBeReplayed() const { return CanBeReplayed_; }
    bool CanPlaySelectedLevel() const { return CanBeReplayed_ || IsHighestLevelSelected(); }
    // Only a win on the highest level unlocks the next, and selects it.
    void RecordWinOnSelectedLevel();

    // The age's index keeps counting while the ages repeat.
    bool TryGetDungeonAgeDefinition(int levelIndex, Ref<DungeonAgeDefinition>& age, int& ageIndex,
                                    int& levelInAgeIndex) const;
    // Of one pass through the ages.
    int GetTotalLevelCount() const;

    // Food per second.
    float Production() const { return Production_; }
    const Entities::UnitCosts& UnitCosts() const { return UnitCosts_; }
    const DungeonUnitStats& PlayerUnitStats() const { return PlayerUnitStats_; }
    const DungeonUnitStats& EnemyUnitStats() const { return EnemyUnitStats_; }
    // For the enemy's hit points and damage.
    float GetMultiplierForLevel(int levelIndex) const;

    // Both are empty rather than none.
    Ref<IRewardInstance> GetReward(int levelIndex) const;
    Ref<IRewardInstance> GetDisplayReward(int levelIndex) const;

private:
    bool IsHighestLevelSelected() const { return SelectedLevelIndex() == UnlockedLevelIndex(); }

    Ref<Sprite> TitleSprite_;
    OrmunLocalizedString Title_, Desc_;
    std::string BattleSongName_;
    Ref<PeriodicOfferSelectorDefinitionProvider> EntryOfferDefinition_;
    Ref<Entities::ProgressRequirement> ProgressRequirement_;
    std::vector<Ref<DungeonAgeDefinition>> Ages_;
    Ref<DungeonRewardGenerator> Reward_;
    bool CanBeReplayed_ = false;
    float Production_ = 0.7f;
    Entities::UnitCosts UnitCosts_;
    DungeonUnitStats PlayerUnitStats_, EnemyUnitStats_;
    float HpAndDamageMultiplierPerLevel_ = 1.1f;
};

class DungeonDefinitionProvider : public ADefinitionsProvider<DungeonDefinition, DungeonDefinitionProvider> {};

} // namespace Entities
