/*
 * Stores a changed screen shape before dispatching its size, so listeners that ask the manager
 * already find the new values.
 */
#include "framework/ui/responsive/ScreenResolutionManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ScreenResolutionManager);

void ScreenResolutionManager::OnFrame() {
    if (CheckResolution()) Refresh();
}

void ScreenResolutionManager::Refresh() {
    current_ = ScreenShape::Now();
    onResolutionChanged_.Dispatch(current_.size);
}

} // namespace Qorv
