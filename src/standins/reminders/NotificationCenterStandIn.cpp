/*
 * Stands between the game's reminders and a ReminderSchedule, which exists from OnCreate to
 * OnDestroy. Posted reminders go into the schedule, and a tapped one comes back as the opening
 * intent, which the game takes once. A tap can also come before the service exists: its ID then
 * waits in openingReminder until OnCreate looks it up in the file of the last run.
 */
#include "standins/reminders/NotificationCenterStandIn.h"

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/base/Logger.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace StandIns {
namespace {

// The reminder of the last run that opens this one.
std::optional<int> openingReminder;
CLEAR_WITH_MODES(openingReminder);

DEBUG_COMMAND("open-reminder:ID", "tap a reminder: in frame 1 one that the last run has left",
              [](const std::string& id) {
                  const auto center = AGame::Service<INotificationCenter>().As<NotificationCenterStandIn>();
                  if (center)
                      center->Tap(Parse<int>(id));
                  else
                      openingReminder = Parse<int>(id);
              });

// Stays pending until Answer writes the result. The caller has to look at Status, as nothing is
// raised.
struct PermissionRequest : Object, virtual IPermissionRequest {
    PermissionRequestStatus Status() const override { return status; }

    PermissionRequestStatus status = PermissionRequestStatus::Pending;
};

// Holds its own reference, so the request lives until it is answered even if the caller drops it.
Routine Answer(Task<Outcome> outcome, Ref<PermissionRequest> request) {
    const bool isGranted = co_await outcome == Outcome::Success;
    request->status = isGranted ? PermissionRequestStatus::Granted : PermissionRequestStatus::Denied;
}

} // namespace

REGISTER_TYPE(NotificationCenterStandIn);

void NotificationCenterStandIn::Describe(TypeBuilder<NotificationCenterStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<INotificationCenter>();
}

void NotificationCenterStandIn::OnCreate() {
    AService::OnCreate();
    schedule_.emplace();
    // Taken out of the variable, so that it opens one game only. The file is still that of the
    // last run, because the new schedule writes nothing before its first change.
    if (const auto id = std::exchange(openingReminder, {}))
        Logger::Guard([&] { openingIntent_ = ReminderSchedule::FindInLastRun(*id); });
}

void NotificationCenterStandIn::OnDestroy() {
    AService::OnDestroy();
    // Ends the schedule's thread along with the service.
    schedule_.reset();
}

void NotificationCenterStandIn::Tap(int id) {
    // The reminders for the time away are there only while the game is in the background.
    Application::NotifyPause(true);
    // Must be set before the game resumes, so that it can find the intent then.
    openingIntent_ = schedule_->Find(id);
    // Kept now, since the game may take the intent while it resumes. The error comes after the
    // resume, or the game would stay paused.
    const bool isThere = openingIntent_.has_value();
    Application::NotifyPause(false);
    if (!isThere) throw InvalidOperationException(Format("There is no reminder {0} to tap.", id));
}

// Goes by the mode alone, not by the answer to a request, so it can be true while one is still
// pending.
bool NotificationCenterStandIn::IsPostingAllowed() const {
    const Mode::Kind mode = ModeOf(Service::Reminders).kind;
    return mode != Mode::Kind::Fail && mode != Mode::Kind::FailSome;
}

Ref<IPermissionRequest> NotificationCenterStandIn::RequestPermission() {
    const auto request = New<PermissionRequest>();
    StartRoutine(Answer(WhenDue(*this, Service::Reminders), request));
    return request;
}

void NotificationCenterStandIn::OpenSettings() {
    Device::ShowToast(OrmunLocalizedString("reminders/phone-settings"));
}

// An ID that is already scheduled is replaced. Only the intent goes back to the game, while the
// times and the icon serve the schedule.
void NotificationCenterStandIn::Post(const PlatformNotification& notification, int id, const std::string& channelID) {
    schedule_->Add({.intent = {id, channelID, notification.title, notification.text, notification.intentData},
                    .fireTime = notification.fireTime,
                    .repeatInterval = notification.repeatInterval,
                    .icon = notification.largeIcon});
}

} // namespace StandIns
