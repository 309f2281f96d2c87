/*
 * Signs the mode, its unit presets and both bases up for stat modifiers, and off again in Clear.
 * Both go through the same list from Receivers, so whatever was added is also removed.
 */
#include "game/battle/world/ABaseGameMode.h"

#include "framework/modifiers/ModifierManager.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"

namespace Entities {

void ABaseGameMode::Initialize() {
    modifierManager_ = AGame::Service<ModifierManager>();
    for (const Ref<IModifierReceiver>& receiver : Receivers())
        modifierManager_->AddReceiver(receiver);
}

void ABaseGameMode::Clear() {
    // Clearing a mode that was never initialized does nothing.
    if (!modifierManager_) return;
    for (const Ref<IModifierReceiver>& receiver : Receivers())
        modifierManager_->RemoveReceiver(receiver);
}

std::vector<Ref<IModifierReceiver>> ABaseGameMode::Receivers() {
    std::vector<Ref<IModifierReceiver>> receivers{Ref(this)};
    const auto addArmy = [&](const auto& army) {
        // An army may leave unit or hero slots empty; those are skipped.
        for (const auto& preset : {army.Unit1Preset, army.Unit2Preset, army.Unit3Preset, army.HeroPreset})
            if (preset) receivers.push_back(preset);
    };
    addArmy(PlayerUnits());
    addArmy(EnemyUnits());
    receivers.push_back(PlayerBase());
    receivers.push_back(EnemyBase());
    return receivers;
}

} // namespace Entities
