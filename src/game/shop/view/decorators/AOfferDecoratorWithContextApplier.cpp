/*
 * Holds what all typed appliers share: their reflection base and the error that the template logs
 * when a context fails its cast, before anything is drawn.
 */
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

void AOfferDecoratorWithContextApplier<>::Describe(TypeBuilder<AOfferDecoratorWithContextApplier>& type) {
    type.Base<Component>();
}

void AOfferDecoratorWithContextApplier<>::LogInvalidContext() const {
    Debug::LogError("Trying to apply invalid decorator context type", this);
}

} // namespace Entities
