/*
 * Collects the benchmarks and runs those that the command line asks for. Registration happens
 * before main, which filters by name, keeps the remaining arguments as numbers and runs each match
 * in a data folder of its own. Results go to standard output and failures to standard error.
 */
#include "bench/Bench.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Folders.h"

#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <vector>

namespace Bench {
namespace {

std::vector<int> arguments;

// BENCH registers from static initialisers of other files, which may run before this file's
// globals exist, so the map is created on first use. It also sorts the runs by name.
std::map<std::string_view, void (*)()>& Benchmarks() {
    static std::map<std::string_view, void (*)()> benchmarks;
    return benchmarks;
}

bool Matches(std::string_view name, std::string_view wanted) {
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    // A search that finds nothing gives an empty range, and so does a search for empty text, which
    // therefore needs its own test to match everything.
    return wanted.empty() || !std::ranges::search(name, wanted, {}, lower, lower).empty();
}

bool TryRun(std::string_view name, void (*run)()) {
    const auto folder = std::filesystem::temp_directory_path() / ("two-gates-bench-" + std::to_string(getpid()));
    // The process id keeps benchmark programs that run at the same time out of each other's data.
    Engine::Folders::Data(folder);
    bool succeeded = true;
    try {
        run();
    } catch (...) {
        const std::string error = Engine::DescribeError(std::current_exception());
        std::fprintf(stderr, "%s failed: %s\n", std::string(name).c_str(), error.c_str());
        succeeded = false;
    }
    std::filesystem::remove_all(folder);
    return succeeded;
}

} // namespace

bool Register(std::string_view name, void (*run)()) {
    // A second benchmark of the same name is not added and gets false; the first one stays.
    return Benchmarks().emplace(name, run).second;
}

int Argument(std::size_t place, int fallback) {
    return place < arguments.size() ? arguments[place] : fallback;
}

void Report(std::string_view name, double value, std::string_view unit) {
    // Large and whole values get no decimals, so 314.2 prints as 314, 31.42 as 31.4 and 3.142 as
    // 3.14.
    const int decimals = value >= 100 || value == std::int64_t(value) ? 0 : value >= 10 ? 1 : 2;
    std::printf("%s: %.*f %s\n", std::string(name).c_str(), decimals, value, std::string(unit).c_str());
    std::fflush(stdout);
}

void ReportSeconds(std::string_view name, double seconds) {
    if (seconds < 1e-6) return Report(name, seconds * 1e9, "ns");
    if (seconds < 1e-3) return Report(name, seconds * 1e6, "µs");
    Report(name, seconds * 1e3, "ms");
}

} // namespace Bench

int main(int argumentCount, char** arguments) {
    const char* wanted = argumentCount > 1 ? arguments[1] : "";
    for (int argument = 2; argument < argumentCount; ++argument)
        Bench::arguments.push_back(std::atoi(arguments[argument]));
    int ran = 0, failed = 0;
    for (const auto& [name, run] : Bench::Benchmarks()) {
        if (!Bench::Matches(name, wanted)) continue;
        ++ran;
        if (!Bench::TryRun(name, run)) ++failed;
    }
    if (ran == 0) std::fprintf(stderr, "No benchmark has '%s' in its name.\n", wanted);
    return ran == 0 || failed > 0;
}
