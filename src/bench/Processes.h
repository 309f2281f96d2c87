#pragma once
// The engine has one world to a process. So games that are to run side by side get a process each:
//
//     Bench::RunProcesses(6, [](int game) { ... });
//     const std::vector<Score> scores = Bench::InProcesses<Score>(6, [](int game, Score& score) { ... });

#include "engine/Engine.h"
#include "engine/base/Logger.h"
#include "engine/device/Folders.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Bench {

// Each process has a data folder of its own. What it throws is logged.
inline void RunProcesses(int count, const std::function<void(int index)>& work) {
    using namespace Engine;
    for (int index = 0; index < count; ++index) {
        if (fork() != 0) continue;
        Folders::Data(Folders::Data() / std::to_string(index));
        std::filesystem::remove_all(Folders::Data());
        Logger::Guard([&] { work(index); });
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}

// The same for processes with a result, which they write into shared memory. What one has by the time it throws stays.
template <class T>
    requires std::is_trivially_copyable_v<T>
std::vector<T> InProcesses(int count, const std::function<void(int index, T& result)>& work) {
    using namespace Engine;
    const std::size_t size = sizeof(T) * std::size_t(count);
    void* shared = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw InvalidOperationException("There is no shared memory.");
    const Finally unmap([&] { munmap(shared, size); });

    T* results = static_cast<T*>(shared);
    std::uninitialized_default_construct_n(results, count);
    RunProcesses(count, [&](int index) { work(index, results[index]); });
    return {results, results + count};
}

} // namespace Bench
