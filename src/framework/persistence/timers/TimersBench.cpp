/*
 * Measures how the cost of refreshing and saving grows from one timer to 500, first with none due
 * and then with all of them expiring at once.
 */
#include "bench/Bench.h"
#include "bench/SaveFolder.h"
#include "engine/base/Clock.h"
#include "framework/core/game/DefaultGame.h"
#include "framework/data/definitions/GlobalData.h"
#include "framework/persistence/timers/LocalTimerManager.h"

namespace Qorv {

BENCH(Timers) {
    const Bench::SaveFolder folder;
    SceneObject::Create("Game")->AddComponent<DefaultGame>();
    // Frames have to run for the loading to get on, so this waits by running them.
    for (const Task<> load = GlobalData::Instance()->Load(); !load.IsDone();)
        RunFrame(0);
    const auto timers = SceneObject::Create("Timers")->AddComponent<LocalTimerManager>();

    timers->CreateTimer("first", 3600);
    Bench::ReportTime("refreshing one timer", [&] { timers->RefreshAll(); });
    // Starts at 1 because "first" is already there. The durations differ, so no two of these
    // expire together.
    for (int index = 1; index < 500; ++index)
        timers->CreateTimer(Format("timer{0}", index), 3600.f + float(index));
    Bench::ReportTime("refreshing 500 timers, none due", [&] { timers->RefreshAll(); });
    Bench::ReportTime("restarting one of them, with the save", [&] {
        timers->CreateTimer("first", 3600);
        timers->Save();
    });

    // The longest timer runs 3600 + 499 seconds, so a day makes all of them overdue.
    Clock::Advance(TimeSpan::FromDays(1));
    Bench::ReportSeconds("all 500 expiring, with the save", Bench::SecondsOf([&] {
                             timers->RefreshAll();
                             timers->Save();
                         }));
    // The clock is shared, and the day's advance would otherwise outlast this benchmark.
    Clock::Reset();
}

} // namespace Qorv
