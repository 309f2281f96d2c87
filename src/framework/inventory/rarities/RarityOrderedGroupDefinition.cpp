/*
 * Registers the asset type of a chain and describes its list, whose order in the data is the order
 * of the chain.
 */
#include "framework/inventory/rarities/RarityOrderedGroupDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RarityOrderedGroupDefinition);

void RarityOrderedGroupDefinition::Describe(TypeBuilder<RarityOrderedGroupDefinition>& type) {
    type.Base<DataAsset>();
    type.Implements<IRarityOrderResolver>();
    type.Field("Rarities", &RarityOrderedGroupDefinition::Rarities_);
}

} // namespace Qorv
