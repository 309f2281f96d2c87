/*
 * Decides from the time of the last opening whether a news item is due again, either by a fixed
 * cycle or by a list of dates.
 */
#include "framework/liveops/news/components/NewsReminderComponent.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE_AS("NewsReminderComp", NewsReminderComponent);
void NewsReminderComponent::Describe(TypeBuilder<NewsReminderComponent>& type) {
    using Self = NewsReminderComponent;
    type.Base<ANewsComponent>();
    type.Field("IsPeriodicReminder", &Self::IsPeriodicReminder_).Saved("isPeriodicReminder");
    type.Field("ReminderCycle", &Self::ReminderCycle_).Saved("remindAfterTime");
    type.Field("Reminders", &Self::Reminders_).Saved("title").Replace();
}

bool NewsReminderComponent::ShouldRemind(DateTime lastTimeOpened) const {
    const DateTime now = TimerUtils::UtcNow();
    // In this mode the dates are ignored. With a cycle of 24 hours, an item opened on Monday at
    // 10:00 is due from Tuesday at 10:00.
    if (IsPeriodicReminder_) return now - lastTimeOpened >= ReminderCycle_.Value();
    return std::ranges::any_of(Reminders_, [&](const UDateTime& reminder) {
        const DateTime due = DateTimeExtensions::ConvertToUtc(reminder);
        // Opened on the 1st with a date on the 5th, it is due on the 7th; once opened on the 7th,
        // that date no longer counts. An empty list gives false.
        return lastTimeOpened <= due && due <= now;
    });
}

} // namespace Qorv
