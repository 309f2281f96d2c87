#pragma once
// Opening a window for code that must go on whatever becomes of it. One that can't be loaded calls nobody back.

#include "engine/Engine.h"
#include "engine/objects/Any.h"

namespace Qorv {

class WindowDefinition;
class WindowDetail;

// Opens the window on the root. None if there is no window, or no window manager.
Ref<WindowDetail> TryOpenWindow(const Ref<WindowDefinition>& definition, const Any& context = {});

// The same, and waits. True once it has closed; false if there is no window, or it never came.
Task<bool> OpenWindowAndWait(Ref<WindowDefinition> definition, Any context = {});
// The same for the window manager's error window.
Task<bool> OpenErrorWindowAndWait(Any context);

} // namespace Qorv
