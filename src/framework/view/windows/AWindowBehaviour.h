#pragma once
// Views inside a window that can ask it to close. The attached kind stands on the window's root, next to the
// controller, and also follows the window's state.

#include "framework/view/windows/WindowDetail.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AWindowBehaviour : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AWindowBehaviour>& type);

    void CloseWindow(bool immediately, const Any& result = {});

protected:
    AWindowBehaviour() = default;
};

class AWindowAttachedBehaviour : public AWindowBehaviour {
public:
    static void Describe(TypeBuilder<AWindowAttachedBehaviour>& type);

    const Ref<BaseWindowController>& GetWindowController() const { return windowController_; }

protected:
    AWindowAttachedBehaviour() = default;

    void OnCreate() override;
    void OnDestroy() override;
    virtual void OnWindowStateChanged(WindowState state) {}

private:
    Ref<BaseWindowController> windowController_;
};

} // namespace Qorv
