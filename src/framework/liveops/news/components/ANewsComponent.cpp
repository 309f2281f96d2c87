/*
 * Puts the common base of news components into the type registry as an INewsComponent, without
 * saved fields.
 */
#include "framework/liveops/news/components/ANewsComponent.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ANewsComponent);
void ANewsComponent::Describe(TypeBuilder<ANewsComponent>& type) {
    type.Implements<INewsComponent>();
}

} // namespace Qorv
