/*
 * Makes five value-holding observables known to reflection, three of them under explicitly given
 * names.
 */
#include "framework/data/variables/Observable.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("_OBool", OBool);
REGISTER_TYPE(OInt);
REGISTER_TYPE(OLong);
REGISTER_TYPE_AS("OFloat", OFloat);
REGISTER_TYPE_AS("ODouble", ODouble);

} // namespace Qorv
