/*
 * Opens, closes, pools and destroys windows, which are siblings in the main layer between a top
 * and a bottom layer. OpenWindow takes a pooled detail or loads a new one, and OpenRoutine then
 * prepares, shows and announces it. Closing runs through BeginClosing, the closing handler and
 * CleanupClosedWindow, which keeps or destroys the instance. openedWindows_ holds the open ones
 * from oldest to newest, while focus and occlusion are worked out from the sibling order. Nearly
 * every step can run hooks that open or close windows, so tokens, lists and states are checked
 * again after them.
 */
#include "framework/view/windows/WindowManager.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"
#include "framework/core/services/IGameLoader.h"
#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowPositionTranslator.h"
#include "framework/view/windows/WindowPreloader.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {
namespace {

using StagelExtensions::GetOrAddComponent;

constexpr std::string_view PreloadPreference = "Qorv_Window_PreloadTurnedOn";
// Details made ahead at loading, without any window instance in them.
constexpr int SpareDetails = 5;

std::string IdOf(const WindowDetail& detail) {
    // A detail has no definition while its template loads, and its ID then reads as empty.
    return detail.GetWindowDefinition() ? detail.GetWindowDefinition()->ID() : "";
}

// With SinceOpened, what lies under stays visible until the opening is through. A closing window
// hides nothing in either case.
bool HidesWhatIsUnder(const BaseWindowController& window) {
    switch (window.WindowOccludesView()) {
    case WindowOccludingView::SinceOpening: return window.IsOpeningOrOpened();
    case WindowOccludingView::SinceOpened: return window.State() == WindowState::Opened;
    default: return false;
    }
}

// Parent and child are linked through the view events only. In the hierarchy all windows are
// siblings in the main layer, so transform children would find nothing here.
std::vector<Ref<BaseWindowController>> ChildWindowsOf(const BaseWindowController& window) {
    std::vector<Ref<BaseWindowController>> children;
    for (const Ref<EventBehaviour>& child : window.ChildEventBehaviors())
        if (const auto childWindow = child.As<BaseWindowController>()) children.push_back(childWindow);
    return children;
}

// The last sibling lies on top, hence the walk from the end. The result is a list of its own, so
// hooks called while going through it may add or remove windows in the layer.
std::vector<Ref<BaseWindowController>> WindowsFromTheTop(const Transform& layer) {
    std::vector<Ref<BaseWindowController>> windows;
    for (int index = layer.ChildCount() - 1; index >= 0; --index)
        if (const auto window = layer.GetChild(index).GetComponent<BaseWindowController>()) windows.push_back(window);
    return windows;
}

// The place of the topmost among a window and all that were opened from it.
int TopIndexOfFamily(const BaseWindowController& window) {
    // With the window at 2, its children at 3 and 4, and a child of the latter at 5, the answer is
    // 5.
    int top = window.GetTransform().SiblingIndex();
    for (const Ref<BaseWindowController>& child : ChildWindowsOf(window))
        top = std::max(top, TopIndexOfFamily(*child));
    return top;
}

void AddViewToLayer(EventBehaviour& layer, const Ref<Transform>& root, const Ref<EventBehaviour>& behaviour,
                    bool asFirstChild) {
    // Without a root nothing happens, while a root without a behaviour is placed but gets no view
    // events.
    if (!root) return;
    root->SetParent(&layer.GetTransform(), Keep::LocalPlacement);
    if (behaviour) layer.AddChildBehaviour(behaviour);
    if (asFirstChild)
        root->SetAsFirstSibling();
    else
        root->SetAsLastSibling();
}

void LogNotOpen(std::string_view windowID) {
    Debug::LogErrorFormat("{0}Can't close window with ID '{1}', not found in open windows.", WindowManager::LogHeader,
                          windowID);
}

// A copy, because closing erases entries from the list that is passed in.
std::vector<Ref<WindowDetail>> NewestFirst(const std::vector<Ref<WindowDetail>>& windows) {
    return {windows.rbegin(), windows.rend()};
}

} // namespace

REGISTER_ENUM(WindowEventType, Opening, Open, Closing, Closed, AllClosed);
REGISTER_TYPE(WindowManager);

void WindowManager::Describe(TypeBuilder<WindowManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IWindowManager>();
    type.Field("MainCamera", &WindowManager::MainCamera_);
    type.Field("PreloadEnabled", &WindowManager::PreloadEnabled_);
    type.Field("PreloadWindowsOnLoad", &WindowManager::PreloadWindowsOnLoad_);
    type.Field("MoveCanvasesToRoot", &WindowManager::MoveCanvasesToRoot_);
    type.Field("TopUI", &WindowManager::TopUI_);
    type.Field("MainUI", &WindowManager::MainUI_);
    type.Field("BottomUI", &WindowManager::BottomUI_);
    type.Field("DisableBottomUIDuringLoading", &WindowManager::DisableBottomUIDuringLoading_);
    type.Field("DisableTopUIDuringLoading", &WindowManager::DisableTopUIDuringLoading_);
    type.Field("WindowPositionTranslator", &WindowManager::WindowPositionTranslator_).Required();
    type.Field("ErrorMessageWindowDefinition", &WindowManager::ErrorMessageWindowDefinition_);
    type.Field("RethrowErrorInWindows", &WindowManager::RethrowErrorInWindows_);
    type.Field("HideBottomUIWhenOccluded", &WindowManager::HideBottomUIWhenOccluded_);
    type.Field("DisableBlurredBackgrounds", &WindowManager::DisableBlurredBackgrounds_);
    type.Field("BlurredBackgroundIgnoreLayers", &WindowManager::BlurredBackgroundIgnoreLayers_);
}

// Loading

Task<> WindowManager::LoadRoutine(Action<float> progress) {
    // The outer layers stay off until the whole game has loaded, where the settings ask for it.
    // The last step of this routine switches them on again.
    ActivateOuterLayers(false);
    windowDetailPool_.InitWindowDetailsPool(SpareDetails);
    SetupLayers();
    SetupWindowLoadTempParent();
    WindowDetail::WindowCloseRequest().AddListener(Bind<&WindowManager::OnWindowCloseRequest>(this));
    if (PreloadWindowsOnLoad_) co_await PreloadWindows(progress);

    const Action<> activate = Bind(this, [](WindowManager& self) { self.ActivateOuterLayers(true); });
    // With a game loader the layers wait for its signal, as other services may still be loading.
    // Without one there is nothing to wait for.
    if (const auto loader = AGame::Service<IGameLoader>())
        loader->LoadCompletedSignal().AddOnce(activate);
    else
        activate();
}

void WindowManager::ActivateOuterLayers(bool active) {
    if (DisableTopUIDuringLoading_) TopUI_->GetObject().SetActive(active);
    if (DisableBottomUIDuringLoading_) BottomUI_->GetObject().SetActive(active);
}

// Builds the tree that view events travel through, adding components that the layers don't bring
// along. It must run before any window is loaded, since opening a window relies on
// mainLayerViewEvents_.
void WindowManager::SetupLayers() {
    topLayerParentView_ = GetOrAddComponent<ParentViewBehaviour>(TopUI_);
    bottomLayerParentView_ = GetOrAddComponent<ParentViewBehaviour>(BottomUI_);
    mainLayerViewEvents_ = GetOrAddComponent<EventBehaviour>(MainUI_);
    rootLayerViewEvents_ = GetOrAddComponent<EventBehaviour>(this);
    topLayerParentView_->AddChildBehaviour(mainLayerViewEvents_);
    bottomLayerParentView_->AddChildBehaviour(mainLayerViewEvents_);
    rootLayerViewEvents_->AddChildBehaviour(topLayerParentView_);
    // These layers are never opened like a window, so they are marked as shown here for the views
    // below them to work.
    topLayerParentView_->OnShowView(nullptr);
    bottomLayerParentView_->OnShowView(nullptr);

    for (const Ref<RectTransform>& layer : {TopUI_, MainUI_, BottomUI_}) {
        GetOrAddComponent<Canvas>(layer);
        if (!MoveCanvasesToRoot_) continue;
        layer->SetParent(nullptr);
        layer->SetAsLastSibling();
    }
}

// Nothing of a template runs or shows while it stands under this one.
void WindowManager::SetupWindowLoadTempParent() {
    const Ref<SceneObject> object = SceneObject::Create<RectTransform>("WindowLoadTempParent");
    object->SetActive(false);
    windowLoadTempParent_ = object->GetComponent<RectTransform>();
    // It has no window controller, so walks over the main layer skip it together with the
    // templates loading under it.
    windowLoadTempParent_->SetParent(MainUI_, Keep::LocalPlacement);
}

void WindowManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    WindowDetail::WindowCloseRequest().RemoveListener(Bind<&WindowManager::OnWindowCloseRequest>(this));
    // Recycling cancels the token of each opening, so routines that are still waiting stop at
    // their next check instead of working on a destroyed manager.
    allWindows_.RunOnAllWindowDetails([](const Ref<WindowDetail>& detail) { detail->Recycle(); });
    openedWindows_.clear();
    // As roots of their own they would outlive the manager.
    for (const Ref<RectTransform>& layer : {TopUI_, MainUI_, BottomUI_})
        if (layer && MoveCanvasesToRoot_) Destroy(Ref(&layer->GetObject()));
}

bool WindowManager::PreloadUserTurnedOn() {
    // Preloading counts as on until the user has turned it off.
    return Preferences::GetInt(PreloadPreference, 1) == 1;
}

void WindowManager::PreloadUserTurnedOn(bool isOn) {
    Preferences::SetInt(PreloadPreference, isOn);
    Preferences::Save();
}

Task<> WindowManager::PreloadWindows(Action<float> onProgressCallback) {
    // Runs through once at most; later calls return without reporting progress.
    if (!IsPreloadAllowed() || windowsPreloadDone_) co_return;
    co_await Wait::NextFrame();
    // The manager may have been destroyed during the frame it waited.
    if (IsDestroyed()) co_return;

    std::vector<Ref<WindowDefinition>> definitions = WindowDefinitions();
    std::erase_if(definitions, [](const Ref<WindowDefinition>& definition) {
        return !definition || definition->PreloadSetting() != WindowPreloadSetting::Preload;
    });
    const auto progress = New<WindowsPreloadProgressHandler>(int(definitions.size()), onProgressCallback);
    std::vector<Task<>> loads;
    // All loads are started first and then awaited together, so they don't queue up behind each
    // other.
    for (const Ref<WindowDefinition>& definition : definitions)
        loads.push_back(PreloadWindowAsync(definition, progress));
    co_await WhenAll(loads);

    // Without any definition to preload, no load reports progress, and this is the only report.
    onProgressCallback(1);
    windowsPreloadDone_ = true;
    windowsPreloadedSignal_.Dispatch();
}

Task<> WindowManager::PreloadWindowAsync(Ref<WindowDefinition> definition,
                                         Ref<WindowsPreloadProgressHandler> progress) {
    const Ref<WindowDetail> detail = windowDetailPool_.GetWindowDetailFromPool();
    const bool isBound = co_await LoadWindowAsync(definition, detail);
    // If nothing was bound, LoadWindowAsync has already returned the detail to the pool, so it
    // mustn't be touched here.
    if (isBound) {
        detail->State(WindowState::Pooled);
        // Puts the fresh instance away like a closed window. The argument lets its OnWindowClosed
        // hook tell this from a real close.
        detail->ClosedBehavior(true);
    }
    // Reported for a failed template too, so that the progress can still reach its end.
    progress->Report(definition);
}

// Only a bound detail joins allWindows_. One whose template has no controller goes back to the
// spare details, and one whose load threw is recycled before the error is passed on.
Task<bool> WindowManager::LoadWindowAsync(Ref<WindowDefinition> definition, Ref<WindowDetail> detail) {
    bool isBound = false;
    try {
        isBound = co_await detail->LoadWindowAsync(definition, MainUI_, windowLoadTempParent_);
    } catch (...) {
        detail->Recycle();
        throw;
    }
    // Checked before the lists are touched, as the manager may be gone after the wait.
    if (IsDestroyed()) co_return false;
    if (isBound)
        allWindows_.AddWindowDetail(detail);
    else
        windowDetailPool_.AddWindowDetailToPool(detail);
    co_return isBound;
}

// Opening

Ref<WindowDetail> WindowManager::OpenWindowOnRoot(const Ref<WindowDefinition>& windowDefinition, const Any& context,
                                                  const WindowClosedCallback& onClosedCallback,
                                                  const WindowOpenedCallback& onOpenedCallback) {
    return OpenWindow(windowDefinition, nullptr, context, onClosedCallback, onOpenedCallback);
}

Ref<WindowDetail> WindowManager::OpenWindow(const Ref<WindowDefinition>& windowDefinition,
                                            const BaseWindowController& parent, const Any& context,
                                            const WindowClosedCallback& onClosedCallback,
                                            const WindowOpenedCallback& onOpenedCallback) {
    return OpenWindow(windowDefinition, parent.GetWindowDetail(), context, onClosedCallback, onOpenedCallback);
}

// Gives the caller a handle at once and leaves the rest to OpenRoutine. If the load fails, that
// handle merely stops being in use and no callback runs.
Ref<WindowDetail> WindowManager::OpenWindow(const Ref<WindowDefinition>& windowDefinition,
                                            const Ref<WindowDetail>& parent, const Any& context,
                                            const WindowClosedCallback& onClosedCallback,
                                            const WindowOpenedCallback& onOpenedCallback) {
    if (!windowDefinition) {
        Debug::LogErrorFormat("{0}OpenWindow - parameter windowDefinition is null!", LogHeader);
        return nullptr;
    }
    Ref<WindowDetail> detail;
    // Only pooled instances are taken. Opening a definition whose window is already open therefore
    // gives a second instance.
    if (!TryGetPreloadedWindow(windowDefinition, detail)) detail = windowDetailPool_.GetWindowDetailFromPool();
    // Has to come before OpenRoutine, which reads the token of the new opening in its first line.
    detail->BeginUse();
    // Both callbacks are in place before the routine starts, because a pooled window has no load
    // to wait for and its hooks may close it right away.
    if (onOpenedCallback) detail->OnOpened().Add(onOpenedCallback);
    if (onClosedCallback) detail->OnClosed().Add(onClosedCallback);
    OpenRoutine(windowDefinition, detail, parent, context).Forget();
    return detail;
}

Ref<WindowDetail> WindowManager::OpenErrorWindow(const Any& context) {
    if (ErrorMessageWindowDefinition_) return OpenWindowOnRoot(ErrorMessageWindowDefinition_, context);
    Debug::LogErrorFormat("{0}Can't open error window, no error window definition found!", LogHeader);
    return nullptr;
}

// Every step runs other people's code, which may close the window, and then even open it anew.
Task<> WindowManager::OpenRoutine(Ref<WindowDefinition> definition, Ref<WindowDetail> detail, Ref<WindowDetail> parent,
                                  Any context) {
    // The token belongs to this opening alone, which the state can't tell. If a hook closes a
    // pooled window and its close callback reopens it, the state may read Opening again, but this
    // token is cancelled and the old routine stops.
    const CancellationToken closing = detail->UntilClosing();
    if (detail->State() != WindowState::Pooled) {
        const bool isBound = co_await LoadWindowAsync(definition, detail);
        if (!isBound) co_return;
    }
    const Ref<BaseWindowController> window = detail->GetWindowController();
    // Listed before any hook runs, since a window that isn't in the list can't be closed.
    openedWindows_.push_back(detail);
    window->WindowWillOpen(definition->PoolingBehaviour());
    // Placed before the prepare hook, because a child opened from that hook takes its own place
    // from this window's.
    AddWindowToParentView(*detail, parent);

    PrepareWindow(detail, context);
    // A close during the prepare hook is accepted, as the state isn't Opening yet. Its animation
    // may still be running, whereas after a failed preparation ClearWindow has already finished
    // everything.
    if (closing.IsCancellationRequested()) {
        // Nobody has seen it, so it isn't seen closing either.
        if (window->State() == WindowState::Closing) window->EndClosingInProgress();
        co_return;
    }
    BeginOpening(detail);
    if (closing.IsCancellationRequested()) co_return;
    co_await window->WindowOpeningHandler();
    if (!closing.IsCancellationRequested() && window) OnWindowOpened(detail);
}

void WindowManager::AddWindowToParentView(const WindowDetail& detail, const Ref<WindowDetail>& parent) {
    const Ref<BaseWindowController>& window = detail.GetWindowController();
    Transform& root = window->GetTransform();
    // Besides being the place for a window without a parent, this keeps the index below simple:
    // taking the last sibling out shifts none of the others.
    root.SetAsLastSibling();
    // The parent may have closed while the template was loading.
    if (!IsWindowOpened(parent) || parent == &detail) {
        mainLayerViewEvents_->AddChildBehaviour(window);
        return;
    }
    // With the parent at 0, another window at 1 and this one at 2, it moves to 1 and the other
    // window to 2. A parent with open children gets it above all of them.
    root.SiblingIndex(TopIndexOfFamily(*parent->GetWindowController()) + 1);
    parent->GetWindowController()->AddChildBehaviour(window);
}

void WindowManager::PrepareWindow(const Ref<WindowDetail>& detail, const Any& context) {
    const CancellationToken closing = detail->UntilClosing();
    const Ref<BaseWindowController> window = detail->GetWindowController();
    const bool isPrepared = window->TryRun("PrepareToOpenWindow", [&] { window->PrepareToOpenWindow(context); });
    // If the hook has closed the window itself before failing, the cleanup is already under way
    // and mustn't be started twice.
    if (!isPrepared && !closing.IsCancellationRequested()) ClearWindow(detail);
}

void WindowManager::BeginOpening(const Ref<WindowDetail>& detail) {
    const CancellationToken closing = detail->UntilClosing();
    const Ref<BaseWindowController> window = detail->GetWindowController();
    // From here until Opened a normal close is refused, so only an immediate one can cancel the
    // token in the steps below.
    detail->State(WindowState::Opening);
    if (closing.IsCancellationRequested()) return;
    window->TryRun("OnWindowOpening", [&] { window->OnWindowOpening(); });
    if (closing.IsCancellationRequested()) return;
    DispatchWindowEventSignal(WindowEventType::Opening, detail);
    // Noted before OpenBehavior wakes the window. The focus update that follows passes over an
    // inactive window, so it has to be repeated at the end.
    const bool wasInactive = !window->GetObject().ActiveSelf();
    UpdateFocus();
    UpdateOcclusionStates(); // A pooled window is still occluded if it was closed under another.
    if (closing.IsCancellationRequested()) return;
    detail->OpenBehavior();
    // A hook may have opened another over it before it could be seen.
    if (!closing.IsCancellationRequested() && window->IsOccluded()) window->FollowOcclusion();
    // Only an active window can have the focus.
    if (wasInactive) UpdateFocus();
}

void WindowManager::OnWindowOpened(const Ref<WindowDetail>& detail) {
    const Ref<BaseWindowController> window = detail->GetWindowController();
    detail->State(WindowState::Opened);
    // A state listener may have closed the window, and Open mustn't be announced after its
    // Closing.
    if (detail->State() != WindowState::Opened) return;
    DispatchWindowEventSignal(WindowEventType::Open, detail);
    // Such a window starts to hide what lies under it only now. For SinceOpening this was settled
    // in BeginOpening.
    if (window->WindowOccludesView() == WindowOccludingView::SinceOpened) UpdateOcclusionStates();
    window->CheckReadyState();
}

// Closing

bool WindowManager::CloseWindow(const Ref<WindowDefinition>& windowDefinition, const Any& result) {
    const Ref<WindowDetail> detail = FindWindowToClose(windowDefinition);
    return detail && CloseWindow(detail, result);
}

bool WindowManager::CloseWindow(std::string_view windowID, const Any& result) {
    const Ref<WindowDetail> detail = FindWindowToClose(windowID);
    return detail && CloseWindow(detail, result);
}

bool WindowManager::CloseWindow(const Ref<WindowDetail>& windowDetail, const Any& result) {
    if (!CheckIsOpened(windowDetail)) return false;
    // An empty result leaves the stored one alone. A controller's request has already put its
    // result into the detail and arrives here without one.
    if (result.HasValue() && windowDetail->TakesResult(false)) windowDetail->SetWindowResult(result);
    return CloseWindowInternal(windowDetail);
}

bool WindowManager::CloseWindowImmediately(const Ref<WindowDefinition>& windowDefinition) {
    const Ref<WindowDetail> detail = FindWindowToClose(windowDefinition);
    return detail && CloseWindowImmediately(detail);
}

bool WindowManager::CloseWindowImmediately(std::string_view windowID) {
    const Ref<WindowDetail> detail = FindWindowToClose(windowID);
    return detail && CloseWindowImmediately(detail);
}

// Also accepts a window that is opening or already closing; the latter only has its running close
// cut short.
bool WindowManager::CloseWindowImmediately(const Ref<WindowDetail>& windowDetail) {
    if (!CheckIsOpened(windowDetail)) return false;
    CloseWindowImmediatelyInternal(windowDetail);
    return true;
}

void WindowManager::CloseAllWindows() {
    // Closing one window can close others through hooks and callbacks, so each is looked up again
    // before its turn. Otherwise it would be logged as an error.
    for (const Ref<WindowDetail>& detail : NewestFirst(openedWindows_))
        if (IsWindowOpened(detail)) CloseWindow(detail);
}

void WindowManager::CloseAllWindowsImmediately() {
    for (const Ref<WindowDetail>& detail : NewestFirst(openedWindows_))
        if (IsWindowOpened(detail)) CloseWindowImmediately(detail);
}

// The detail has stored the result and the callback before sending the request, so only the way of
// closing is passed on.
void WindowManager::OnWindowCloseRequest(const Ref<WindowDetail>& detail, bool closeImmediately) {
    if (closeImmediately)
        CloseWindowImmediately(detail);
    else
        CloseWindow(detail);
}

Ref<WindowDetail> WindowManager::FindWindowToClose(const Ref<WindowDefinition>& definition) const {
    const Ref<WindowDetail> detail = GetOpenedWindow(definition);
    if (!detail) LogNotOpen(definition->ID());
    return detail;
}

Ref<WindowDetail> WindowManager::FindWindowToClose(std::string_view windowID) const {
    const Ref<WindowDetail> detail = GetOpenedWindow(windowID);
    if (!detail) LogNotOpen(windowID);
    return detail;
}

// A window whose template is still loading isn't in the list either, and so can't be closed yet.
bool WindowManager::CheckIsOpened(const Ref<WindowDetail>& detail) const {
    if (IsWindowOpened(detail)) return true;
    Debug::LogErrorFormat("{0}Can't close window '{1}' (UID:{2}), not found in open windows.", LogHeader, IdOf(*detail),
                          detail->UniqueID());
    return false;
}

// A window that is opening can only be closed immediately, and one that is closing isn't closed
// again.
bool WindowManager::CloseWindowInternal(Ref<WindowDetail> detail) {
    if (detail->State() == WindowState::Opening || detail->State() == WindowState::Closing) {
        Debug::LogWarningFormat("{0}Window '{1}' (UID:{2}) is already being {3}!", LogHeader, IdOf(*detail),
                                detail->UniqueID(), detail->State() == WindowState::Opening ? "opened" : "closed");
        return false;
    }
    // Done before the routine starts, so the window counts as closing as soon as the caller gets
    // its answer, and a second call is refused.
    BeginClosing(detail);
    CloseRoutine(detail).Forget();
    return true;
}

// The detail is taken by value, because the routine outlives the caller's reference.
Task<> WindowManager::CloseRoutine(Ref<WindowDetail> detail) {
    co_await detail->GetWindowController()->WindowClosingHandler();
    // The manager or the window may have gone while the closing handler was awaited.
    if (!IsDestroyed() && detail->GetWindowController()) CleanupClosedWindow(detail, Pooling::AsDefined);
}

void WindowManager::CloseWindowImmediatelyInternal(Ref<WindowDetail> detail) {
    const Ref<BaseWindowController> window = detail->GetWindowController();
    // Children go first, while their parent is still open and linked to them. CleanupClosedWindow
    // would hand any that remained to the main layer, where they would stay open.
    for (const Ref<BaseWindowController>& child : ChildWindowsOf(*window))
        child->CloseWindowImmediately();
    if (!IsWindowOpened(detail)) return; // A child's close callback has closed it.

    // Closing has been announced already, so the running close is only brought to its end rather
    // than begun again.
    if (detail->State() == WindowState::Closing) return window->EndClosingInProgress();
    BeginClosing(detail);
    window->WindowClosingImmediatelyHandler(
        Bind(this, [detail](WindowManager& self) { self.CleanupClosedWindow(detail, Pooling::AsDefined); }));
}

// A window that failed to prepare is in no state to be used again.
void WindowManager::ClearWindow(const Ref<WindowDetail>& detail) {
    // Goes through the same steps as a normal close but without an animation, so events and close
    // callbacks still reach whoever opened the window. Recycling comes last, since it drops the
    // result and the listeners that the cleanup needs.
    BeginClosing(detail);
    detail->GetWindowController()->OnWindowCloseAnimationFinished();
    CleanupClosedWindow(detail, Pooling::Never);
    detail->Recycle();
}

void WindowManager::BeginClosing(const Ref<WindowDetail>& detail) {
    const Ref<BaseWindowController> window = detail->GetWindowController();
    // Comes first, as it cancels the opening's token before any hook or listener runs.
    detail->State(WindowState::Closing);
    window->TryRun("OnWindowClosing", [&] { window->OnWindowClosing(); });
    DispatchWindowEventSignal(WindowEventType::Closing, detail);
    // A closing window no longer hides anything, so what lies under it is back in view during the
    // close animation. The focus is updated later, in CleanupClosedWindow.
    UpdateOcclusionStates();
}

// Puts the window away in a fixed order: hooks while the controller is still bound, then lists,
// focus and state, and the events last. The detail passed in mustn't be an element of
// openedWindows_ itself, because erasing would change it halfway through.
void WindowManager::CleanupClosedWindow(const Ref<WindowDetail>& detail, Pooling pooling) {
    detail->ClosedBehavior(false);
    RemoveWindowFromParentView(*detail->GetWindowController());
    std::erase(openedWindows_, detail);
    UpdateFocus();

    // A LoadAndStore or Preload window is destroyed as well if preloading isn't allowed or its
    // preparation failed.
    const bool isKept = pooling == Pooling::AsDefined && IsPreloadAllowed() &&
                        detail->GetWindowDefinition()->PreloadSetting() != WindowPreloadSetting::LoadAndDestroy;
    // Set before the release, which unbinds the controller, so that the controller and the state
    // listeners still hear of Closed.
    detail->State(isKept ? WindowState::Pooled : WindowState::Closed);
    UpdateOcclusionStates();
    if (!isKept) ReleaseWindow(detail);

    DispatchWindowEventSignal(WindowEventType::Closed, detail);
    // Asked only after the Closed listeners have run. If one of them has opened a pooled window,
    // the list isn't empty and AllClosed isn't sent.
    if (openedWindows_.empty()) DispatchWindowEventSignal(WindowEventType::AllClosed, nullptr);
    // Last of all, because a close callback may open this very window again, and nothing here may
    // touch it after that.
    detail->DispatchOnClosed();
}

// Its children stay open, so the main layer adopts them. A pooled window would otherwise still own them at its next
// opening, and could even become their child.
void WindowManager::RemoveWindowFromParentView(BaseWindowController& window) {
    window.RemoveFromParent();
    for (const Ref<BaseWindowController>& child : ChildWindowsOf(window)) {
        window.RemoveChildBehaviour(child);
        mainLayerViewEvents_->AddChildBehaviour(child);
    }
}

void WindowManager::ReleaseWindow(const Ref<WindowDetail>& detail) {
    const Ref<BaseWindowController> window = detail->GetWindowController();
    // The hook runs while the instance and its detail are still complete.
    window->TryRun("OnWindowWillBeDestroyed", [&] { window->OnWindowWillBeDestroyed(); });
    allWindows_.RemoveWindowDetail(detail);
    // Has to precede Clear, which lets go of the root object.
    Destroy(detail->RootStagel());
    detail->Clear();
}

// Events, focus and occlusion

void WindowManager::DispatchWindowEventSignal(WindowEventType type, const Ref<WindowDetail>& detail) {
    Logger::Guard([&] { windowEventSignal_.Dispatch(type, detail); });
}

void WindowManager::UpdateFocus() {
    const Ref<WindowDetail> top = GetTopWindow();
    // Set even if the focus doesn't change, so crash reports name no window when none has the
    // focus.
    if (!top) UniversalCrashAnalytics::SetCustomKey("Window", "None");
    if (top == windowDetailInFocus_) return;
    // The new focus is stored before the old window is told. If its hook runs this method again,
    // that run compares with the current value, and this one notices the change afterwards.
    if (const Ref<WindowDetail> previous = std::exchange(windowDetailInFocus_, top)) previous->HasFocus(false);
    if (!top || top != windowDetailInFocus_) return; // The other's hook may have opened or closed windows.
    UniversalCrashAnalytics::SetCustomKey("Window", IdOf(*top));
    top->HasFocus(true);
}

// A window's hook may open or close others, which runs this anew. The latest run is the one that counts.
void WindowManager::UpdateOcclusionStates() {
    const int update = ++latestOcclusionUpdate_;
    bool isHidden = false;
    for (const Ref<BaseWindowController>& window : WindowsFromTheTop(*MainUI_)) {
        // Closing and pooled windows neither hide others nor have their own occlusion changed.
        if (!window->IsOpeningOrOpened()) continue;
        window->IsOccluded(isHidden);
        if (update != latestOcclusionUpdate_) return;
        // Seen from the top, if the second of three windows hides what is under it, the first and
        // the second stay visible and only the third is occluded.
        isHidden = isHidden || HidesWhatIsUnder(*window);
    }
    // After the last window, the flag tells whether the view below all windows is hidden.
    // Listeners are told only when that changes.
    if (std::exchange(viewOccluded_, isHidden) != isHidden)
        Logger::Guard([&] { viewOcclusionChangeSignal_.Dispatch(isHidden); });
    // Uses the stored value, because a listener may have run the update again and changed it. Only
    // the canvas is disabled, so the layer's objects stay active.
    if (HideBottomUIWhenOccluded_) BottomUI_->GetComponent<Canvas>()->Enabled(!viewOccluded_);
}

// Queries

Ref<WindowDetail> WindowManager::GetOpenedWindow(const Ref<WindowDefinition>& definition) const {
    // The list is in the order of opening, so the first match is the oldest. Windows that are
    // still closing are in it too.
    for (const Ref<WindowDetail>& detail : openedWindows_)
        if (detail->GetWindowDefinition() == definition) return detail;
    return nullptr;
}

Ref<WindowDetail> WindowManager::GetOpenedWindow(std::string_view windowID) const {
    for (const Ref<WindowDetail>& detail : openedWindows_)
        if (IdOf(*detail) == windowID) return detail;
    return nullptr;
}

bool WindowManager::TryGetOpenedWindow(const Ref<WindowDefinition>& definition, Ref<WindowDetail>& detail) const {
    // The caller's detail is overwritten in either case, with null if none is open.
    return bool(detail = GetOpenedWindow(definition));
}

bool WindowManager::IsWindowOpened(const Ref<WindowDetail>& detail) const {
    // No null is ever added to the list, so a null detail counts as not open.
    // AddWindowToParentView relies on this for windows without a parent.
    return std::ranges::count(openedWindows_, detail) > 0;
}

Ref<WindowDetail> WindowManager::GetTopWindow(const std::vector<std::string>& windowsToIgnore) const {
    for (const Ref<BaseWindowController>& window : WindowsFromTheTop(*MainUI_)) {
        // This choice decides the focus, so windows that are asleep or closing are passed over.
        if (!window->GetObject().ActiveSelf() || !window->IsOpeningOrOpened()) continue;
        if (std::ranges::count(windowsToIgnore, IdOf(*window->GetWindowDetail())) == 0)
            return window->GetWindowDetail();
    }
    return nullptr;
}

// Unlike GetTopWindow, it counts a closing window, and an inactive one as well.
Ref<WindowDetail> WindowManager::GetFrontWindow() const {
    for (const Ref<BaseWindowController>& window : WindowsFromTheTop(*MainUI_))
        if (window->IsOpeningOrOpened() || window->State() == WindowState::Closing) return window->GetWindowDetail();
    return nullptr;
}

Ref<WindowDetail> WindowManager::GetParentWindowDetail(const SceneObject& object) {
    // The search includes inactive objects, so a window that is asleep or closed is still found as
    // the parent.
    const auto window = object.GetComponentInParent<BaseWindowController>(Search::IncludeInactive);
    return window ? window->GetWindowDetail() : nullptr;
}

const std::vector<Ref<WindowDefinition>>& WindowManager::WindowDefinitions() const {
    return WindowDefinitionsProvider::Instance()->Definitions();
}

Ref<WindowDefinition> WindowManager::GetWindowDefinitionFromID(std::string_view id) const {
    return WindowDefinitionsProvider::Instance()->GetDefinition(id);
}

bool WindowManager::TryGetWindowDefinitionFromID(std::string_view id, Ref<WindowDefinition>& definition) const {
    return bool(definition = GetWindowDefinitionFromID(id));
}

bool WindowManager::TryGetPreloadedWindow(const Ref<WindowDefinition>& definition, Ref<WindowDetail>& detail) const {
    // Asks for the Pooled state, so an instance that is open is never handed out a second time.
    return allWindows_.TryGetWindowDetail(definition, WindowState::Pooled, detail);
}

// Also true for a LoadAndStore window that was opened and put back, and false while the only
// instance is open.
bool WindowManager::IsWindowPreloaded(const Ref<WindowDefinition>& definition) const {
    Ref<WindowDetail> detail;
    return TryGetPreloadedWindow(definition, detail);
}

// Layers

void WindowManager::AddViewToTopUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                                   bool asFirstChild) {
    AddViewToLayer(*topLayerParentView_, rootTransform, rootBehaviour, asFirstChild);
}

void WindowManager::AddViewToBottomUI(const Ref<Transform>& rootTransform, const Ref<EventBehaviour>& rootBehaviour,
                                      bool asFirstChild) {
    AddViewToLayer(*bottomLayerParentView_, rootTransform, rootBehaviour, asFirstChild);
}

void WindowManager::RemoveViewFromTopUI(const Ref<EventBehaviour>& rootBehaviour) {
    // The layer's view exists only once SetupLayers has run. Just the link for view events is cut;
    // the object keeps its place in the hierarchy.
    if (topLayerParentView_) topLayerParentView_->RemoveChildBehaviour(rootBehaviour);
}

void WindowManager::RemoveViewFromBottomUI(const Ref<EventBehaviour>& rootBehaviour) {
    if (bottomLayerParentView_) bottomLayerParentView_->RemoveChildBehaviour(rootBehaviour);
}

Vector3 WindowManager::TransformScreenPositionToWindowSpace(Vector3 screenPosition, bool clampToZPlane) const {
    // The given depth is replaced by the top layer's own, while x and y pass through unchanged.
    if (clampToZPlane) screenPosition.z = TopUI_->LocalPosition().z;
    return WindowPositionTranslator_->ScreenToWorld(screenPosition);
}

Vector3 WindowManager::TransformScreenPositionToTopUI(Vector3 screenPosition, bool clampToZPlane) const {
    return TransformScreenPositionToWindowSpace(screenPosition, clampToZPlane);
}

Vector3 WindowManager::TransformWorldPositionToWindowSpace(Vector3 worldPosition, const Camera& worldCamera) const {
    // Goes by way of the screen: the world's own camera gives the screen point, which is then
    // translated into window space.
    return TransformScreenPositionToWindowSpace(worldCamera.WorldToScreenPoint(worldPosition));
}

// Errors

void WindowManager::DispatchException(const std::exception_ptr& error) {
    // Listeners are told first, since with RethrowErrorInWindows_ the call ends in an exception.
    windowErrorSignal_.Dispatch(error);
    if (RethrowErrorInWindows_) std::rethrow_exception(error);
}

// Must be called from within a catch block, as it reads the current exception, and the window must
// have a detail. If errors are rethrown, the exception leaves through here and so passes the
// caller's catch.
void WindowManager::ReportHookError(const BaseWindowController& window, std::string_view where) {
    Debug::LogException(std::current_exception(), &window);
    Debug::LogErrorFormat("{0}ERROR caught in window {1}{2}", LogHeader, IdOf(*window.GetWindowDetail()), where);
    // Without a registered manager the error is only logged.
    if (const auto manager = AGame::Service<WindowManager>()) manager->DispatchException(std::current_exception());
}

} // namespace Qorv
