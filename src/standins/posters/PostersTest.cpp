/*
 * Boots games with the posters' network in different modes and checks what the player sees and
 * what the journal holds. Debug commands speak for the network, and the modes decide whether it
 * answers.
 */
#include "engine/app/DebugCommands.h"
#include "framework/ads/inscene/AdInMoManagerLoader.h"
#include "framework/ads/inscene/AdinmoControls.h"
#include "standins/Journal.h"
#include "standins/posters/PosterNetworkStandIn.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace StandIns {
namespace {

TEST(Posters, StartUpGivesUpOnASilentNetworkAndThePosterFillsLater) {
    Set("posters=silent");
    BootedGame game;
    EXPECT_THAT(game.TakeWarnings(), testing::Contains(testing::HasSubstr("without its posters")));
    const auto poster = game.Build(R"({"base": "stand-ins/posters/poster", "name": "Billboard",
                                       "components": [{"$type": "AdinmoControls"}]})");
    game.RunSeconds(0.1);
    // The poster exists, but its surface stays hidden until the network is ready.
    EXPECT_FALSE(game.Find("Billboard/Surface"));

    Set("posters=ok");
    game.WaitFor("Billboard/Surface");
    poster->GetComponent<AdinmoControls>()->SetupAsClickable();
    EXPECT_TRUE(poster->GetComponent<AInScenePlacement>()->IsClickable);
}

TEST(Posters, TheNetworkHearsOfEveryPurchaseAndWhetherItAskedForIt) {
    BootedGame game;
    // The network asks for this purchase and the player cancels it. The next one is started by the
    // game itself and accepted, so the two lines differ in both outcome and origin.
    DebugCommands::Parse("poster:buy=gems_1")();
    game.RunSeconds(0.7);
    game.TapAndWait("StoreSheet/Cancel", 1);
    AGame::Service<IPurchasingManager>()->InitiatePurchase("gems_1");
    game.RunSeconds(0.7);
    game.TapAndWait("StoreSheet/Accept", 1);

    std::vector<std::string> told;
    for (const JsonValue& line : Journal("posters"))
        told.push_back(line["arguments"]["outcome"].AsString() + (line["arguments"]["asked"].AsBool() ? " asked" : ""));
    EXPECT_THAT(told, testing::ElementsAre("UserCancelled asked", "Purchased"));
    // The player has refused personalised adverts.
    EXPECT_THAT(Journal("offer-wall"), testing::IsEmpty());
}

TEST(Posters, AnAudioAdvertShowsOnTheNewestVisualAlsoOnceTheOldOneIsGone) {
    BootedGame game;
    const auto buildVisual = [&] {
        return game.Build(R"({"name": "Speaker", "components": [{"$type": "AdInMoAudioAdVisual",
            "ToggleWhilePlaying": "#."}, {"$type": "ToggleStagel", "OnStagel": "#Note"}], "children": [{"name": "Note"}]})");
    };
    const Ref<SceneObject> old = buildVisual();
    buildVisual();
    // The old visual goes after the new one has come, so its end must not take the new one's
    // place. Both have the same name, and from here on Find can only mean the second.
    Destroy(old);
    EXPECT_FALSE(game.Find("Speaker/Note"));
    DebugCommands::Parse("poster:audio")();
    // The advert lasts 3 seconds: after 2.5 the note is still there, and after 3.5 it is gone.
    game.RunSeconds(PosterNetworkStandIn::AudioAdSeconds - 0.5);
    EXPECT_TRUE(game.Find("Speaker/Note"));
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("Speaker/Note"));
}

} // namespace
} // namespace StandIns
