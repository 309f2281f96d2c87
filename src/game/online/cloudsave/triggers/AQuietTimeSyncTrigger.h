#pragma once
// A trigger for changes that come in bursts. It asks for one sync, when there has been no further change for a while.

#include "framework/data/values/UTimeSpan.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

namespace Entities {

class AQuietTimeSyncTrigger : public ASyncTrigger {
public:
    static void Describe(TypeBuilder<AQuietTimeSyncTrigger>& type);

    // The upload has taken the waiting changes along, unless the last came too late.
    void OnDataSynced(DateTime started) override {
        if (lastChange_ <= started) TryCancelWaitingRoutine();
    }
    void SaveData() { TriggerSync(); }
    void TryCancelWaitingRoutine() { CancelWaits(); }

protected:
    void RestartQuietTime();

private:
    UTimeSpan SaveDelay_; // Only its whole seconds count.

    DateTime lastChange_;
};

} // namespace Entities
