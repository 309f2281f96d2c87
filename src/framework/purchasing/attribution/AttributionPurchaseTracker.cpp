/*
 * Subscribes to claims of purchases begun on this device and passes each to OnPurchaseClaimed.
 */
#include "framework/purchasing/attribution/AttributionPurchaseTracker.h"

#include "engine/reflection/Describe.h"
#include "framework/purchasing/attribution/LocallyInitiatedPurchasesTracker.h"

namespace Qorv {

REGISTER_TYPE(AttributionPurchaseTracker);

void AttributionPurchaseTracker::Describe(TypeBuilder<AttributionPurchaseTracker>& type) {
    type.Base<Component>();
    type.Requires<LocallyInitiatedPurchasesTracker>();
}

// The required tracker sits on the same object, so GetComponent finds it. OnPurchaseClaimed is
// virtual, so a subclass's override gets the call.
void AttributionPurchaseTracker::OnCreate() {
    GetComponent<ILocallyInitiatedPurchases>()->OnLocallyInitializedPurchaseClaimed().AddListener(
        Bind<&AttributionPurchaseTracker::OnPurchaseClaimed>(this));
}

} // namespace Qorv
