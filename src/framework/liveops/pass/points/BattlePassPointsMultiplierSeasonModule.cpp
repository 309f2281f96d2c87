/*
 * Puts a factor on the points variable of each listed pass when the window opens, and takes it off
 * when it closes. The passes do the multiplying themselves; this module only adds and removes its
 * modifier.
 */
#include "framework/liveops/pass/points/BattlePassPointsMultiplierSeasonModule.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"

namespace Qorv {

REGISTER_TYPE_AS("BattlePassPointsMultiplierSeasonModule", BattlePassPointsMultiplierSeasonModule);

void BattlePassPointsMultiplierSeasonModule::Describe(TypeBuilder<BattlePassPointsMultiplierSeasonModule>& type) {
    using Self = BattlePassPointsMultiplierSeasonModule;
    type.Base<TimedSeasonModule>();
    type.Field("PointsMultiplier", &Self::PointsMultiplier_).Saved("multiplier");
    type.Field("BattlePassModuleIDs", &Self::BattlePassModuleIDs_).Saved("module_ids").Replace();
}

void BattlePassPointsMultiplierSeasonModule::OnStateChanged(bool isActive) {
    for (const Ref<SeasonModuleID>& passID : BattlePassModuleIDs_) {
        Ref<BattlePassSeasonModule> pass;
        // A listed pass that the season lacks is skipped, and the rest still get the factor.
        if (!TryGetModule(passID, pass)) continue;
        FloatModifiableVariable& multiplier = pass->PointsMultiplierVariable();
        // The save ID is the modifier's key. Both branches must use the same one, or the factor
        // would outlast the window.
        if (isActive)
            multiplier.SetModifier(ID()->SaveID(), float(PointsMultiplier_), FloatModifierType::Multiplier);
        else
            multiplier.RemoveModifier(ID()->SaveID());
    }
    TimedSeasonModule::OnStateChanged(isActive);
}

} // namespace Qorv
