/*
 * Feeds queued requests to a single coroutine, which Load starts if none is running and which ends
 * when the queue is empty. The queue and the running flag have no lock, so calls must come from
 * one thread.
 */
#include "framework/persistence/storage/LoadingUtility.h"

#include "engine/base/Logger.h"

#include <deque>

namespace Qorv::LoadingUtility {
namespace {

struct Request {
    Ref<ADataStorage> storage;
    Action<> callbackOnFinished;
};

std::deque<Request> queue;
bool isRunning = false;

// Success means that the completion was called; if the start throws or the storage never calls
// back, the result stays false. The shared pointer keeps the result valid for a completion that
// outlives this coroutine.
Task<bool> Run(Ref<ADataStorage> storage, bool (ADataStorage::*start)(const ISavableObject::Completion&)) {
    const auto hasSucceeded = std::make_shared<bool>(false);
    Logger::Guard([&] { (*storage.*start)([hasSucceeded](Ref<ISavableObject>) { *hasSucceeded = true; }); });
    co_await Wait::While(Bind<&ADataStorage::IsBusy>(storage));
    co_return *hasSucceeded;
}

Task<> WorkThroughQueue() {
    isRunning = true;
    // Runs on an exception too, or no later Load would start the queue again.
    const Finally end([] { isRunning = false; });
    while (!queue.empty()) {
        const Request request = std::move(queue.front());
        queue.pop_front();
        if (!co_await Run(request.storage, &ADataStorage::LoadAsync)) continue;
        if (!request.storage->SaveFileExists() && !co_await Run(request.storage, &ADataStorage::SaveAsync)) continue;
        Logger::Guard(request.callbackOnFinished);
    }
}

} // namespace

void Load(const Ref<ADataStorage>& storage, const Action<>& callbackOnFinished) {
    queue.push_back({storage, callbackOnFinished});
    if (!isRunning) WorkThroughQueue().Forget();
}

int NumProcessesRunning() {
    return isRunning ? 1 : 0;
}

} // namespace Qorv::LoadingUtility
