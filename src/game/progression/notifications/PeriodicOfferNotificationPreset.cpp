/*
 * Schedules a reminder for the end of an offer's running period, provided that its condition holds
 * and the offer is available. The time itself comes from ScheduleAtRenewal, which gives none when
 * the timer isn't running.
 */
#include "game/progression/notifications/PeriodicOfferNotificationPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "game/progression/notifications/OfferRenewal.h"

namespace Entities {

REGISTER_TYPE(PeriodicOfferNotificationPreset);

void PeriodicOfferNotificationPreset::Describe(TypeBuilder<PeriodicOfferNotificationPreset>& type) {
    type.Base<LocalNotificationPreset>();
    type.Field("Condition", &PeriodicOfferNotificationPreset::Condition_);
    type.Field("Offer", &PeriodicOfferNotificationPreset::Offer_);
}

void PeriodicOfferNotificationPreset::PopulateDependencies(TypeSet& dependencies) const {
    LocalNotificationPreset::PopulateDependencies(dependencies);
    dependencies.Add<OfferManager, ITimerManager>();
}

std::optional<ScheduleSetup> PeriodicOfferNotificationPreset::OnRescheduleRequest(NotificationData& customData) const {
    // The schedule that the base class returns is ignored; the one below replaces it.
    LocalNotificationPreset::OnRescheduleRequest(customData);
    // The offer is checked for null before it is asked whether it is available, so a preset
    // without an offer yields no reminder.
    if (!ConditionExtensions::TryEvaluate(Condition_) || !Offer_ || !Offer_->IsAvailable()) return std::nullopt;
    return ScheduleAtRenewal(Offer_);
}

} // namespace Entities
