/*
 * Checks reminders from both ends: the desktop program that shows a notice, and the game that
 * hears of a notice or is opened by one. The first test runs real child processes through a script
 * on the PATH, the second posts to a notification centre in a bare test game, and the other two
 * boot the whole game and close the windows that follow.
 */
#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "engine/base/Finally.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "game/battle/campaign/ProgressManager.h"
#include "standins/reminders/DesktopNotice.h"
#include "standins/reminders/NotificationCenterStandIn.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace StandIns {
namespace {

// The check that the window has gone matters where the same one is awaited again: a leftover would
// satisfy that wait.
void CloseWindow(BootedGame& game, const std::string& window, const std::string& button) {
    game.WaitFor(window);
    game.RunSeconds(0.5); // It takes no taps while it opens.
    game.TapAndWait(window + "/" + button);
    EXPECT_FALSE(game.Find(window));
}

TEST(Reminders, ANoticeIsOneProgramWithPlainArgumentsThatEndsWhenItIsTold) {
    const std::filesystem::path folder = Folders::Data();
    const std::filesystem::path program = folder / "notify-send";
    // Copied into a string, since setenv may overwrite what getenv points to.
    const std::string path = getenv("PATH");
    const Finally restore([&] { setenv("PATH", path.c_str(), true); });
    // The folder comes first, so that the script is found before an installed program of the same
    // name.
    setenv("PATH", (folder.string() + ":" + path).c_str(), true);
    const auto install = [&](const std::string& script) {
        Files::Write(program, "#!/bin/sh\n" + script);
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    };

    std::stop_source stop;
    // The script drops its first argument and writes the others beside itself, one to a line. A
    // title such as "-t 1" must come after "--", or it would be read as an option, and quotes and
    // $(ls) must arrive unexpanded.
    install("shift; printf '%s\\n' \"$@\" >\"${0%/*}/arguments\"");
    EXPECT_TRUE((DesktopNotice{"-t 1", "$(ls) 'gold'; \"x\""}.Show(stop.get_token())));
    EXPECT_EQ(Files::ReadText(folder / "arguments"), "--\n-t 1\n$(ls) 'gold'; \"x\"\n");
    install("exit 1");
    EXPECT_FALSE((DesktopNotice{"a", "b"}.Show(stop.get_token())));

    // With exec, sleep takes over the shell's own process, so no grandchild is left once that
    // process ends.
    install("exec sleep 60");
    const Stopwatch watch;
    stop.request_stop();
    EXPECT_FALSE((DesktopNotice{"a", "b"}.Show(stop.get_token())));
    EXPECT_LT(watch.Elapsed().TotalSeconds(), 30);
}

TEST(Reminders, ThoseThatAreDueComeAndTheGameHearsOfThem) {
    TestGame game;
    const auto center = game.Add<NotificationCenterStandIn>();
    std::vector<int> received;
    center->NotificationReceived().Add([&](const NotificationIntent& intent) { received.push_back(intent.id); });
    center->Post({.title = "Later", .fireTime = Clock::Now().AddHours(1)}, 1, "default");
    // This one is already a second overdue, while the other is an hour away, so the list must hold
    // 2 alone.
    center->Post({.title = "Now", .fireTime = Clock::Now().AddSeconds(-1)}, 2, "default");
    const auto hasCome = [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // The other thread keeps real time.
        return !received.empty();
    };
    EXPECT_TRUE(game.RunUntil(hasCome, 300));
    EXPECT_EQ(received, std::vector{2});
}

TEST(Reminders, ATappedReminderOrPushMessageLeadsIntoTheGame) {
    {
        BootedGame lastSession;
        Entities::CurrentCampaign().GamesPlayedCount(3);
    }
    const auto run = [](const char* command) { DebugCommands::Parse(command)(); };
    // Given before the boot, so the first window comes from the start itself. The next two answer
    // commands to the running game, and the last round just closes.
    run("open-reminder:3");
    BootedGame game;
    for (const char* next : {"open-reminder:3", "push:act=daily", ""}) {
        CloseWindow(game, "DailyWindow", "Close");
        if (*next) run(next);
    }
}

TEST(Reminders, APlayerWhoHasRefusedIsToldFirstWhatTheyAreFor) {
    Set("reminders=fail");
    BootedGame game;
    CloseWindow(game, "RemindersWindow", "Continue");
}

} // namespace
} // namespace StandIns
