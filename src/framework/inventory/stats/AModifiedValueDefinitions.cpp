/*
 * Makes the asset's resolver on first use and collects the variables on which modifiers act.
 */
#include "framework/inventory/stats/AModifiedValueDefinitions.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/ModifierResolver.h"

namespace Qorv {

void AModifiedValueDefinitions::Describe(TypeBuilder<AModifiedValueDefinitions>& type) {
    type.Base<DataAsset>();
}

ModifierResolver& AModifiedValueDefinitions::Resolver() {
    if (!modifierResolver_) {
        modifierResolver_ = New<ModifierResolver>();
        // The asset joins only when the resolver is made, so later calls don't add it again.
        modifierResolver_->AddReceiver(this);
    }
    return *modifierResolver_;
}

ModifiableVariableList AModifiedValueDefinitions::GetAllModifiableVariables() {
    ModifiableVariableList variables;
    for (const ValueDefinition& pair : GetModifiedValueDefinitionCouple())
        variables.push_back(pair.ModifiableVariable());
    return variables;
}

} // namespace Qorv
