/*
 * Asks for a sync a few frames after a successful purchase. Register waits for the purchasing
 * service, Watch then listens to its results, and Unregister ends both the waiting and the
 * listening, since either may be under way.
 */
#include "framework/purchasing/cloudsave/IAPCompletedSyncTrigger.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(IAPCompletedSyncTrigger);

void IAPCompletedSyncTrigger::Describe(TypeBuilder<IAPCompletedSyncTrigger>& type) {
    type.Base<ASyncTrigger>();
    type.StoredName("IAPSyncTrig");
}

void IAPCompletedSyncTrigger::Register() {
    CancelWaits();
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&IAPCompletedSyncTrigger::Watch>(this));
}

void IAPCompletedSyncTrigger::Watch(Ref<IPurchasingManager> purchasing) {
    purchasing->OnPurchaseResultEvent().AddUnique(Bind<&IAPCompletedSyncTrigger::OnPurchaseResult>(this));
}

void IAPCompletedSyncTrigger::OnPurchaseResult(Ref<StoreProduct>, bool purchased, bool, PurchaseFailureReason) {
    constexpr int FramesUntilTheGoodsAreSaved = 3;
    // The result comes before the goods are saved, so an upload at once would miss them. A failed
    // purchase changes nothing worth uploading.
    if (purchased) TriggerSyncAfter(Wait::Frames(FramesUntilTheGoodsAreSaved));
}

void IAPCompletedSyncTrigger::Unregister() {
    // Without this, a purchasing service that arrives later would still attach the handler.
    AGame::CancelOnServiceWeak<IPurchasingManager>(Bind<&IAPCompletedSyncTrigger::Watch>(this));
    if (const auto purchasing = AGame::Service<IPurchasingManager>())
        purchasing->OnPurchaseResultEvent().Remove(Bind<&IAPCompletedSyncTrigger::OnPurchaseResult>(this));
}

} // namespace Qorv
