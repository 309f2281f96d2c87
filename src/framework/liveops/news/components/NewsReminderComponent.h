#pragma once
// Makes a news item count as unopened again: some time after each opening, or at given dates.

#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/news/components/ANewsComponent.h"

namespace Qorv {

class NewsReminderComponent : public ANewsComponent {
public:
    static void Describe(TypeBuilder<NewsReminderComponent>& type);

    NewsReminderComponent() = default;
    explicit NewsReminderComponent(UTimeSpan cycle) : IsPeriodicReminder_(true), ReminderCycle_(cycle) {}
    explicit NewsReminderComponent(std::vector<UDateTime> reminders) : Reminders_(std::move(reminders)) {}

    // Dates without a zone are UTC, like all of a news item.
    bool ShouldRemind(DateTime lastTimeOpened) const;

private:
    bool IsPeriodicReminder_ = false;
    UTimeSpan ReminderCycle_;
    std::vector<UDateTime> Reminders_;
};

} // namespace Qorv
