/*
 * Turns texts such as OpenWindow*settings into actions and invokes them in a booted game. The
 * tests separate texts that are refused outright from those that are understood but can't be
 * carried out, and then follow links, windows and screens to their effect.
 */
#include "data/logic/ControlExpressionsManager.h"

#include "engine/device/Device.h"
#include "testing/BootedGame.h"
#include "view/windows/WindowManager.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// "unknown" means that the text gave no action at all, "failed" that there was one but it reported
// no success.
std::string Invoke(std::string_view expression) {
    Ref<AControlExpressionAction> action;
    if (!AGame::Service<ControlExpressionsManager>()->TryGetExpressionAction(expression, action)) return "unknown";
    return action->InvokeAction() ? "done" : "failed";
}

TEST(ControlExpressions, OpenWhatTheyNameAndRefuseTheRest) {
    BootedGame game;
    for (const char* expression :
         {"", "OpenScreen", "openwindow*settings", "OpenWebLink*", "OpenWebLink*example.org", "OpenWebLink*https://",
          "OpenWebLink*https://a.org/b c", "OpenWebLink*https://a.org/%4"})
        EXPECT_EQ(Invoke(expression), "unknown") << expression;
    EXPECT_EQ(Invoke("OpenScreen*"), "failed");
    EXPECT_EQ(Invoke("OpenWindow*nowhere"), "failed");

    std::string opened;
    const Action<std::string> hear = [&](std::string link) { opened = link; };
    Device::OnLinkOpened().Add(hear);
    // A second star ends the link, so "ignored" is dropped while the escape and the query stay.
    EXPECT_EQ(Invoke("OpenWebLink*https://example.org/a%20b?c=1*ignored"), "done");
    // The listener writes to a local variable, so it must be gone before the test returns.
    Device::OnLinkOpened().Remove(hear);
    EXPECT_EQ(opened, "https://example.org/a%20b?c=1");

    const auto windows = AGame::Service<WindowManager>();
    EXPECT_EQ(Invoke("OpenWindow*settings"), "done");
    EXPECT_TRUE(game.RunUntil([&] { return windows->GetOpenedWindow("settings") != nullptr; }));
    EXPECT_EQ(Invoke("OpenScreen*main"), "done");
    // Going to a screen must also close the window that was open.
    EXPECT_TRUE(game.RunUntil([&] { return !windows->GetOpenedWindow("settings"); }));
}

} // namespace
} // namespace Qorv
