/*
 * Sends expressions through the booted game's service and checks what they open. Invoke separates
 * the two ways to fail: no action for the expression, or an action that returned false when it
 * ran.
 */
#include "framework/data/logic/ControlExpressionsManager.h"

#include "engine/device/Device.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

std::string Invoke(std::string_view expression) {
    Ref<AControlExpressionAction> action;
    if (!AGame::Service<ControlExpressionsManager>()->TryGetExpressionAction(expression, action)) return "unknown";
    return action->InvokeAction() ? "done" : "failed";
}

TEST(ControlExpressions, OpenWhatTheyNameAndRefuseTheRest) {
    // Set before the game is constructed, so that it is in force during the boot.
    StandIns::Set("offer-wall=silent");
    BootedGame game;
    // These must be refused before anything runs: a missing or unwanted argument, wrong letter
    // case, and links that are incomplete, contain a space or end in a cut-off escape.
    for (const char* expression :
         {"", "OpenScreen", "openwindow*settings", "OpenOfferWall*", "OpenWebLink*", "OpenWebLink*example.org",
          "OpenWebLink*https://", "OpenWebLink*https://a.org/b c", "OpenWebLink*https://a.org/%4"})
        EXPECT_EQ(Invoke(expression), "unknown") << expression;
    // The form is accepted here, and only running the action fails.
    EXPECT_EQ(Invoke("OpenScreen*"), "failed");
    EXPECT_EQ(Invoke("OpenWindow*nowhere"), "failed");

    EXPECT_EQ(Invoke("OpenOfferWall"), "failed"); // The wall has not loaded.
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[Offer wall button] Failed to show on Click"});

    std::string opened;
    const Action<std::string> hear = [&](std::string link) { opened = link; };
    Device::OnLinkOpened().Add(hear);
    // The link ends at the second asterisk, and its %20 is passed on undecoded.
    EXPECT_EQ(Invoke("OpenWebLink*https://example.org/a%20b?c=1*ignored"), "done");
    Device::OnLinkOpened().Remove(hear);
    EXPECT_EQ(opened, "https://example.org/a%20b?c=1");

    const auto windows = AGame::Service<WindowManager>();
    EXPECT_EQ(Invoke("OpenWindow*settings"), "done");
    game.RunSeconds(1); // A window that is still opening refuses to close.
    EXPECT_TRUE(windows->GetOpenedWindow("settings"));
    EXPECT_EQ(Invoke("OpenScreen*main"), "done");
    const auto screens = AGame::Service<ScreenManager>();
    // The action answers "done" while the screen change is still pending, so the test then waits
    // for the change to finish and the window to close.
    EXPECT_TRUE(screens->NextScreenDefinition());
    EXPECT_TRUE(
        game.RunUntil([&] { return !screens->NextScreenDefinition() && !windows->GetOpenedWindow("settings"); }));
}

} // namespace
} // namespace Qorv
