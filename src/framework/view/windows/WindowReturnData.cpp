/*
 * Registers the authored return values with reflection, so that a bool, an int or a string can be
 * set as data.
 */
#include "framework/view/windows/WindowReturnData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ACustomReturnValue);
REGISTER_TYPE(BoolReturnValue);
REGISTER_TYPE(IntReturnValue);
REGISTER_TYPE(StringReturnValue);

void ACustomReturnValue::Describe(TypeBuilder<ACustomReturnValue>& type) {
    type.Base<DataAsset>();
}

} // namespace Qorv
