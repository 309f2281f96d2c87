/*
 * Runs the rating flow around three stored variables and a cool-down timer. A TryShow method
 * checks IsReadyToShow, starts the cool-down and opens the window. The window then calls
 * PrepareRateFlow, which counts the showing, and CompleteRateFlow, which records the answer and
 * may lead to the store. Both announce themselves on the global event aggregator.
 */
#include "framework/rating/RateAppManager.h"

#include "engine/app/Application.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"
#include "framework/links/external/AExternalLink.h"
#include "framework/rating/RateAppConfig.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(RateAppManager);

void RateAppManager::Describe(TypeBuilder<RateAppManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("RateAppWindowDefinition", &RateAppManager::RateAppWindowDefinition_);
    type.Field("ManualStoreLink", &RateAppManager::ManualStoreLink_);
    type.Field("CooldownTimer", &RateAppManager::CooldownTimer_);
    type.Field("RateAppConfig", &RateAppManager::RateAppConfig_).Required();
    type.Field("NumTimesRateAppShownVariable", &RateAppManager::NumTimesRateAppShownVariable_).Required();
    type.Field("UserRatedAppVariable", &RateAppManager::UserRatedAppVariable_).Required();
    type.Field("UserSentToRateOnStoreVariable", &RateAppManager::UserSentToRateOnStoreVariable_);
}

// The cool-down runs on a timer, so the timer service is named as a dependency.
TypeSet RateAppManager::GetDependencies() const {
    return TypeSet::Of<ITimerManager>();
}

void RateAppManager::OnCreate() {
    AServiceManager::OnCreate();
    if (!CooldownTimer_) CooldownTimer_ = New<TimerHandler>();
    CooldownTimer_->Enable(COOLDOWN_TIMER_ID);
    if (!UserSentToRateOnStoreVariable_) Debug::LogError("UserRatedAppOnStore variable is missing");
}

int RateAppManager::NumTimesRateAppShown() const {
    return NumTimesRateAppShownVariable_->GetValue();
}

bool RateAppManager::UserRatedApp() const {
    return UserRatedAppVariable_->GetValue();
}

bool RateAppManager::UserSentToRateOnStore() const {
    return UserSentToRateOnStoreVariable_->GetValue();
}

bool RateAppManager::IsReadyToShow() const {
    return !IsPlayerDone() && !CooldownTimer_->IsRunning() &&
           ConditionExtensions::TryEvaluate(RateAppConfig_->ShowCondition());
}

// With a minimum of 5, a rating of 4 ends the asking unless ShowRatingWhenFilteredOut is on, since
// the player wasn't sent to the store. A rating of 5 ends it either way.
bool RateAppManager::IsPlayerDone() const {
    return UserRatedApp() && (!RateAppConfig_->ShowRatingWhenFilteredOut() || UserSentToRateOnStore());
}

bool RateAppManager::TryShowRateAppWindow() {
    Ref<WindowDetail> window;
    return TryShowRateAppWindow(window);
}

// The cool-down starts before the window opens, so a second call meanwhile finds the timer running
// and returns false. On failure the caller's window is null, not a leftover.
bool RateAppManager::TryShowRateAppWindow(Ref<WindowDetail>& window) {
    window = nullptr;
    if (!IsReadyToShow()) return false;
    StartCooldown();
    window = AGame::Service<WindowManager>()->OpenWindowOnRoot(RateAppWindowDefinition_);
    return true;
}

Task<bool> RateAppManager::TryShowRateAppWindowAsync() {
    if (!IsReadyToShow()) co_return false;
    StartCooldown();
    co_await OpenWindowAndWait(RateAppWindowDefinition_);
    co_return true;
}

void RateAppManager::StartCooldown() {
    CooldownTimer_->StartTimer(RateAppConfig_->PopupCooldown());
}

void RateAppManager::PrepareRateFlow() {
    NumTimesRateAppShownVariable_->SetValue(NumTimesRateAppShown() + 1);
    AGame::GlobalEventAggregator()->Trigger(EventRateAppShown{});
}

// Starts the cool-down here too, so that it counts from the answer and not just from the opening.
// An empty rating means that the player gave none: it is announced but not recorded, and they can
// be asked again later. The callback comes last, after the store may have been opened.
void RateAppManager::CompleteRateFlow(std::optional<int> rating, const Action<>& continueCallback) {
    StartCooldown();
    AGame::GlobalEventAggregator()->Trigger(EventRateAppResult{.Rating = rating});
    if (rating) RecordRating(*rating);
    continueCallback();
}

// Any rating counts as having rated, even one too low for the store. At the default minimum, 4
// stops at the check and 5 goes on.
void RateAppManager::RecordRating(int rating) {
    UserRatedAppVariable_->SetValue(true);
    if (rating < RateAppConfig_->FilteredMinRating()) return;
    UserSentToRateOnStoreVariable_->SetValue(true);
    OpenManualRating();
}

// Changes none of the stored variables, so a player who comes here by the manual button can still
// be asked. The market scheme is Android's way to open an app's store page.
void RateAppManager::OpenManualRating() {
    if (ManualStoreLink_) return ManualStoreLink_->Open();
    Device::OpenLink("market://details?id=" + Application::Identifier());
}

// The timer is told to expire on the next frame, so IsReadyToShow may still be false right after
// this call.
void RateAppManager::ResetState() {
    NumTimesRateAppShownVariable_->SetValue(0);
    UserRatedAppVariable_->SetValue(false);
    UserSentToRateOnStoreVariable_->SetValue(false);
    CooldownTimer_->ExpireTimer(IfPaused::Unpause, Expiry::NextFrame);
}

} // namespace Qorv
