/*
 * Describes the fields that rarity generators share, for assets and for saved data.
 */
#include "framework/inventory/rarities/ARarityGeneratorDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARarityGeneratorDefinition);

void CustomWeight::Describe(TypeBuilder<CustomWeight>& type) {
    // An entry without a weight keeps the default of 1.
    type.Field("Weight", &CustomWeight::Weight_).Saved();
}

void ARarityGeneratorDefinition::Describe(TypeBuilder<ARarityGeneratorDefinition>& type) {
    type.Base<SavedDefinition>();
    // Saved data uses the shorter name, Offset.
    type.Field("RarityOffset", &ARarityGeneratorDefinition::RarityOffset_).Saved("Offset");
    type.Field("Weights", &ARarityGeneratorDefinition::Weights_).Saved();
}

} // namespace Qorv
