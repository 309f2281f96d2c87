#pragma once
// The main thread's side of the calls that are in progress. It hands them to the worker as they arrive, and finishes
// their tasks in the order of the calls, never in the frame of the call.

#include "engine/Engine.h"
#include "framework/online/backend/BackendWorker.h"

namespace Qorv {

class IBackendProvider;

class BackendCallQueue {
public:
    // With InStep the main thread waits for the worker, so that the frame of an answer never depends on the machine.
    enum class Pace { Free, InStep };

    bool IsConnected() const { return worker_ != nullptr; }
    void Connect(const Ref<IBackendProvider>& provider, Pace pace);
    // Lets the worker finish what it has. Whoever still awaits an answer is dropped.
    void Disconnect();

    // The task fails with what the job throws, or as unreachable if the job never gets to the back-end. So it does if
    // no answer comes in time. A later one is dropped: whoever waited has gone on, perhaps to a new try.
    Task<> Add(BackendWorker::Job job);
    void Update();

private:
    struct Call {
        BackendWorker::Job job;
        double calledAt = Time::UnscaledNow();
        int frame = Time::FrameCount();
        double waitedSeconds = 0;
        std::future<void> outcome; // Valid once the call is no longer under way.
        TaskSource<> answer;
    };

    void SendArrivedCalls();
    bool TrySend(Call& call);
    void GiveUpUnansweredCalls();
    static bool IsAnswerDue(const Call& call);

    Ref<IBackendProvider> provider_;
    Pace pace_ = Pace::Free;
    std::unique_ptr<BackendWorker> worker_;
    std::deque<Call> calls_;
};

} // namespace Qorv
