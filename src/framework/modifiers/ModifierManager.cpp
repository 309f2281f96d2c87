/*
 * Registers the modifier service with the engine's reflection.
 */
#include "framework/modifiers/ModifierManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ModifierManager);

} // namespace Qorv
