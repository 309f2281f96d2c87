/*
 * Hands the store client on to each authored sub-module. A sub-module keeps it and then runs its
 * own OnConfigure.
 */
#include "framework/purchasing/store/CustomPurchasingModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ACustomPurchasingSubModule);
REGISTER_TYPE(CustomPurchasingModule);

void ACustomPurchasingSubModule::Describe(TypeBuilder<ACustomPurchasingSubModule>& type) {
    type.Implements<IPurchasingModule>();
}

void ACustomPurchasingSubModule::Configure(const Ref<IStoreClient>& binder) {
    // Has to come before OnConfigure, where a sub-module may already call Binder().
    binder_ = binder;
    OnConfigure();
}

void CustomPurchasingModule::Describe(TypeBuilder<CustomPurchasingModule>& type) {
    type.Implements<IPurchasingModule>();
    type.Field("PurchasingSubModules", &CustomPurchasingModule::PurchasingSubModules_);
}

void CustomPurchasingModule::Configure(const Ref<IStoreClient>& binder) {
    // Goes by the authored order and skips empty entries.
    for (const Ref<ACustomPurchasingSubModule>& subModule : PurchasingSubModules_)
        if (subModule) subModule->Configure(binder);
}

} // namespace Qorv
