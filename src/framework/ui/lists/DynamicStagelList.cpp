/*
 * Logs a list's missing parent outside the template, so that the template's header needs no
 * logging include.
 */
#include "framework/ui/lists/DynamicStagelList.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

void LogMissingParentTransform(const Object& list) {
    Debug::LogError("[" + list.TypeName() + "] ParentTransform is not set");
}

} // namespace Qorv
