#pragma once
// Opening and closing windows. The service is registered under its own class, WindowManager.

#include "framework/view/windows/WindowDetail.h"

namespace Qorv {

class EventBehaviour;

// AllClosed follows the Closed of the last window, and has no detail.
enum class WindowEventType { Opening, Open, Closing, Closed, AllClosed };

class IWindowManager {
public:
    virtual ~IWindowManager() = default;

    virtual Signal<WindowEventType, const Ref<WindowDetail>&>& WindowEventSignal() = 0;

    // These return before the window is open. A child lies right above its parent, sends its view events through it,
    // and goes with it when that is closed immediately.
    virtual Ref<WindowDetail> OpenWindowOnRoot(const Ref<WindowDefinition>& windowDefinition, const Any& context = {},
                                               const WindowClosedCallback& onClosedCallback = {},
                                               const WindowOpenedCallback& onOpenedCallback = {}) = 0;
    virtual Ref<WindowDetail> OpenWindow(const Ref<WindowDefinition>& windowDefinition,
                                         const BaseWindowController& parent, const Any& context = {},
                                         const WindowClosedCallback& onClosedCallback = {},
                                         const WindowOpenedCallback& onOpenedCallback = {}) = 0;
    virtual Ref<WindowDetail> OpenWindow(const Ref<WindowDefinition>& windowDefinition, const Ref<WindowDetail>& parent,
                                         const Any& context = {}, const WindowClosedCallback& onClosedCallback = {},
                                         const WindowOpenedCallback& onOpenedCallback = {}) = 0;

    // False if the window isn't open, or is still opening or already closing. Of several, the oldest is meant.
    virtual bool CloseWindow(const Ref<WindowDefinition>& windowDefinition, const Any& result = {}) = 0;
    virtual bool CloseWindow(const Ref<WindowDetail>& windowDetail, const Any& result = {}) = 0;
    virtual bool CloseWindow(std::string_view windowID, const Any& result = {}) = 0;
    // False only if it isn't open.
    virtual bool CloseWindowImmediately(const Ref<WindowDefinition>& windowDefinition) = 0;
    virtual bool CloseWindowImmediately(const Ref<WindowDetail>& windowDetail) = 0;
    virtual bool CloseWindowImmediately(std::string_view windowID) = 0;

    virtual Ref<WindowDefinition> GetWindowDefinitionFromID(std::string_view id) const = 0;

    virtual void AddViewToTopUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                                bool asFirstChild = false) = 0;
    virtual void AddViewToBottomUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                                   bool asFirstChild = false) = 0;
};

} // namespace Qorv
