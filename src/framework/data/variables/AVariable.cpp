/*
 * Registers the common base of variables and ties it to the reboot, where one static handler
 * clears all loaded variables.
 */
#include "framework/data/variables/AVariable.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/GameRebootUtility.h"

namespace Qorv {

REGISTER_ENUM(PersistentVariableLoadMode, OnDemand, OnEnable);
REGISTER_TYPE(AVariable<>);

void AVariable<>::Describe(TypeBuilder<AVariable>& type) {
    type.Base<EnhancedOstrel>();
    type.Implements<IVariable<>>();
    type.ExecuteOnReboot(static_cast<int>(RebootPhase::SaveDataClear), &AVariable::OnReboot);
}

void AVariable<>::OnDisable() {
    EnhancedOstrel::OnDisable();
    onChangedEvent_.Clear();
}

void AVariable<>::OnReboot() {
    // Clear is virtual, so subclasses also reset their values, and stored ones load again at the
    // next access.
    for (const Ref<AVariable>& variable : Assets::AllLoaded<AVariable>())
        variable->Clear();
}

} // namespace Qorv
