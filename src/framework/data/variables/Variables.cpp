/*
 * Registers the in-memory variables and TembrelReference under their own type names, by which an
 * asset can state its type.
 */
#include "framework/data/variables/Variables.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BoolVariable);
REGISTER_TYPE(IntVariable);
REGISTER_TYPE(FloatVariable);
REGISTER_TYPE(DoubleVariable);
REGISTER_TYPE(StringVariable);
REGISTER_TYPE(Vector2Variable);
REGISTER_TYPE(Vector3Variable);
REGISTER_TYPE(FloatRangeVariable);
REGISTER_TYPE(ListOfStringsVariable);
REGISTER_TYPE(TembrelReference);

} // namespace Qorv
