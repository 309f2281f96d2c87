/*
 * Makes the abstract purchase listener known to reflection as a kind of component.
 */
#include "framework/purchasing/APurchaseListener.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(APurchaseListener);

void APurchaseListener::Describe(TypeBuilder<APurchaseListener>& type) {
    type.Base<Component>();
}

} // namespace Qorv
