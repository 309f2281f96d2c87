/*
 * Carries reminders between the game and Android's notification service. Initialize has to come
 * first: it sets the callbacks, registers the channels and reports the reminder that opened the
 * game. The overloads for scheduling all end in Schedule, which checks the player's switch, takes
 * the looks from the channel's preset and posts. Received and tapped reminders go the other way,
 * through InfoOf to the callbacks. Questions of permission are coroutines, so the game runs on
 * while the player decides.
 */
#include "framework/notifications/platform/OrmunMobileNotificationsImplementationAndroid.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/data/variables/PravelVariables.h"
#include "framework/notifications/platform/OrmunNotificationSettings.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"
#include "framework/utils/platform/PlatformUtils.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

// Looked up at each use instead of kept, so that a coroutine can notice after a wait that the
// service is gone.
Ref<INotificationCenter> Center() {
    return AGame::Service<INotificationCenter>();
}

DateTime FromNow(int seconds) {
    return Clock::Now().AddSeconds(seconds);
}

// The ID becomes text, and the data stays encoded as Schedule wrote it, for the listener to
// decode.
ReceivedNotificationInfo InfoOf(const NotificationIntent& intent) {
    return {intent.title, intent.text, intent.channel, ToText(intent.id), intent.data};
}

} // namespace

using Android = OrmunMobileNotificationsImplementationAndroid;

REGISTER_TYPE(OrmunMobileNotificationsImplementationAndroid);

void Android::Describe(TypeBuilder<Android>& type) {
    type.Implements<INotificationsImplementation>();
    type.Field("Settings", &Android::Settings_);
    type.Field("IsEnabledVariable", &Android::IsEnabledVariable_);
}

void Android::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<INotificationCenter>();
    // The window manager is needed just for the rationale, so without such a window the game
    // needn't load it for this.
    if (Settings_ && Settings_->PermissionRationaleWindowDefinition()) dependencies.Add<WindowManager>();
}

void Android::Initialize(const Ref<INotificationCallbacks>& callbacks, bool registerForPush) {
    // Set before subscribing, because OnReceived uses it without a check.
    callbacks_ = callbacks;
    Center()->NotificationReceived().Add(Bind<&Android::OnReceived>(this));
    if (registerForPush) Debug::LogError("Push notifications currently not supported.");

    Center()->Initialize(Settings_->GetPresentationOptions(), Settings_->DefaultChannel());
    // After a failure no channel is registered and OnInitialized is never called.
    if (!Center()->InitializePlatform()) return Debug::LogError("MobileNotifications failed to initialize!");
    for (const NotificationChannel& channel : Settings_->Channels())
        Center()->RegisterChannel(channel);

    // Comes after the channels, so a listener can post at once, and before the opening reminder,
    // so nobody hears of a tap before the start.
    callbacks_->OnInitialized();
    ReportOpeningNotification();
    // Not awaited, so loading doesn't hang on the player. The answer changes the phone's
    // permission but not the game's own switch.
    if (Settings_->RequestAndroidPermissionOnStart() && !Center()->IsPostingAllowed()) AskForPermission().Forget();
}

void Android::OnReceived(const NotificationIntent& intent) {
    callbacks_->OnReceivedNotifications({InfoOf(intent)});
}

// The centre gives each intent once, so calling this again on every return doesn't report an old
// tap twice.
void Android::ReportOpeningNotification() const {
    if (const auto intent = Center()->TakeOpeningIntent()) callbacks_->OnNotificationClicked(InfoOf(*intent));
}

Task<Ref<IPermissionRequest>> Android::AskForPermission() {
    if (Center()->ShouldShowRationale()) co_await ShowRationale();
    // The player may leave the window open for any length of time, and the services can be gone
    // when it closes.
    if (!Center()) throw OperationCanceledException("The game has ended before the player was asked.");
    co_return Center()->RequestPermission();
}

// A missing window or window manager is logged but doesn't throw, so the phone's own question
// still follows.
Task<> Android::ShowRationale() {
    const Ref<WindowDefinition> window = Settings_->PermissionRationaleWindowDefinition();
    if (!window)
        Debug::LogError(Log::I(this) +
                        "PermissionRationaleWindowDefinition is not set while Rationale window is requested");
    else if (!AGame::Service<WindowManager>())
        Debug::LogError(Log::I(this) +
                        "WindowManager service not found, cannot show notification permission request window.");
    else
        co_await OpenWindowAndWait(window);
}

Task<NotificationPermissionStatus> Android::RequestNotificationPermission() {
    if (Center()->IsPostingAllowed()) co_return NotificationPermissionStatus::Granted;
    // The inner wait gives the request once it has been made, the outer one the player's answer to
    // it.
    const NotificationPermissionStatus answer = co_await AnswerTo(co_await AskForPermission());
    const bool isGranted = answer == NotificationPermissionStatus::Granted;
    AndroidToast::ShowMessage(isGranted ? "Notification permission granted." : "Notification permission denied.");
    co_return answer;
}

// Asks for the status once a frame. The request is taken by value, so the coroutine keeps it alive
// while suspended.
Task<NotificationPermissionStatus> Android::AnswerTo(Ref<IPermissionRequest> request) {
    while (request->Status() == PermissionRequestStatus::Pending)
        co_await Wait::NextFrame();
    switch (request->Status()) {
    // The loop ends only on another status, but the status is read anew here, so each value has
    // its case.
    case PermissionRequestStatus::Pending: co_return NotificationPermissionStatus::NotDetermined;
    case PermissionRequestStatus::Granted: co_return NotificationPermissionStatus::Granted;
    case PermissionRequestStatus::Denied: co_return NotificationPermissionStatus::Denied;
    }
    throw ArgumentOutOfRangeException("There is no such answer to a request for permission.");
}

bool Android::IsNotificationsEnabled() const {
    return IsEnabledVariable_->GetValue() && Center()->IsPostingAllowed();
}

// Turning off, or on with the permission already there, asks nothing. After a refusal the switch
// keeps its value and no signal is sent.
Task<bool> Android::TrySetEnabled(bool isEnabled) {
    if (isEnabled && !Center()->IsPostingAllowed() &&
        co_await RequestNotificationPermission() != NotificationPermissionStatus::Granted) {
        Debug::LogWarning(Log::I(this) + "Notification permission not granted, cannot enable notifications.");
        co_return false;
    }
    // Stored before the signal, so a listener that calls IsNotificationsEnabled sees the new
    // value.
    IsEnabledVariable_->SetValue(isEnabled);
    enabledChanged_.Dispatch(isEnabled);
    // What was posted earlier would otherwise still appear, as the phone shows it without the
    // game. Turning on again doesn't bring it back.
    if (!isEnabled) CancelAllNotifications();
    co_return isEnabled;
}

void Android::OpenNotificationSettings() {
    Center()->OpenSettings();
}

void Android::ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text, int id,
                                   const std::string& notificationProfile, const NotificationData& customData) {
    // Fixes the moment now: 5 seconds at 12:00:00 become 12:00:05.
    ScheduleNotification(FromNow(triggerInSeconds), title, text, id, notificationProfile, customData);
}

void Android::ScheduleNotification(DateTime localTime, const std::string& title, const std::string& text, int id,
                                   const std::string& notificationProfile, const NotificationData& customData) {
    Schedule({.title = title, .text = text, .fireTime = localTime}, id, notificationProfile, customData);
}

void Android::ScheduleNotificationRepeating(int firstTriggerInSeconds, int intervalInSeconds, const std::string& title,
                                            const std::string& text, int id, const std::string& notificationProfile,
                                            const NotificationData& customData) {
    ScheduleNotificationRepeating(FromNow(firstTriggerInSeconds), intervalInSeconds, title, text, id,
                                  notificationProfile, customData);
}

void Android::ScheduleNotificationRepeating(DateTime firstTrigger, int intervalInSeconds, const std::string& title,
                                            const std::string& text, int id, const std::string& notificationProfile,
                                            const NotificationData& customData) {
    const TimeSpan interval = TimeSpan::FromSeconds(intervalInSeconds);
    // Differs from a single reminder only in the interval, which is left empty there.
    Schedule({.title = title, .text = text, .fireTime = firstTrigger, .repeatInterval = interval}, id,
             notificationProfile, customData);
}

void Android::Schedule(PlatformNotification notification, int id, const std::string& notificationProfile,
                       const NotificationData& customData) {
    // A switch that is off drops the reminder silently, and a missing one counts as on. The
    // phone's permission isn't checked here.
    if (IsEnabledVariable_ && !IsEnabledVariable_->GetValue()) return;
    const OrmunNotificationChannelPreset* const channel = Settings_->TryGetPresetByChannelId(notificationProfile);
    if (!channel)
        return Debug::LogErrorFormat("Failed to find preset for notification channel '{0}'. Notification with id {1} "
                                     "will not be scheduled.",
                                     notificationProfile, id);
    notification.smallIcon = channel->AndroidSmallIcon;
    notification.largeIcon = channel->AndroidLargeIcon;
    notification.color = ToggleableFieldExtensions::ToNullable(channel->Color);
    // An intent carries a single text, so the pairs are packed into one, which comes back as the
    // data of a tapped reminder.
    notification.intentData = UriUtils::Encode(customData);
    // Uses the ID that the settings give for the preset, not the profile as the caller wrote it.
    Center()->Post(notification, id, Settings_->ChannelIDOf(*channel));
}

void Android::CancelNotification(int id) {
    Center()->Cancel(id);
}

void Android::CancelAllNotifications() {
    Center()->CancelAll();
}

} // namespace Qorv
