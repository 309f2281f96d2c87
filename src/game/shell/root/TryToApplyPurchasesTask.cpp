/*
 * Runs to its end without suspending: it asks for a restore if a purchasing service is registered,
 * and otherwise completes having done nothing.
 */
#include "game/shell/root/TryToApplyPurchasesTask.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Entities {

REGISTER_TYPE(TryToApplyPurchasesTask);

Task<> TryToApplyPurchasesTask::Execute(CancellationToken) {
    if (const auto purchasing = AGame::Service<IPurchasingManager>()) purchasing->RestoreTransactions();
    co_return;
}

} // namespace Entities
