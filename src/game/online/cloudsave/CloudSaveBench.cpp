// What accounts and the cloud save add to a later start, and what an upload takes.

#include "bench/Bench.h"
#include "engine/base/Clock.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "game/online/cloudsave/CloudSaveSyncManager.h"
#include "testing/BootedGame.h"

namespace Entities {

// Here the main thread waits for the back-end's worker, so its work is in the figures, as is whatever loads meanwhile.
BENCH(CloudSave) {
    for (const std::string start : {"first start", "second start", "third start"}) {
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        Stopwatch watch;
        const auto reportUpTo = [&](std::string_view step) {
            Bench::ReportSeconds(Format("{0}: {1}", start, step), watch.Elapsed().TotalSeconds());
            watch.Restart();
        };
        game.Start();
        AGame::WhenService<OrmunGameServicesManager>()->Then([&](auto) { watch.Restart(); });
        AGame::WhenService<AuthenticationManager>()->Then([&](auto) { reportUpTo("signing in"); });
        AGame::WhenService<CloudSaveSyncManager>()->Then([&](auto) { reportUpTo("download and variables"); });
        AGame::WhenService<ICurrencyManager>()->Then([&](auto) { reportUpTo("timers and currencies"); });
        game.FinishLoading();
        game.RunSeconds(2);

        const auto upload = [&] {
            game.Finish(AGame::Service<CloudSaveSyncManager>()->SyncDataWithServer(/*forceAll=*/true));
        };
        if (start == "first start") Bench::ReportSeconds("an upload of everything", Bench::SecondsOf(upload));
    }
}

} // namespace Entities
