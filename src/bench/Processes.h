#pragma once
// The engine has one world to a process. So games that are to run side by side get a process each:
//
//     const std::vector<Score> scores = Bench::InProcesses<Score>(6, [](int game, Score& score) { ... });

#include "engine/Engine.h"
#include "engine/base/Logger.h"
#include "engine/device/Folders.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Bench {

// Each process has a data folder of its own, and writes its result into shared memory. What it throws is logged, and
// the result stays as it is by then.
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
    for (int index = 0; index < count; ++index) {
        if (fork() != 0) continue;
        Folders::Data(Folders::Data() / std::to_string(index));
        std::filesystem::remove_all(Folders::Data());
        Logger::Guard([&] { work(index, results[index]); });
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
    return {results, results + count};
}

} // namespace Bench
