/*
 * Listens to the campaign between Register() and Unregister(), and asks for a sync 3 real seconds
 * after the age has changed.
 */
#include "game/online/cloudsave/triggers/AgeAdvancedSyncTrigger.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_TYPE(AgeAdvancedSyncTrigger);

void AgeAdvancedSyncTrigger::Describe(TypeBuilder<AgeAdvancedSyncTrigger>& type) {
    type.Base<ASyncTrigger>();
    type.StoredName("AgeAdvancedSyncTrigger");
}

void AgeAdvancedSyncTrigger::Register() {
    CancelWaits();
    CurrentCampaign().OnAgeChanged().AddListener(Bind<&AgeAdvancedSyncTrigger::OnAgeChangedHandler>(this));
}

void AgeAdvancedSyncTrigger::OnAgeChangedHandler() {
    constexpr double DelaySeconds = 3;
    TriggerSyncAfter(Wait::RealSeconds(DelaySeconds));
}

void AgeAdvancedSyncTrigger::Unregister() {
    // The campaign is asked for only while its manager is still registered, as this may run after
    // that service has gone.
    if (AGame::Service<ProgressManager>())
        CurrentCampaign().OnAgeChanged().RemoveListener(Bind<&AgeAdvancedSyncTrigger::OnAgeChangedHandler>(this));
}

} // namespace Entities
