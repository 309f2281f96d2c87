/*
 * Measures what a flush costs the frame that starts it, over 200 frames with 100 new lines each,
 * or 20,000 lines in all. Recording and the pause between frames stay outside the timed part.
 */
#include "bench/Bench.h"
#include "bench/SaveFolder.h"
#include "standins/Journal.h"

#include <algorithm>
#include <thread>

using namespace StandIns;

// Each frame is long enough to be one that flushes, and the lines fill several files.
BENCH(Journal) {
    constexpr int Frames = 200;
    constexpr int LinesPerFrame = 100;
    const Bench::SaveFolder folder;
    SceneObject::Create("StandIns")->AddComponent<JournalWriter>();

    std::vector<double> seconds;
    for (int frame = 0; frame < Frames; ++frame) {
        for (int line = 0; line < LinesPerFrame; ++line)
            Record("analytics", "LogEvent", JsonValue::Object({{"name", "battle_ended"}, {"coins", line}}));
        seconds.push_back(Bench::SecondsOf([] { RunFrame(1.5); }));
        // Gives the background write time to end; if it were still running, the next frame would
        // skip its flush.
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    std::ranges::sort(seconds);
    // Index 100 of the 200 sorted values is the upper of the two middle ones.
    Bench::ReportSeconds("frame that flushes the journal, median", seconds[Frames / 2]);
    Bench::ReportSeconds("frame that flushes the journal, longest", seconds.back());
}
