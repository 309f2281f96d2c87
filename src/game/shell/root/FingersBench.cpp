// `./bench fingers [HOURS [SEED]]` lets restless players loose on the game, each for an hour of game time, half of them
// on a veteran's save. Each seed is a player: `./bench fingers 1 17` plays the hour of seed 17 again.

#include "bench/Bench.h"
#include "engine/device/Folders.h"
#include "testing/RestlessPlayer.h"

#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <thread>

namespace Entities {
namespace {

constexpr int UsualHours = 100;
constexpr double MinutesOfAPlayer = 60;
constexpr int LinesToShow = 25;

std::filesystem::path DiaryOf(int seed) {
    return Folders::Data().parent_path() / Format("two-gates-fingers-{0}.log", seed);
}

// Returns whether the player has found no fault.
bool PlayAnHour(int seed) {
    std::ofstream diary(DiaryOf(seed));
    Folders::Data(Folders::Data() / std::to_string(seed));
    const RestlessPlayer::Habits habits{.seed = unsigned(seed), .isVeteran = seed % 2 == 0};
    const std::string fault = RestlessPlayer(habits, diary).Play(MinutesOfAPlayer);
    std::filesystem::remove_all(Folders::Data());
    if (!fault.empty()) diary << "FAULT: " << fault << std::endl;
    return fault.empty();
}

// The engine has one world to a process. What a crash says goes into the diary too.
pid_t Start(int seed) {
    const pid_t player = fork();
    if (player != 0) return player;
    bool isSound = false;
    Logger::Guard([&] { isSound = PlayAnHour(seed); });
    _exit(isSound ? 0 : 1);
}

void ShowEndOfDiary(int seed) {
    std::vector<std::string> lines;
    std::ifstream diary(DiaryOf(seed));
    for (std::string line; std::getline(diary, line);)
        lines.push_back(line);
    std::fprintf(stderr, "\nSeed %d, all of it in %s:\n", seed, DiaryOf(seed).c_str());
    for (std::size_t line = lines.size() - std::min<std::size_t>(lines.size(), LinesToShow); line < lines.size();
         ++line)
        std::fprintf(stderr, "%s\n", lines[line].c_str());
}

} // namespace

BENCH(Fingers) {
    const int hours = Bench::Argument(0, UsualHours), firstSeed = Bench::Argument(1, 1);
    std::map<pid_t, int> players;
    int sound = 0;
    const auto awaitOne = [&] {
        int status = 0;
        const int seed = players.extract(wait(&status)).mapped();
        if (status == 0)
            ++sound, std::filesystem::remove(DiaryOf(seed));
        else
            ShowEndOfDiary(seed);
    };
    for (int seed = firstSeed; seed < firstSeed + hours; ++seed) {
        if (players.size() == std::thread::hardware_concurrency()) awaitOne();
        players.emplace(Start(seed), seed);
    }
    while (!players.empty())
        awaitOne();
    Bench::Report("hours under random fingers, without a fault", sound, Format("of {0}", hours));
    if (sound != hours) throw InvalidOperationException("Some players found a fault.");
}

} // namespace Entities
