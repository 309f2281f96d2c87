/*
 * Checks how external links choose an address: by platform override, by a failed attempt at an
 * app, or by default. OpenedLinks records the addresses, and Take() hands them over in order. The
 * last test goes through the booted game's terms popup instead of a single link.
 */
#include "engine/app/DebugCommands.h"
#include "engine/base/Strings.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/links/external/AAppExternalLink.h"
#include "framework/links/external/SimpleExternalLink.h"
#include "testing/BootedGame.h"
#include "testing/OpenedLinks.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

TEST(ExternalLinks, TheFirstOverrideOfThePlatformComesBeforeTheDefault) {
    TestWorld world;
    OpenedLinks opened;
    // WebAddress is the former name of the DefaultLink field, so this also shows that older data
    // is still read.
    Assets::Define("test/link", R"({"$type": "SimpleExternalLink", "WebAddress": "https://default"})");
    const auto link = Assets::Load<SimpleExternalLink>("test/link");
    const auto entry = [](const std::string& platform, const std::string& flags) {
        return Format(R"({{"Platforms": ["{0}"], "Link": "https://web", "AppLink": "market://app"{1}}})", platform,
                      flags);
    };
    const std::string web = R"(, "TryLink": true)", app = R"(, "TryAppLink": true)";
    // The cases count on Android as the current platform. In the third, the first Android entry
    // tries nothing, yet it hides the second, so the default opens. In the last two the clock
    // stands still while the app link opens, which counts as a failure, so the web link or the
    // default follows.
    const std::pair<std::string, const char*> cases[] = {
        {entry("Android", web), "https://web"},
        {"null," + entry("Ios", web), "https://default"},
        {entry("Android", "") + "," + entry("Android", web), "https://default"},
        {entry("Android", app), "market://app https://default"},
        {entry("Android", app + web), "market://app https://web"}};
    for (const auto& [overrides, expected] : cases) {
        // The same link is filled again for each case. That works because the overrides in the
        // data replace the list instead of adding to it.
        JsonSerializer().Populate(R"({"PlatformOverrides": [)" + overrides + "]}", link);
        link->Open();
        EXPECT_EQ(Strings::Join(" ", opened.Take()), expected) << overrides;
    }
}

TEST(ExternalLinks, APlatformThatIsNamedTwiceIsPointedOut) {
    auto overrides = JsonSerializer().Deserialize<std::vector<Ref<SimpleExternalLink::PlatformLink>>>(
        R"([{"Platforms": ["Android", "Web", "Ios"]}, {"Platforms": ["Ios", "Android"]}])");
    std::string message;
    LogType type = LogType::Log;
    EXPECT_FALSE(SimpleExternalLink::ValidateOverrides(overrides, message, type));
    // Web is named once and stays out. Android comes first although the second entry begins with
    // Ios, so the order isn't that in which the repetitions turn up.
    EXPECT_EQ(message, "There are multiple links for the same platform: [Android, Ios]");
    overrides.pop_back();
    EXPECT_TRUE(SimpleExternalLink::ValidateOverrides(overrides, message, type));
}

TEST(ExternalLinks, TheBrowserFollowsAnAppLinkUnlessTheGameWasAway) {
    struct PageLink : AAppExternalLink {
        std::string AppLink() const override { return "market://app"; }
        std::string WebAddress() const override { return "https://web"; }
    };
    TestWorld world;
    OpenedLinks opened;
    const auto link = New<PageLink>();
    // Nothing moves the clock here, so zero seconds pass and the browser gets its turn.
    link->Open();
    EXPECT_THAT(opened.Take(), ElementsAre("market://app", "https://web"));

    const Object otherApp;
    // Plays the part of an app that takes over: 1.1 seconds go by inside OpenLink, just over the
    // limit of one second.
    Device::OnLinkOpened().Add(Bind(&otherApp, [&](const Object&, std::string) { world.RunSeconds(1.1); }));
    link->Open();
    EXPECT_THAT(opened.Take(), ElementsAre("market://app"));
}

TEST(ExternalLinks, TheTermsCanBeReadBeforeTheyAreAccepted) {
    DebugCommands::Parse("consent:ask")();
    BootedGame game(BootedGame::Until::FirstFrame);
    OpenedLinks opened;
    game.WaitFor("TermsPopup");
    game.RunSeconds(0.5);
    game.TapAndWait("TermsPopup/Terms");
    EXPECT_THAT(game.TextOf("TermsPage/Words"), testing::HasSubstr("demo store"));
    game.TapAndWait("TermsPage/Close");
    game.TapAndWait("TermsPopup/PrivacyPolicy");
    EXPECT_THAT(opened.Take(), ElementsAre("https://two-gates.test/terms", "https://two-gates.test/privacy"));
    // Reading both texts must not count as an answer, so the popup is still there.
    EXPECT_TRUE(game.Find("TermsPopup"));
}

} // namespace
} // namespace Qorv
