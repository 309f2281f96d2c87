/*
 * Runs queued jobs on one thread, which alone owns the back-end; lock_ guards the queue and the
 * closing time.
 */
#include "framework/online/backend/BackendWorker.h"

#include "framework/online/backend/IBackend.h"

namespace Qorv {
namespace {

constexpr std::chrono::seconds TimeToFinish{5};

} // namespace

// thread_ is declared last, so the lock and the queue exist before Run uses them.
BackendWorker::BackendWorker(std::unique_ptr<IBackend> backend)
    : thread_(&BackendWorker::Run, this, std::move(backend)) {}

BackendWorker::~BackendWorker() {
    {
        const std::scoped_lock locked(lock_);
        closingTime_ = std::chrono::steady_clock::now() + TimeToFinish;
    }
    changed_.notify_one();
    thread_.join();
}

std::future<void> BackendWorker::Add(Job job) {
    std::future<void> done = job.get_future();
    {
        const std::scoped_lock locked(lock_);
        jobs_.push_back(std::move(job));
    }
    changed_.notify_one();
    return done;
}

void BackendWorker::Run(std::unique_ptr<IBackend> backend) {
    // A job runs with the lock released, so Add needn't wait for it. What it throws goes into its
    // future.
    while (std::optional<Job> job = TakeJob())
        (*job)(*backend);
}

std::optional<BackendWorker::Job> BackendWorker::TakeJob() {
    std::unique_lock locked(lock_);
    changed_.wait(locked, [&] { return !jobs_.empty() || closingTime_; });
    const bool isTooLate = closingTime_ && std::chrono::steady_clock::now() > *closingTime_;
    // Jobs left after the closing time are destroyed unrun, and their futures then report a broken
    // promise.
    if (jobs_.empty() || isTooLate) return std::nullopt;
    Job job = std::move(jobs_.front());
    jobs_.pop_front();
    return job;
}

} // namespace Qorv
