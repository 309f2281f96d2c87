// What the shop costs to open again, and at rest.

#include "bench/Bench.h"
#include "testing/ShopVisit.h"

namespace Entities {

BENCH(Shop) {
    ShopVisit game(ShopVisit::PowderAge);
    game.Enter();

    // Other programs can only ever add to the time, so the best of several visits counts.
    double best = 1;
    for (int visit = 0; visit < 5; ++visit) {
        game.Leave();
        double longestFrame = Bench::SecondsOf([&] { game.Tap("ShopTab"); });
        for (int frame = 0; frame < 30; ++frame)
            longestFrame = std::max(longestFrame, Bench::SecondsOf([&] { game.RunFrames(); }));
        best = std::min(best, longestFrame);
    }
    Bench::ReportSeconds("longest frame of opening the shop again", best);

    // The keys' timer runs only below their cap.
    game.Balance("keys", 1);
    game.RunSeconds(2);
    Bench::ReportAllocations("idle frame of the shop", [&] { game.RunFrames(); });
}

} // namespace Entities
