#pragma once
// A quest's notification that is held back until one of the windows comes in which the manager allows it.

#include "engine/Engine.h"

namespace Qorv {
class WindowDetail;
enum class WindowEventType;
} // namespace Qorv

namespace Entities {

class PendingQuestNotification : public Object {
public:
    void Set();
    void Clear();

private:
    void OnWindowsChanged(WindowEventType, const Ref<WindowDetail>& window);
};

} // namespace Entities
