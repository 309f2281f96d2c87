#pragma once
// For those who look once a frame whether another thread has finished.

#include <future>

namespace Engine {

// Without waiting. False also for a future without a task.
template <class T> bool IsReady(const std::future<T>& future) {
    return future.valid() && future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

} // namespace Engine
