/*
 * Carries a window from its definition to a closed result, and keeps the stack from which focus
 * and occlusion follow. An open call hands back a WindowDetail while loading and animation may
 * still go on in tasks. That detail then serves to close the window, and the closed callback
 * brings the result. Opening and closing share the list of opened windows, the focused window and
 * the occlusion flag. Window hooks may themselves open or close windows, so this state can change
 * in the middle of a call.
 */
#pragma once
// The service that opens, closes, pools and destroys windows:
//
//   AGame::Service<WindowManager>()->OpenWindowOnRoot(Shop_, offer, Bind<&Menu::OnShopClosed>(this));
//
// It owns three layers: the windows lie on the main one, between the bottom and the top layer. It gives the focus to
// the topmost window, and puts away what an opaque one hides. View events climb from the windows to both other layers,
// and from the top layer to the root node, which the current screen adopts.

#include "engine/scene/LayerMask.h"
#include "framework/core/services/AService.h"
#include "framework/view/windows/IWindowManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowsStorage.h"

namespace Qorv {

class ABaseParentViewBehaviour;
class WindowPositionTranslator;
class WindowsPreloadProgressHandler;

class WindowManager : public ALoadableServiceManager<WindowManager>, public virtual IWindowManager {
public:
    static void Describe(TypeBuilder<WindowManager>& type);

    static constexpr std::string_view LogHeader = "[WindowManager] ";

    // The detail comes back before the window is open, so it says nothing yet about success. If
    // the window is closed on the way up, the opened callback is not called, but the closed
    // callback is, once.
    Ref<WindowDetail> OpenWindowOnRoot(const Ref<WindowDefinition>& windowDefinition, const Any& context = {},
                                       const WindowClosedCallback& onClosedCallback = {},
                                       const WindowOpenedCallback& onOpenedCallback = {}) override;
    // The new window lies above the whole family of its parent, but below a root window that was
    // opened after the parent. It goes down with the parent only if that one is closed
    // immediately.
    Ref<WindowDetail> OpenWindow(const Ref<WindowDefinition>& windowDefinition, const BaseWindowController& parent,
                                 const Any& context = {}, const WindowClosedCallback& onClosedCallback = {},
                                 const WindowOpenedCallback& onOpenedCallback = {}) override;
    Ref<WindowDetail> OpenWindow(const Ref<WindowDefinition>& windowDefinition, const Ref<WindowDetail>& parent,
                                 const Any& context = {}, const WindowClosedCallback& onClosedCallback = {},
                                 const WindowOpenedCallback& onOpenedCallback = {}) override;
    // Takes a text or a BaseErrorWindowContext.
    Ref<WindowDetail> OpenErrorWindow(const Any& context);

    // Returns false if the close is refused, for example because the window is still opening or
    // already closing. The result of a refused call is dropped: 7 followed by 8 during the closing
    // animation leaves 7.
    bool CloseWindow(const Ref<WindowDefinition>& windowDefinition, const Any& result = {}) override;
    bool CloseWindow(const Ref<WindowDetail>& windowDetail, const Any& result = {}) override;
    bool CloseWindow(std::string_view windowID, const Any& result = {}) override;
    // Works on a window that is still opening too, skips the closing animation and takes the
    // children along. The closed callback has run and the tasks waiting for the close are done
    // when the call returns.
    bool CloseWindowImmediately(const Ref<WindowDefinition>& windowDefinition) override;
    bool CloseWindowImmediately(const Ref<WindowDetail>& windowDetail) override;
    bool CloseWindowImmediately(std::string_view windowID) override;
    // The newest first.
    void CloseAllWindows();
    void CloseAllWindowsImmediately();

    // From when their templates are ready until they have closed, the oldest first.
    const std::vector<Ref<WindowDetail>>& OpenedWindows() const { return openedWindows_; }
    // Several windows of one definition can be open at the same time. Ask with the detail where it
    // matters which one is meant.
    Ref<WindowDetail> GetOpenedWindow(const Ref<WindowDefinition>& definition) const;
    Ref<WindowDetail> GetOpenedWindow(std::string_view windowID) const;
    bool TryGetOpenedWindow(const Ref<WindowDefinition>& definition, Ref<WindowDetail>& detail) const;
    bool IsWindowOpened(const Ref<WindowDetail>& detail) const;
    bool IsWindowOpened(const Ref<WindowDefinition>& definition) const { return bool(GetOpenedWindow(definition)); }
    // Among those that are opening or open.
    Ref<WindowDetail> GetTopWindow(const std::vector<std::string>& windowsToIgnore = {}) const;
    // The topmost, also if it is closing.
    Ref<WindowDetail> GetFrontWindow() const;
    // A reference to the member, so it follows the focus. Copy the Ref to hold on to one window
    // while others open or close.
    const Ref<WindowDetail>& WindowDetailInFocus() const { return windowDetailInFocus_; }
    static Ref<WindowDetail> GetParentWindowDetail(const SceneObject& object);
    // A listener that throws does not keep a window from opening or closing.
    Signal<WindowEventType, const Ref<WindowDetail>&>& WindowEventSignal() override { return windowEventSignal_; }

    // Whether a window hides all that is under the windows.
    bool ViewOccluded() const { return viewOccluded_; }
    Signal<bool>& ViewOcclusionChangeSignal() { return viewOcclusionChangeSignal_; }

    const std::vector<Ref<WindowDefinition>>& WindowDefinitions() const;
    Ref<WindowDefinition> GetWindowDefinitionFromID(std::string_view id) const override;
    bool TryGetWindowDefinitionFromID(std::string_view id, Ref<WindowDefinition>& definition) const;

    // The device's own switch for preloading and pooling.
    static bool PreloadUserTurnedOn();
    // While this is off, a closed window is not kept for reuse, even if its definition asks for
    // preloading.
    static void PreloadUserTurnedOn(bool isOn);
    Task<> PreloadWindows(Action<float> onProgressCallback);
    bool WindowsPreloadDone() const { return windowsPreloadDone_; }
    Signal<>& WindowsPreloadedSignal() { return windowsPreloadedSignal_; }
    bool TryGetPreloadedWindow(const Ref<WindowDefinition>& definition, Ref<WindowDetail>& detail) const;
    bool IsWindowPreloaded(const Ref<WindowDefinition>& definition) const;

    const Ref<RectTransform>& TopUI() const { return TopUI_; }
    const Ref<RectTransform>& MainUI() const { return MainUI_; }
    const Ref<RectTransform>& BottomUI() const { return BottomUI_; }
    const Ref<RectTransform>& WindowLoadTempParent() const { return windowLoadTempParent_; }
    const Ref<EventBehaviour>& RootViewEventBehaviour() const { return rootLayerViewEvents_; }
    void AddViewToTopUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                        bool asFirstChild = false) override;
    void AddViewToBottomUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                           bool asFirstChild = false) override;
    void RemoveViewFromTopUI(const Ref<EventBehaviour>& rootBehaviour);
    void RemoveViewFromBottomUI(const Ref<EventBehaviour>& rootBehaviour);

    // The results are world positions on the windows' canvas.
    Vector3 TransformScreenPositionToWindowSpace(Vector3 screenPosition, bool clampToZPlane = true) const;
    Vector3 TransformScreenPositionToTopUI(Vector3 screenPosition, bool clampToZPlane = true) const;
    Vector3 TransformWorldPositionToWindowSpace(Vector3 worldPosition, const Camera& worldCamera) const;
    const Ref<WindowPositionTranslator>& GetWindowPositionTranslator() const { return WindowPositionTranslator_; }
    const Ref<Camera>& MainCamera() const { return MainCamera_; }
    bool DisableBlurredBackgrounds() const { return DisableBlurredBackgrounds_; }
    LayerMask BlurredBackgroundIgnoreLayers() const { return BlurredBackgroundIgnoreLayers_; }

    // Hears what the hooks and animations of windows throw.
    Signal<std::exception_ptr>& WindowErrorSignal() { return windowErrorSignal_; }
    void DispatchException(const std::exception_ptr& error);
    // Inside a catch block: logs what was caught and where, and dispatches it.
    static void ReportHookError(const BaseWindowController& window, std::string_view where);

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    // AsDefined leaves the choice to the window's definition, and Never overrules it.
    enum class Pooling { AsDefined, Never };

    void SetupLayers();
    void SetupWindowLoadTempParent();
    void ActivateOuterLayers(bool active);
    // Both switches must be on: the manager's own setting and the one of the device. Either can
    // forbid preloading, neither can force it.
    bool IsPreloadAllowed() const { return PreloadEnabled_ && PreloadUserTurnedOn(); }
    // The tasks take their arguments by value, unlike the plain methods around them. A coroutine
    // may go on after its caller has returned, when a reference to a variable of the caller would
    // dangle.
    Task<> PreloadWindowAsync(Ref<WindowDefinition> definition, Ref<WindowsPreloadProgressHandler> progress);
    Task<bool> LoadWindowAsync(Ref<WindowDefinition> definition, Ref<WindowDetail> detail);

    Task<> OpenRoutine(Ref<WindowDefinition> definition, Ref<WindowDetail> detail, Ref<WindowDetail> parent,
                       Any context);
    void AddWindowToParentView(const WindowDetail& detail, const Ref<WindowDetail>& parent);
    void PrepareWindow(const Ref<WindowDetail>& detail, const Any& context);
    void BeginOpening(const Ref<WindowDetail>& detail);
    void OnWindowOpened(const Ref<WindowDetail>& detail);

    void OnWindowCloseRequest(const Ref<WindowDetail>& detail, bool closeImmediately);
    Ref<WindowDetail> FindWindowToClose(const Ref<WindowDefinition>& definition) const;
    Ref<WindowDetail> FindWindowToClose(std::string_view windowID) const;
    bool CheckIsOpened(const Ref<WindowDetail>& detail) const;
    // The detail is a copy on purpose of the signature: a caller may pass an element of
    // openedWindows_ or windowDetailInFocus_, and closing changes both. With a reference the
    // argument could change or vanish halfway.
    bool CloseWindowInternal(Ref<WindowDetail> detail);
    Task<> CloseRoutine(Ref<WindowDetail> detail);
    void CloseWindowImmediatelyInternal(Ref<WindowDetail> detail);
    void ClearWindow(const Ref<WindowDetail>& detail);
    void BeginClosing(const Ref<WindowDetail>& detail);
    void CleanupClosedWindow(const Ref<WindowDetail>& detail, Pooling pooling);
    void RemoveWindowFromParentView(BaseWindowController& window);
    void ReleaseWindow(const Ref<WindowDetail>& detail);

    void DispatchWindowEventSignal(WindowEventType type, const Ref<WindowDetail>& detail);
    // The focus moves to a new window while that is still opening, and goes back to the one below
    // when the upper one closes.
    void UpdateFocus();
    // Must bear being entered again: the occlusion hooks it leads to may close or open windows,
    // also the very one that covers. What the windows end up with has to fit the newest stack, not
    // the one this pass started from.
    void UpdateOcclusionStates();

    Ref<Camera> MainCamera_;
    bool PreloadEnabled_ = true;
    bool PreloadWindowsOnLoad_ = true;
    bool MoveCanvasesToRoot_ = true;
    Ref<RectTransform> TopUI_, MainUI_, BottomUI_;
    bool DisableBottomUIDuringLoading_ = true;
    bool DisableTopUIDuringLoading_ = true;
    Ref<WindowPositionTranslator> WindowPositionTranslator_;
    Ref<WindowDefinition> ErrorMessageWindowDefinition_;
    bool RethrowErrorInWindows_ = false;
    bool HideBottomUIWhenOccluded_ = true;
    bool DisableBlurredBackgrounds_ = false;
    LayerMask BlurredBackgroundIgnoreLayers_;

    Ref<ABaseParentViewBehaviour> topLayerParentView_, bottomLayerParentView_;
    Ref<EventBehaviour> mainLayerViewEvents_, rootLayerViewEvents_;
    Ref<RectTransform> windowLoadTempParent_;

    WindowDetailPool windowDetailPool_;
    WindowsStorage allWindows_;
    // Given out by reference through OpenedWindows. Hooks, callbacks and listeners can open or
    // close windows and so change it, which makes iterators into it invalid. Loop over a copy if
    // the loop calls any of them.
    std::vector<Ref<WindowDetail>> openedWindows_;
    Ref<WindowDetail> windowDetailInFocus_;
    // Turns false as soon as the last covering window starts to close, not when it is gone, so
    // that what lies below is there during the animation.
    bool viewOccluded_ = false;
    int latestOcclusionUpdate_ = 0;
    bool windowsPreloadDone_ = false;

    Signal<WindowEventType, const Ref<WindowDetail>&> windowEventSignal_;
    Signal<bool> viewOcclusionChangeSignal_;
    Signal<std::exception_ptr> windowErrorSignal_;
    Signal<> windowsPreloadedSignal_;
};

} // namespace Qorv
