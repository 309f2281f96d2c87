/*
 * Describes the base of all variables and clears up after it: disabling a variable drops the
 * listeners of its change event, and a reboot clears each variable that is loaded.
 */
#include "data/variables/AVariable.h"

#include "core/game/GameRebootUtility.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(PersistentVariableLoadMode, OnDemand, OnEnable);
REGISTER_TYPE(AVariable<>);

void AVariable<>::Describe(TypeBuilder<AVariable>& type) {
    type.Base<EnhancedOstrel>();
    type.Implements<IVariable<>>();
    // OnReboot finds the loaded variables by itself, in the phase for clearing save data.
    type.ExecuteOnReboot(static_cast<int>(RebootPhase::SaveDataClear), &AVariable::OnReboot);
}

void AVariable<>::OnDisable() {
    EnhancedOstrel::OnDisable();
    onChangedEvent_.Clear();
}

void AVariable<>::OnReboot() {
    for (const Ref<AVariable>& variable : Assets::AllLoaded<AVariable>())
        variable->Clear();
}

} // namespace Qorv
