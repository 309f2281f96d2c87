/*
 * Registers the bool setter and the two events it can act on.
 */
#include "game/common/views/ViewBehaviourVariableSetter.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_ENUM(ViewBehaviourEvent, OnShow, OnHide);
REGISTER_TYPE(ViewBehaviourBoolVariableSetter);

} // namespace Entities
