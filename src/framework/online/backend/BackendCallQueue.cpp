/*
 * Carries calls from the main thread to the worker and their outcomes back. Add queues a job and
 * tries to send it at once; Update, which must run each frame, sends what has arrived, gives up
 * what took too long and finishes tasks from the front. A call that is lost gets a ready-made
 * failure as its outcome, so it takes the same way out as an answered one.
 */
#include "framework/online/backend/BackendCallQueue.h"

#include "engine/async/Futures.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/online/backend/BackendExceptions.h"
#include "framework/online/backend/IBackend.h"
#include "framework/online/backend/IBackendProvider.h"

namespace Qorv {
namespace {

std::future<void> OutcomeOfALostCall() {
    std::promise<void> outcome;
    outcome.set_exception(std::make_exception_ptr(
        RequestFailedException(RequestFailedException::Unreachable, "The server can't be reached.")));
    return outcome.get_future();
}

} // namespace

void BackendCallQueue::Connect(const Ref<IBackendProvider>& provider, Pace pace) {
    provider_ = provider;
    pace_ = pace;
    worker_ = std::make_unique<BackendWorker>(provider->CreateBackend());
}

void BackendCallQueue::Disconnect() {
    provider_ = nullptr;
    worker_.reset();
    // The queue is already empty while the dropped calls are destroyed.
    std::exchange(calls_, {}).clear();
}

Task<> BackendCallQueue::Add(BackendWorker::Job job) {
    const Task<> answer = calls_.emplace_back(Call{std::move(job)}).answer.GetTask();
    SendArrivedCalls();
    return answer;
}

void BackendCallQueue::Update() {
    SendArrivedCalls();
    GiveUpUnansweredCalls();
    // Only the front is looked at, so if the second call is answered first, it waits for the
    // first. A call added by a continuation bears the current frame's number, so it isn't due and
    // can't keep this loop going.
    while (!calls_.empty() && IsAnswerDue(calls_.front())) {
        // Whoever gets the answer may call again, so the call leaves the queue first.
        Call call = std::move(calls_.front());
        calls_.pop_front();
        std::exception_ptr error;
        try {
            call.outcome.get();
        } catch (...) {
            error = std::current_exception();
        }
        error ? call.answer.TrySetException(error) : call.answer.TrySetResult();
    }
}

void BackendCallQueue::SendArrivedCalls() {
    // Stopping at the first call that is still under way keeps a later one from overtaking it.
    for (Call& call : calls_)
        if (!call.outcome.valid() && !TrySend(call)) return;
}

bool BackendCallQueue::TrySend(Call& call) {
    using Delivery = IBackendProvider::Delivery;
    // Without a connection the call counts as lost, so its task fails in a later frame and Add
    // itself doesn't throw.
    const Delivery delivery = provider_ && worker_ ? provider_->Deliver(call.calledAt) : Delivery::Lost;
    if (delivery == Delivery::UnderWay) return false;
    call.outcome = delivery == Delivery::Arrived ? worker_->Add(std::move(call.job)) : OutcomeOfALostCall();
    if (pace_ == Pace::InStep) call.outcome.wait();
    return true;
}

void BackendCallQueue::GiveUpUnansweredCalls() {
    for (Call& call : calls_) {
        call.waitedSeconds += SecondsWaitedInFrame();
        if (call.waitedSeconds >= ServiceTimeoutSeconds && !IsReady(call.outcome)) call.outcome = OutcomeOfALostCall();
    }
}

bool BackendCallQueue::IsAnswerDue(const Call& call) {
    return call.frame != Time::FrameCount() && IsReady(call.outcome);
}

} // namespace Qorv
