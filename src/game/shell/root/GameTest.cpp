/*
 * Boots the real game through BootedGame and checks what it remembers from one run to the next:
 * played versions, the user ID and the number of starts. A BootedGame that goes out of scope ends
 * a run, and the next one starts on what was saved, so scopes and loops stand for restarts here.
 * The last test instead swaps an asset before the boot scene, to get a store that has to be
 * started late.
 */
#include "game/common/Game.h"
#include "engine/app/Application.h"
#include "framework/core/services/IQorvUserIDProvider.h"
#include "framework/core/versions/Version.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "game/common/GameEvents.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(GameRootTest, APlayedVersionIsRememberedAfterARestart) {
    const Version played(7, 1, 2, 3);
    {
        BootedGame game;
        EXPECT_TRUE(Game::TryRegisterPlayedVersion(played));
    }
    BootedGame game;
    EXPECT_FALSE(Game::TryRegisterPlayedVersion(played));
    // This differs from the played version in the last number alone, so all four numbers have to
    // take part in the comparison.
    EXPECT_FALSE(Game::HasPlayedVersion(Version(7, 1, 2, 4)));
}

TEST(GameRootTest, AnInstallationKeepsItsUserID) {
    const auto startAndAsk = [] {
        BootedGame game;
        return AGame::Service<IQorvUserIDProvider>()->GetQorvUserID();
    };
    const std::string first = startAndAsk();
    EXPECT_EQ(first.size(), 36u);
    EXPECT_EQ(startAndAsk(), first);
}

TEST(GameRootTest, OnlyTheFirstStartIsAnnouncedAsSuchAndEachIsCounted) {
    for (const int start : {1, 2}) {
        std::string heard;
        // Stopping at the first frame leaves time to register the listeners before the loader
        // triggers its events near the end of loading.
        BootedGame game(BootedGame::Until::FirstFrame);
        EXPECT_EQ(Game::Instance()->IsFirstOpen(), start == 1);
        AGame::GlobalEventAggregator()->Register<EventFirstAppOpen>([&](EventFirstAppOpen) { heard += "first "; });
        AGame::GlobalEventAggregator()->Register<EventLoadCompleted>([&](EventLoadCompleted) { heard += "loaded"; });
        game.FinishLoading();
        EXPECT_EQ(heard, start == 1 ? "first loaded" : "loaded");
        EXPECT_EQ(Game::AppOpenCount(), start);
        EXPECT_FALSE(Game::Instance()->IsFirstOpenInCurrentVersion());
        EXPECT_EQ(Application::TargetFrameRate(), 60);
    }
}

TEST(GameRootTest, AStoreThatDidNotStartWithItsLoadItemStartsAfterLoading) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // With InitializeOnAwake off, the store is still waiting when loading ends, and
    // LoaderController::OnLoadCompleted has to start it.
    Assets::Define("services/purchasing", R"({"components": [{"$type": "IAPManager", "InitializeOnAwake": false,
        "PurchasingHistorySaveVariable": "purchasing/history"}]})");
    game.Start();
    game.FinishLoading();
    EXPECT_TRUE(game.RunUntil([] { return AGame::Service<IPurchasingManager>()->Initialized(); }, 1));
}

} // namespace
} // namespace Entities
