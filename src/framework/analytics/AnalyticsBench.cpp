/*
 * Times the building and flushing of one analytics event, in a scene that holds just a game and
 * the analytics manager.
 */
#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "framework/analytics/BaseAnalyticsManager.h"
#include "framework/core/game/DefaultGame.h"

using namespace Qorv;

BENCH(Analytics) {
    SceneObject::Create("Game")->AddComponent<DefaultGame>();
    const auto analytics = SceneObject::Create("Analytics")->AddComponent<BaseAnalyticsManager>();

    Bench::ReportTime("an event with five parameters, logged and flushed", [&] {
        analytics->LogEvent("battle_ended")
            .Param("battle_id", 12)
            .Param("result", "win")
            .Param("duration", 41.5)
            .Param("coins_gained", std::int64_t{1200})
            .Param("mode", "classic");
        // The frame point is woken by hand, which brings the flush into the measured time.
        Sleeper::WakeAll(FramePoint::BeforeLateUpdate);
    });

    ShutDownEngine();
}
