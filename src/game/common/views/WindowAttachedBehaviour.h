#pragma once
// Stands beside a window's controller. While the window has the focus it decides whether the top panel shows, and it
// can note in a saved flag that the player has seen the window.

#include "framework/view/windows/AWindowBehaviour.h"

namespace Qorv {
class PersistentBoolVariable;
}

namespace Entities {

class WindowAttachedBehaviour : public AWindowAttachedBehaviour {
public:
    static void Describe(TypeBuilder<WindowAttachedBehaviour>& type);

protected:
    void OnWindowStateChanged(WindowState state) override;

private:
    bool HideTopPanel_ = false;
    Ref<PersistentBoolVariable> WindowOpenedFlagVariable_;
};

} // namespace Entities
