/*
 * Registers the modification names and both concrete steps, so that assets can name them.
 */
#include "framework/modifiers/SimpleModifiers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(ModificationType, None, Addition, Subtraction, Multiplication, Division);
REGISTER_TYPE(FloatSimpleModifier);
REGISTER_TYPE(Fixed64SimpleModifier);

} // namespace Qorv
