/*
 * Registers the component with the engine and names Component as its base.
 */
#include "framework/purchasing/IAPManagerCheats.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(IAPManagerCheats);

void IAPManagerCheats::Describe(TypeBuilder<IAPManagerCheats>& type) {
    type.Base<Component>();
}

} // namespace Qorv
