/*
 * Registers the constraint base and its accept-all kind with reflection.
 */
#include "framework/modifiers/AModifierApplyConstraint.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AModifierApplyConstraint);
REGISTER_TYPE(NoneModifierApplyConstraint);

} // namespace Qorv
