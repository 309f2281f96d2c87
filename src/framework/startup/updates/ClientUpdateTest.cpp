/*
 * Boots the game against a published update rule and checks what the update window shows, what its
 * buttons do and whether loading goes on. The rule is written to a file before each boot. The last
 * test needs no boot: it drives the manager's state by hand and checks that a button and a
 * condition follow it.
 */
#include "engine/app/Application.h"
#include "engine/canvas/Image.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/startup/updates/ClientUpdateManager.h"
#include "framework/startup/updates/UpdateInProgressCondition.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "testing/BootedGame.h"
#include "testing/OpenedLinks.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// The rule is pasted in as raw JSON, so it must be a complete object. It has to be written before
// the game that should read it is started.
void PublishRule(const std::string& rule) {
    Files::Write(Folders::Data() / "remote-config.json", R"({"Values": {"client_update": )" + rule + "}}");
}

TEST(ClientUpdate, ARecommendedUpdateCanBeTakenOrPutOff) {
    PublishRule(R"({"RecommendVer": {"Maj": 9, "Min": 4}})");
    // Each button gets its own boot, because either one lets the loading finish.
    for (const char* button : {"UpdateWindow/Update", "UpdateWindow/Later"}) {
        BootedGame game(BootedGame::Until::FirstFrame);
        game.RunSeconds(1);
        // The rule names no third part of the version, and the window shows it as 0.
        EXPECT_EQ(game.TextOf("UpdateWindow/New"), "9.4.0");
        EXPECT_FALSE(AGame::IsLoaded());
        game.Tap(button);
        game.FinishLoading();
    }
}

TEST(ClientUpdate, ARequiredUpdateHasNoWayAroundIt) {
    PublishRule(R"({"RequiredVer": {"Maj": 9, "Min": 3}, "RecommendVer": {"Maj": 9, "Min": 4}})");
    BootedGame game(BootedGame::Until::FirstFrame);
    game.RunSeconds(1);
    // Both limits lie above the running version, and the window names the required 9.3.0, not the
    // recommended 9.4.0.
    EXPECT_EQ(game.TextOf("UpdateWindow/New"), "9.3.0");
    EXPECT_FALSE(game.Find("UpdateWindow/Later") || game.Find("UpdateWindow/Close"));
    OpenedLinks opened;
    game.TapAndWait("UpdateWindow/Update");
    EXPECT_THAT(opened.Take(), testing::ElementsAre("market://details?id=" + Application::Identifier()));
    // Opening the store doesn't change the running version, so the window stays and loading is
    // still held.
    EXPECT_TRUE(game.Find("UpdateWindow"));
    EXPECT_FALSE(AGame::IsLoaded());
}

TEST(ClientUpdate, AWindowThatCannotBeLoadedStopsTheStartOnlyIfTheUpdateIsRequired) {
    for (const bool isRequired : {false, true}) {
        PublishRule(isRequired ? R"({"RequiredVer": {"Maj": 9}})" : R"({"RecommendVer": {"Maj": 9}})");
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        // This replaces the window's definition, which is why the game is stopped before its boot
        // scene and started only afterwards.
        Assets::Define("ui/windows/client-update", R"({"name": "NoWindow"})");
        game.Start();
        ASSERT_TRUE(game.RunUntil([] { return AGame::IsLoaded() || Application::HasFailed(); }));
        EXPECT_EQ(Application::HasFailed(), isRequired);
        EXPECT_FALSE(game.TakeErrors().empty());
    }
}

// Makes protected members public, so that the test can play the part of a platform's subclass.
class DownloadingUpdateManager : public ClientUpdateManager {
public:
    using ClientUpdateManager::OnLoaded, ClientUpdateManager::UpdateProgress, ClientUpdateManager::UpdateState;
};
REGISTER_SUBTYPE(DownloadingUpdateManager, ClientUpdateManager);

TEST(ClientUpdate, TheButtonFollowsADownload) {
    TestGame game;
    const auto view = game.Build(R"({"rect": {}, "components": [{"$type": "Image"}, {"$type": "Button"},
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "None",
         "StatePresets": {"None": [], "Downloading": [], "AwaitingInstall": []}},
        {"$type": "RadialUpdateButtonController", "Button": "#", "FillImage": "#", "DownloadInProgressToggle": "#"}]})");
    const auto manager = game.Add<DownloadingUpdateManager>();
    manager->OnLoaded();
    const Ref<ABoolCondition> isInProgress = New<UpdateInProgressCondition>();
    EXPECT_FALSE(isInProgress->Evaluate());

    // The signal carries no data, so a listener has to read the state from the manager; it is
    // therefore set before the dispatch.
    manager->UpdateState(UpdateState::Downloading);
    manager->UpdateStartedSignal().Dispatch();
    manager->UpdateProgress(0.25f);
    game.RunFrames();
    EXPECT_EQ(view->GetComponent<Image>()->FillAmount(), 0.25f);
    EXPECT_FALSE(view->GetComponent<Button>()->Interactable());
    EXPECT_TRUE(isInProgress->Evaluate());

    manager->UpdateState(UpdateState::AwaitingInstall);
    manager->UpdateDownloadedSignal().Dispatch();
    game.RunFrames();
    // The progress was last set to 0.25, so the full picture comes from the end of the download
    // and not from another progress value.
    EXPECT_EQ(view->GetComponent<Image>()->FillAmount(), 1);
    EXPECT_EQ(view->GetComponent<AMultiStateBehaviour>()->CurrentState(), "AwaitingInstall");
    EXPECT_TRUE(view->GetComponent<Button>()->Interactable());
}

} // namespace
} // namespace Qorv
