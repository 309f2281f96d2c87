#pragma once
// Reminds the player that a periodic offer has started anew.

#include "framework/notifications/presets/LocalNotificationPreset.h"

namespace Entities {

class PeriodicOfferSelectorDefinitionProvider;

class PeriodicOfferNotificationPreset : public LocalNotificationPreset {
public:
    static void Describe(TypeBuilder<PeriodicOfferNotificationPreset>& type);

    std::optional<ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const override;
    void PopulateDependencies(TypeSet& dependencies) const override;

private:
    Ref<ICondition> Condition_; // None counts as met.
    Ref<PeriodicOfferSelectorDefinitionProvider> Offer_;
};

} // namespace Entities
