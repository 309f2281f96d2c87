/*
 * Passes notification calls on to platformImplementation_, which is null until Initialize() sets
 * it. Before that, scheduling and cancelling do nothing and the questions about the enabled state
 * answer false. The phone's settings and its permission go to the INotificationCenter service
 * instead, and dependencies and the change signal come straight from the Android object, so these
 * don't depend on Initialize().
 */
#include "framework/notifications/platform/OrmunNotificationsImplementation.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(OrmunNotificationsImplementation);

void OrmunNotificationsImplementation::Describe(TypeBuilder<OrmunNotificationsImplementation>& type) {
    type.Base<ANotificationsImplementation>();
    type.Field("AndroidImplementation", &OrmunNotificationsImplementation::AndroidImplementation_);
    type.Field("IOSImplementation", &OrmunNotificationsImplementation::IOSImplementation_);
}

void OrmunNotificationsImplementation::PopulateDependencies(TypeSet& dependencies) const {
    AndroidImplementation_->PopulateDependencies(dependencies);
}

void OrmunNotificationsImplementation::Initialize(const Ref<INotificationCallbacks>& callbacks, bool registerForPush) {
    // This is a second reference to the same object, not a copy. Once it is set, the null checks
    // in the other methods pass.
    platformImplementation_ = AndroidImplementation_;
    platformImplementation_->Initialize(callbacks, registerForPush);
}

void OrmunNotificationsImplementation::OnAppPause(bool isPaused) {
    // Only a return to the foreground counts. The null check stands for "Initialize() has run", so
    // that no opening notification is reported before it.
    if (!isPaused && platformImplementation_) AndroidImplementation_->ReportOpeningNotification();
}

Task<bool> OrmunNotificationsImplementation::TrySetEnabled(bool isEnabled) {
    if (platformImplementation_) co_return co_await platformImplementation_->TrySetEnabled(isEnabled);
    // The caller gets false here just as it does when the platform refuses; only the warning tells
    // the two apart.
    Debug::LogWarning("Platform implementation is not set. Cannot set notifications enabled state.");
    co_return false;
}

bool OrmunNotificationsImplementation::IsNotificationsEnabled() const {
    return platformImplementation_ && platformImplementation_->IsNotificationsEnabled();
}

Signal<bool>& OrmunNotificationsImplementation::OnNotificationEnabledChanged() {
    // Since Initialize() chooses this same object, a listener that was added before it stays
    // connected afterwards.
    return AndroidImplementation_->OnNotificationEnabledChanged();
}

void OrmunNotificationsImplementation::OpenNotificationSettings() {
    AGame::Service<INotificationCenter>()->OpenSettings();
}

Task<NotificationPermissionStatus> OrmunNotificationsImplementation::RequestNotificationPermission() {
    // This method isn't a coroutine: the permission is requested during the call itself, not when
    // the task is first awaited. AnswerTo() makes the task from the request.
    const auto request = AGame::Service<INotificationCenter>()->RequestPermission();
    return OrmunMobileNotificationsImplementationAndroid::AnswerTo(request);
}

void OrmunNotificationsImplementation::ScheduleNotification(int triggerInSeconds, const std::string& title,
                                                            const std::string& text, int id,
                                                            const std::string& notificationProfile,
                                                            const NotificationData& customData) {
    // A reminder that comes too early is dropped without a log entry and isn't queued, so the
    // caller has to schedule it again after Initialize().
    if (!platformImplementation_) return;
    platformImplementation_->ScheduleNotification(triggerInSeconds, title, text, id, notificationProfile, customData);
}

void OrmunNotificationsImplementation::ScheduleNotification(DateTime localTime, const std::string& title,
                                                            const std::string& text, int id,
                                                            const std::string& notificationProfile,
                                                            const NotificationData& customData) {
    if (!platformImplementation_) return;
    platformImplementation_->ScheduleNotification(localTime, title, text, id, notificationProfile, customData);
}

void OrmunNotificationsImplementation::CancelNotification(int id) {
    // The ID is the one that was given to ScheduleNotification().
    if (platformImplementation_) platformImplementation_->CancelNotification(id);
}

void OrmunNotificationsImplementation::CancelAllNotifications() {
    if (platformImplementation_) platformImplementation_->CancelAllNotifications();
}

} // namespace Qorv
