#pragma once
// Makes the button on its object open a window, and can switch the button off while that window is open.

#include "engine/events/AuthoredEvent.h"
#include "framework/view/windows/IWindowManager.h"

namespace Qorv {

class AToggleableBehaviour;
class WindowManager;

class OpenWindowButton : public Component {
public:
    // Where its window has to be for the button to be off.
    enum class OpenedWindowLocation { Anywhere, OnlyOnTop };

    static void Describe(TypeBuilder<OpenWindowButton>& type);

    const Any& Context() const { return Context_; }
    void Context(Any context) { Context_ = std::move(context); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnWindowEventSignal(WindowEventType, const Ref<WindowDetail>&) { UpdateButtonState(); }
    void UpdateButtonState();
    bool IsWindowInPlace() const;
    void OnClick();
    void OpenCallback(const Ref<WindowDetail>& detail) { OpenCallbackEvents_.Invoke(detail); }
    void CloseCallback(const Ref<WindowReturnData>& returnData) { CloseCallbackEvents_.Invoke(returnData); }

    Ref<WindowDefinition> WindowDefinition_;
    Any Context_;
    bool DisableButtonInOpenedWindow_ = false;
    OpenedWindowLocation Location_ = OpenedWindowLocation::Anywhere;
    Ref<AToggleableBehaviour> DisabledButtonToggle_;
    AuthoredEvent<const Ref<WindowDetail>&> OpenCallbackEvents_;
    AuthoredEvent<const Ref<WindowReturnData>&> CloseCallbackEvents_;
    Ref<WindowManager> windowManager_;
};

} // namespace Qorv
