/*
 * Registers the abstract link and its definitions provider; the link describes no fields beyond
 * those of its base.
 */
#include "framework/links/external/AExternalLink.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AExternalLink);
REGISTER_TYPE(ExternalLinkDefinitionsProvider);

void AExternalLink::Describe(TypeBuilder<AExternalLink>& type) {
    type.Base<AUniqueDefinition>();
}

} // namespace Qorv
