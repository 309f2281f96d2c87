// What a tap on "merge all" costs in the real game, and the check of what is ready that follows every change.

#include "bench/Bench.h"
#include "bench/RandomGear.h"
#include "framework/heroequip/merging/HeroEquipItemMergeModule.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "testing/BootedGame.h"

namespace Qorv {

BENCH(InventoryMergeAll) {
    BootedGame game;
    const auto gear = AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>();
    const auto merging = AGame::Service<IHeroEquipMergeModule>().As<HeroEquipItemMergeModule>();

    std::vector<double> fastest;
    // Filling the inventory again for each run gives every timing fresh pieces, and the least of
    // five is kept because other load on the machine can only add time.
    for (const int count : {1'000, 10'000}) {
        double check = 1e9, mergeAll = 1e9;
        for (int run = 0; run < 5; ++run) {
            FillWithRandomGear(*gear, count);
            // The check of readiness that follows a change of the inventory falls at a frame's
            // end, so it is over before the clock starts.
            game.RunFrames(2);
            check = std::min(check, Bench::SecondsOf([&] { merging->RefreshReadyToMergeState(); }));
            Ref<MergeAllContext> result;
            mergeAll = std::min(mergeAll, Bench::SecondsOf([&] { merging->TryMergeAll(result); }));
            // Without a merge, the time would be that of a search alone.
            if (!result) throw std::logic_error("Nothing has merged.");
        }
        Bench::ReportSeconds(Format("checking what is ready among {0} pieces", count), check);
        Bench::ReportSeconds(Format("merging all of {0} pieces", count), mergeAll);
        fastest.push_back(mergeAll);
    }
    // A ratio near 10 means that the cost grows in step with the pieces, one near 100 that it
    // grows with their square.
    Bench::Report("merging all of ten times the pieces", fastest[1] / fastest[0], "times as long");
}

} // namespace Qorv
