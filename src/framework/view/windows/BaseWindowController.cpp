/*
 * Carries a window through opening, focus, occlusion and closing, as told by the window manager.
 * Each change is stored first and then announced to the hooks, which may themselves close, open or
 * hide windows, so the code checks the state again after running them. Close requests only go out
 * through a signal. Whether the window takes input is worked out in one place from visibility,
 * animation and the wish of the game, and animations switch it off in between.
 */
#include "framework/view/windows/BaseWindowController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Raycaster.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/animation/AWindowAnimationController.h"
#include "framework/view/windows/blur/WindowBlurredBackground.h"

namespace Qorv {

using StagelExtensions::GetOrAddComponent;

REGISTER_ENUM(WindowOccludingView, Never, SinceOpening, SinceOpened);
REGISTER_ENUM(WindowOccludedAction, None, Hide, Deactivate);
REGISTER_TYPE(BaseWindowController);

void BaseWindowController::Describe(TypeBuilder<BaseWindowController>& type) {
    type.Base<ABaseParentViewBehaviour>();
    type.Implements<IMasterViewBehaviour>();
    type.Implements<IBackKeyHandler>();
    type.Requires<CanvasGroup>();
    type.Requires<Raycaster>();
    type.Field("CloseWindowOnBackPress", &BaseWindowController::CloseWindowOnBackPress_);
    type.Field("ReturnValue", &BaseWindowController::ReturnValue_);
    type.Field("AnimationController", &BaseWindowController::AnimationController_);
    type.Field("BlurredBackground", &BaseWindowController::BlurredBackground_);
    type.Field("WindowOccludesView", &BaseWindowController::WindowOccludesView_);
    type.Field("ActionOnBeingOccluded", &BaseWindowController::ActionOnBeingOccluded_);
}

void BaseWindowController::OnCreate() {
    ABaseParentViewBehaviour::OnCreate();
    Group().Alpha(1);
    // A controller set in the fields wins over one found on the object. With neither, the window
    // opens and closes without animation.
    if (!AnimationController_) AnimationController_ = GetComponent<AWindowAnimationController>();
}

void BaseWindowController::OnDestroy() {
    ABaseParentViewBehaviour::OnDestroy();
    windowDetail_ = nullptr;
    if (BlurredBackground_) BlurredBackground_->ReleaseBackground();
    // From here on a close request reaches nobody.
    onCloseRequestSignal_.RemoveAllListeners();
}

void BaseWindowController::CloseWindow(const Any& result, const WindowClosedCallback& onCloseCallback) {
    onCloseRequestSignal_.Dispatch(false, result, onCloseCallback);
}

void BaseWindowController::CloseWindowImmediately(const Any& result, const WindowClosedCallback& onCloseCallback) {
    onCloseRequestSignal_.Dispatch(true, result, onCloseCallback);
}

void BaseWindowController::HandleBackKeyPress() {
    // Without a return value set, the window closes with an empty result.
    if (CloseWindowOnBackPress_) CloseWindow(ReturnValue_ ? ReturnValue_->GetValue() : Any());
}

void BaseWindowController::HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {
    if (eventID != CloseWindowEvent::EventName) return;
    // Taken even if it carries no request, so that it goes no further than this window.
    stopPropagation = true;
    if (!param.HasValue()) return;
    const auto request = param.Get<CloseWindowEvent>();
    onCloseRequestSignal_.Dispatch(request.Immediately, request.Result, {});
}

// Takes a reference to the step, which is fine because the step runs before this returns.
bool BaseWindowController::TryRun(std::string_view method, FunctionRef<void()> step) {
    try {
        step();
        return true;
    } catch (...) {
        WindowManager::ReportHookError(*this, Format(" in method '{0}' - Read previous exception!", method));
        return false;
    }
}

void BaseWindowController::State(WindowState state) {
    // Stored before the hook, so that listeners already read the new state.
    state_ = state;
    TryRun("OnWindowStateChange", [&] { OnWindowStateChange(); });
}

void BaseWindowController::HasFocus(bool hasFocus) {
    hasFocus_ = hasFocus;
    TryRun("OnWindowFocusChange", [&] { OnWindowFocusChange(hasFocus); });
    TryRun("OnWindowStateChange", [&] { OnWindowStateChange(); });
    // Comes last, so the focus and state hooks have run before the window is called ready.
    CheckReadyState();
}

void BaseWindowController::IsOccluded(bool isOccluded) {
    if (isOccluded == isOccluded_) return;
    ChangeOcclusionState(isOccluded);
    TryRun("OnWindowStateChange", [&] { OnWindowStateChange(); });
}

void BaseWindowController::Interactive(bool interactive) {
    // Kept apart from the actual input state, so the wish outlasts hiding and animations.
    explicitInteractive_ = interactive;
    UpdateInteractiveState();
}

void BaseWindowController::WindowWillOpen(WindowHidingBehaviour hidingBehaviour) {
    // Lets OnWindowReady run again when the same window is opened another time.
    windowReady_ = hasFocus_ = false;
    const auto manager = AGame::Service<WindowManager>();
    if (!BlurredBackground_ || !manager || manager->DisableBlurredBackgrounds()) return;

    // The window must not appear in its own background.
    const float alpha = Group().Alpha();
    // Transparent only while the background is made. The old alpha is put back below even if that
    // fails, since TryRun catches the exception.
    if (hidingBehaviour == WindowHidingBehaviour::Hide) Group().Alpha(0);
    BlurredBackground_->Enabled(true);
    if (const auto captured = BlurredBackground_.As<WindowBlurredBackground>())
        captured->SetLayerMask(~manager->BlurredBackgroundIgnoreLayers());
    TryRun("CreateBackground", [&] { BlurredBackground_->CreateBackground(); });
    Group().Alpha(alpha);
}

Task<bool> BaseWindowController::WindowOpeningHandler() {
    if (!AnimationController_) {
        OnWindowOpenAnimationFinished();
        co_return false;
    }
    // Fetched before the wait, because destruction during the animation clears the window detail.
    const CancellationToken closing = windowDetail_->UntilClosing();
    UpdateInteractiveState();
    // The animation has not started yet, so the update above may have let input in.
    Group().Interactable(false);
    try {
        co_await AnimationController_->AnimateOpen();
    } catch (...) {
        // A destroyed window has nothing left to recover, and its members must not be used.
        if (IsDestroyed()) throw;
        WindowManager::ReportHookError(*this, " in method 'AnimateOpen' - Read previous exception!");
        if (!closing.IsCancellationRequested()) RecoverFromFailedOpenAnimation();
    }
    // Asked again because the window may have been closed during the wait or by the recovery. It
    // then skips the opened hook, though the result still says that there was an animation.
    if (!IsDestroyed() && !closing.IsCancellationRequested()) OnWindowOpenAnimationFinished();
    co_return true;
}

// A window that stays in its closed look would take all touches, unseen.
void BaseWindowController::RecoverFromFailedOpenAnimation() {
    if (!TryRun("SetToOpenedState", [&] { AnimationController_->SetToOpenedState(); })) CloseWindowImmediately();
}

void BaseWindowController::WindowOpeningImmediatelyHandler() {
    if (AnimationController_) AnimationController_->SetToOpenedState();
    OnWindowOpenAnimationFinished();
}

void BaseWindowController::OnWindowOpenAnimationFinished() {
    // Lets input in again after the opening animation. It runs before the hook, so the hook can
    // still switch input off.
    UpdateInteractiveState();
    try {
        OnWindowOpened();
    } catch (...) {
        WindowManager::ReportHookError(*this, " in method 'BaseWindowController.OnWindowOpened', Read Exception above");
    }
}

void BaseWindowController::CheckReadyState() {
    if (windowReady_ || state_ != WindowState::Opened || !hasFocus_) return;
    // Set before the hook, so that a focus change made inside it does not run it twice.
    windowReady_ = true;
    try {
        OnWindowReady();
    } catch (...) {
        WindowManager::ReportHookError(*this,
                                       " in method 'BaseWindowController.OnWindowReady'. See previous exception.");
    }
}

Task<> BaseWindowController::WindowClosingHandler() {
    if (AnimationController_) {
        Group().Interactable(false);
        try {
            co_await AnimationController_->AnimateClose();
        } catch (...) {
            if (IsDestroyed()) throw;
            // A failed animation does not hold up the closing, and the background is still
            // released below.
            WindowManager::ReportHookError(*this, " in method 'AnimateClose' - Read previous exception!");
        }
    }
    if (!IsDestroyed()) OnWindowCloseAnimationFinished();
}

void BaseWindowController::WindowClosingImmediatelyHandler(const Action<>& closingFinishedCallback) {
    Group().Interactable(false);
    // Cuts short an animated close that may still be running, before the callback reports the end.
    EndClosingInProgress();
    closingFinishedCallback();
    // The callback may have opened it again.
    if (!IsDestroyed() && !IsOpeningOrOpened()) OnWindowCloseAnimationFinished();
}

void BaseWindowController::EndClosingInProgress() {
    if (AnimationController_) TryRun("FinishAnimation", [&] { AnimationController_->FinishAnimation(); });
}

void BaseWindowController::OnWindowCloseAnimationFinished() {
    if (BlurredBackground_) BlurredBackground_->ReleaseBackground();
}

void BaseWindowController::ChangeOcclusionState(bool newState) {
    // Stored first, so that the hook and FollowOcclusion both see the new value.
    isOccluded_ = newState;
    TryRun("OnWindowOccludedChange", [&] { OnWindowOccludedChange(newState); });
    // The hook may have closed this window or the one above, or opened another.
    if (isOccluded_ == newState && IsOpeningOrOpened()) FollowOcclusion();
}

void BaseWindowController::FollowOcclusion() {
    switch (ActionOnBeingOccluded_) {
    case WindowOccludedAction::None: return;
    // Hiding leaves the object active and only takes away its looks and input, while Deactivate
    // switches off the whole object.
    case WindowOccludedAction::Hide: return isOccluded_ ? HideWindowInternal() : ShowWindowInternal();
    case WindowOccludedAction::Deactivate:
        TryRun("FollowOcclusion", [&] { isOccluded_ ? DeactivateWindow() : ActivateWindow(); });
    }
}

// The hooks may close or open windows, and so show this one or hide it. The latest change of its looks counts.
void BaseWindowController::HideWindowInternal() {
    // Numbers this change. If hiding is number 1 and its hook shows the window again, that is
    // number 2, and the hiding stops at the check below instead of undoing the newer state.
    const int change = ++latestLooksChange_;
    TryRun("HideWindow", [&] { HideWindow(); });
    if (change != latestLooksChange_) return;
    if (BlurredBackground_) BlurredBackground_->Enabled(false);
    // Only after the hook, which thus still runs on a visible window.
    SetSeen(false);
    TryRun("OnHide", [&] { OnHideView(this); });
    UpdateInteractiveState();
}

void BaseWindowController::ShowWindowInternal() {
    const int change = ++latestLooksChange_;
    // Made visible before the hook, the reverse of the order when hiding.
    SetSeen(true);
    TryRun("ShowWindow", [&] { ShowWindow(); });
    if (change != latestLooksChange_) return;
    TryRun("OnShow", [&] { OnShowView(this); });
    UpdateInteractiveState();
    if (BlurredBackground_) BlurredBackground_->Enabled(true);
}

void BaseWindowController::SetSeen(bool isSeen) {
    Group().Alpha(isSeen ? 1 : 0);
    // Switched together with the alpha, since a transparent window would otherwise still catch
    // touches.
    GetOrAddComponent<Raycaster>(this)->Enabled(isSeen);
    if (const auto canvas = GetComponent<Canvas>()) canvas->Enabled(isSeen);
}

void BaseWindowController::UpdateInteractiveState() {
    const bool isAnimating = AnimationController_ && AnimationController_->IsAnimating();
    // Depends on visibility alone. A window that is animating or made non-interactive thus keeps
    // touches from what lies beneath, without reacting to them itself.
    Group().BlocksRaycasts(IsViewVisible());
    Group().Interactable(IsViewVisible() && explicitInteractive_ && !isAnimating);
}

// Looked up at each use, since a window that waits deactivated is prepared before it is created.
CanvasGroup& BaseWindowController::Group() {
    return *GetOrAddComponent<CanvasGroup>(this);
}

} // namespace Qorv
