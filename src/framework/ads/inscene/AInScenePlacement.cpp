/*
 * Only the key is described as data. The options, the link and clickability are set by code.
 */
#include "framework/ads/inscene/AInScenePlacement.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AInScenePlacement);

void AInScenePlacement::Describe(TypeBuilder<AInScenePlacement>& type) {
    type.Base<Component>();
    type.Field("PlacementKey", &AInScenePlacement::PlacementKey);
}

} // namespace Qorv
