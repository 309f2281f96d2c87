#pragma once
// Where the player stands in the campaign, and the variable that saves it. Both are used through the GameplayPreset.

#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Entities {

struct GameProgressData : Object {
    static void Describe(TypeBuilder<GameProgressData>& type);

    int Timeline = 0; // Counts on beyond the number of timelines.
    int PlayerAge = 0;
    int UnlockedEnemyAge = 0; // The highest that may be selected.
    int SelectedEnemyAge = 0;
    bool Unit2Unlocked = false;
    bool Unit3Unlocked = false;
    int ProductionLevel = 0;
    int BaseLevel = 0;
    bool UpgradePerformed = false; // Whether the player has ever bought one.
};

class GameProgressVariable : public APersistentVariable<GameProgressData> {
public:
    static void Describe(TypeBuilder<GameProgressVariable>& type);

    void WriteDefaultValues() { SetValue(GetDefaultValue(), DirtyFlag::OnEndOfFrame); }

protected:
    Ref<GameProgressData> GetDefaultValue() override;

private:
    Ref<GameProgressData> InitialValue_;
};

} // namespace Entities
