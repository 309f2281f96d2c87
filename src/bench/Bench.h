#pragma once
// Benchmarks stand beside their code in files named *Bench.cpp; `./bench [NAME]` runs those whose name contains NAME.
//
//     BENCH(Signal) {
//         Signal<int> signal = ...;
//         Bench::ReportTime("signal call to one listener", [&] { signal.Dispatch(1); });
//     }

#include <chrono>
#include <cstdint>
#include <stdexcept>
#include <string_view>

#define BENCH(name)                                                                                                    \
    static void Bench##name();                                                                                         \
    [[maybe_unused]] static const bool bench##name##Registered = ::Bench::Register(#name, Bench##name);                \
    static void Bench##name()

namespace Bench {

bool Register(std::string_view name, void (*run)());

// The number at that place behind the name on the command line: `./bench fingers 2 17`.
int Argument(std::size_t place, int fallback);

// Prints "name: value unit".
void Report(std::string_view name, double value, std::string_view unit);

// The same for a time, in the unit that suits it.
void ReportSeconds(std::string_view name, double seconds);

// How often `operator new` has been called so far, on any thread.
std::uint64_t AllocationCount();

// Keeps the optimiser from dropping the work that led to a value.
template <class T> void Keep(const T& value) {
    asm volatile("" : : "g"(&value) : "memory");
}

template <class Work> double SecondsOf(Work&& work, std::int64_t calls = 1) {
    const auto start = std::chrono::steady_clock::now();
    for (std::int64_t call = 0; call < calls; ++call)
        work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// The time of one call, from the fastest of several batches: other programs can only ever add to it.
template <class Work> double SecondsPerCall(Work&& work) {
    constexpr double ShortestBatchSeconds = 0.01;
    constexpr int Batches = 9;
    std::int64_t calls = 1;
    while (SecondsOf(work, calls) < ShortestBatchSeconds)
        calls *= 2;
    double fastest = SecondsOf(work, calls);
    for (int batch = 1; batch < Batches; ++batch) {
        if (const double seconds = SecondsOf(work, calls); seconds < fastest) fastest = seconds;
    }
    return fastest / double(calls);
}

template <class Work> void ReportTime(std::string_view name, Work&& work) {
    ReportSeconds(name, SecondsPerCall(work));
}

// Allocations of one call, once caches and buffers are warm.
template <class Work> double ReportAllocations(std::string_view name, Work&& work) {
    constexpr int Calls = 20;
    SecondsOf(work, Calls);
    const std::uint64_t before = AllocationCount();
    SecondsOf(work, Calls);
    const double allocations = double(AllocationCount() - before) / Calls;
    Report(name, allocations, "allocations");
    return allocations;
}

// The same for work that must not allocate: the run fails if it does.
template <class Work> void ExpectNoAllocations(std::string_view name, Work&& work) {
    if (ReportAllocations(name, work) > 0) throw std::logic_error("It allocates after warm-up.");
}

} // namespace Bench
