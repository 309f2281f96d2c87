#include "framework/data/values/ScriptableID.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ScriptableID);

void ScriptableID::Describe(TypeBuilder<ScriptableID>& type) {
    type.Base<DataAsset>();
}

} // namespace Qorv
