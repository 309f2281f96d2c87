/*
 * Registers the type and describes its symbol list for reflection; the class's own methods only
 * read that list.
 */
#include "framework/loader/defines/GlobalRuntimeDefines.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(GlobalRuntimeDefines);

void GlobalRuntimeDefines::Describe(TypeBuilder<GlobalRuntimeDefines>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("CurrentDefines", &GlobalRuntimeDefines::CurrentDefines_);
}

} // namespace Qorv
