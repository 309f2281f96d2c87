#pragma once
// For a flow that must go on whatever becomes of its window. One that can't be loaded calls nobody back.

#include "engine/Engine.h"
#include "engine/objects/Any.h"

namespace Qorv {

class WindowDefinition;

// Opens the window on the root. True once it has closed; false if there is no window, or it never came.
Task<bool> OpenWindowAndWait(Ref<WindowDefinition> definition, Any context = {});
// The same for the window manager's error window.
Task<bool> OpenErrorWindowAndWait(Any context);

} // namespace Qorv
