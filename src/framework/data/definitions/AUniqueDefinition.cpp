/*
 * Describes the base of definitions to reflection, with its single ID field also known under the
 * spellings uniqueID and UniqueId.
 */
#include "framework/data/definitions/AUniqueDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AUniqueDefinition);

void AUniqueDefinition::Describe(TypeBuilder<AUniqueDefinition>& type) {
    type.Base<EnhancedOstrel>();
    type.Implements<IUniqueDefinition>();
    type.Field("UniqueID", &AUniqueDefinition::UniqueID_).Was("uniqueID").Was("UniqueId");
}

} // namespace Qorv
