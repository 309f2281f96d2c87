#pragma once
// A trigger for changes that come in bursts. It asks for one sync, when there has been no further change for a while.

#include "framework/data/values/UTimeSpan.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

namespace Entities {

class AQuietTimeSyncTrigger : public ASyncTrigger {
public:
    static void Describe(TypeBuilder<AQuietTimeSyncTrigger>& type);

    // The upload has taken the waiting changes along.
    void OnDataSynced() override { TryCancelWaitingRoutine(); }
    void SaveData() { TriggerSync(); }
    void TryCancelWaitingRoutine() { CancelWaits(); }

protected:
    void RestartQuietTime();

private:
    UTimeSpan SaveDelay_; // Only its whole seconds count.
};

} // namespace Entities
