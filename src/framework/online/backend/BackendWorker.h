#pragma once
// The thread on which the back-end lives. It does its jobs one after the other.

#include <chrono>
#include <condition_variable>
#include <deque>
#include <future>
#include <optional>
#include <thread>

namespace Qorv {

class IBackend;

class BackendWorker {
public:
    // A job must hold no Ref: those belong to the main thread.
    using Job = std::packaged_task<void(IBackend&)>;

    explicit BackendWorker(std::unique_ptr<IBackend> backend);
    // Finishes the jobs that are left, but begins none after five seconds, so that a stuck back-end lets the game end.
    ~BackendWorker();

    std::future<void> Add(Job job);

private:
    void Run(std::unique_ptr<IBackend> backend);
    std::optional<Job> TakeJob();

    std::mutex lock_;
    std::condition_variable changed_;
    std::deque<Job> jobs_;
    std::optional<std::chrono::steady_clock::time_point> closingTime_;
    std::thread thread_;
};

} // namespace Qorv
