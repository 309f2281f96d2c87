#pragma once
// Holds while no window is open; one that is closing no longer counts. It is for controls above the windows that lead
// to another screen, which would change behind an open one, and for what must not cover a window.

#include "framework/data/logic/ARequirement.h"

namespace Qorv {
class WindowDetail;
class WindowManager;
enum class WindowEventType;
} // namespace Qorv

namespace Entities {

class NoWindowOpenRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<NoWindowOpenRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void Listen(Ref<WindowManager> windows);
    void OnWindowEvent(WindowEventType, const Ref<WindowDetail>&) { DispatchStateChanged(); }
};

} // namespace Entities
