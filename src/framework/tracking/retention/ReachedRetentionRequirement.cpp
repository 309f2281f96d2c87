/*
 * Offers the day stored by RetentionManager as the value of an integer requirement, and passes the
 * manager's change signal on as its own. Listening takes two steps, since the manager may not
 * exist yet: the wait for the service, then Listen.
 */
#include "framework/tracking/retention/ReachedRetentionRequirement.h"

#include "engine/reflection/Describe.h"
#include "framework/tracking/retention/RetentionManager.h"

namespace Qorv {

REGISTER_TYPE_AS("ReachedRetentionRequirement", ReachedRetentionRequirement);

void ReachedRetentionRequirement::RegisterListeners() {
    AGame::OnServiceWeak<RetentionManager>(Bind<&ReachedRetentionRequirement::Listen>(this));
}

void ReachedRetentionRequirement::Listen(Ref<RetentionManager> manager) {
    manager->RetentionChanged().AddListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

void ReachedRetentionRequirement::UnregisterListeners() {
    // Undoes the step that was reached: the listener if the manager exists, otherwise the wait for
    // it.
    if (const auto manager = AGame::Service<RetentionManager>())
        manager->RetentionChanged().RemoveListener(Bind<&ARequirement::DispatchStateChanged>(this));
    else
        AGame::CancelOnServiceWeak<RetentionManager>(Bind<&ReachedRetentionRequirement::Listen>(this));
}

bool ReachedRetentionRequirement::TryGetValue(int& day) const {
    const auto manager = AGame::Service<RetentionManager>();
    // The false result tells a missing manager from a real day 0.
    day = manager ? manager->LastReportedRetention() : 0;
    return manager != nullptr;
}

} // namespace Qorv
