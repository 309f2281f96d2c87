/*
 * Describes the definitions that saves refer to, and turns them into placeholders.
 */
#include "framework/data/definitions/SavedDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASavedDefinition);
REGISTER_TYPE(SavedDefinition);

void ASavedDefinition::Describe(TypeBuilder<ASavedDefinition>& type) {
    type.Base<EnhancedOstrel>();
    type.Implements<ISavedDefinition, IUniqueDefinition>();
}

// Goes through the virtual setter, so a SavedDefinition's UniqueID changes as well. Nothing sets
// isValid_ back to true.
void ASavedDefinition::Invalidate(std::string saveID) {
    SaveID(std::move(saveID));
    isValid_ = false;
}

void SavedDefinition::Describe(TypeBuilder<SavedDefinition>& type) {
    type.Base<ASavedDefinition>();
    type.Field("UniqueID", &SavedDefinition::UniqueID_).Was("uniqueID").Was("UniqueId");
}

} // namespace Qorv
