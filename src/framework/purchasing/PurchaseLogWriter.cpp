/*
 * Looks up the purchasing service anew for each line, so writers hold no reference that could
 * outlive it.
 */
#include "framework/purchasing/PurchaseLogWriter.h"

#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

void PurchaseLogWriter::Log(LogType logType, const std::string& message, LogOption option) {
    if (const auto purchasing = AGame::Service<IPurchasingManager>()) purchasing->Log(logType, message, option);
}

} // namespace Qorv
