#pragma once
// A reason to upload: it watches one kind of event, and asks for a sync when the moment is right. Triggers live in the
// cloud save's configuration and so outlast a reboot, after which Register starts them afresh.

#include "engine/Engine.h"
#include "engine/base/DateTime.h"

namespace Qorv {

class ASyncTrigger : public Object {
public:
    static void Describe(TypeBuilder<ASyncTrigger>& type);

    virtual void Register() = 0;
    virtual void Unregister() = 0;
    // After every upload that has succeeded, whoever asked for it. It holds what had changed before that time.
    virtual void OnDataSynced(DateTime started) {}

    Event<ASyncTrigger&>& OnSyncTriggered() { return onSyncTriggered_; }
    void TriggerSync() { onSyncTriggered_.Invoke(*this); }
    void ClearEvents() { onSyncTriggered_.Clear(); }

protected:
    // Any number of waits may run side by side.
    void TriggerSyncAfter(Wait wait) { WaitAndTriggerSync(std::move(wait)).Forget(); }
    bool IsWaiting() const { return runningWaits_ > 0; }
    void CancelWaits() { std::exchange(cancellation_, {}).Cancel(); }

private:
    Task<> WaitAndTriggerSync(Wait wait);

    Event<ASyncTrigger&> onSyncTriggered_;
    CancellationSource cancellation_;
    int runningWaits_ = 0;
};

} // namespace Qorv
