#pragma once
// Loads storages in the background, one after another. A storage without a file has its defaults written before its
// caller hears of it. One that fails or is busy doesn't call back, and the next gets its turn.

#include "framework/persistence/storage/ADataStorage.h"

namespace Qorv::LoadingUtility {

void Load(const Ref<ADataStorage>& storage, const Action<>& callbackOnFinished);
int NumProcessesRunning();

} // namespace Qorv::LoadingUtility
