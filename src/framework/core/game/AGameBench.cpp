/*
 * Times a service look-up and an event dispatch through the game manager, and expects neither to
 * allocate, which needs a live game first and, for the dispatch, handlers that are already
 * registered.
 */
#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "framework/core/game/DefaultGame.h"

using namespace Qorv;

namespace {

struct CoinDropped : IEvent {
    int coins = 1;
};

struct Purse : Object {
    void OnCoinDropped(CoinDropped drop) { coins += drop.coins; }
    int coins = 0;
};

} // namespace

BENCH(GameManager) {
    SceneObject::Create("Game")->AddComponent<DefaultGame>();

    const auto lookUp = [] { Bench::Keep(AGame::Service<IGlobalEventAggregator>()); };
    Bench::ReportTime("service look-up", lookUp);
    Bench::ExpectNoAllocations("service look-up", lookUp);

    // Registered outside the measured lambda, so that the allocations for the ten purses and their
    // bindings don't count.
    for (int handler = 0; handler < 10; ++handler)
        AGame::GlobalEventAggregator()->Register<CoinDropped>(Bind<&Purse::OnCoinDropped>(New<Purse>()));
    const auto dispatch = [] { AGame::GlobalEventAggregator()->Trigger(CoinDropped{}); };
    Bench::ReportTime("event dispatch to ten handlers", dispatch);
    Bench::ExpectNoAllocations("event dispatch to ten handlers", dispatch);

    ShutDownEngine();
}
