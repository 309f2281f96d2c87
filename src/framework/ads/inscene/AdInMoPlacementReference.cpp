/*
 * Registers the reference and its translator. A reference adds no fields to those of its base.
 */
#include "framework/ads/inscene/AdInMoPlacementReference.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AdInMoPlacementReference);
REGISTER_TYPE(AdInMoPlacementReferenceTranslator);

void AdInMoPlacementReference::Describe(TypeBuilder<AdInMoPlacementReference>& type) {
    type.Base<SavedDefinition>();
}

} // namespace Qorv
