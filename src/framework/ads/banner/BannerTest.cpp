/*
 * Checks the banner's height and place as plain calculations, then in a booted game, where the
 * layout must make room for it. The game tests switch the banner on by a debug command and compare
 * positions and sizes before and after.
 */
#include "engine/app/DebugCommands.h"
#include "engine/canvas/RectTransform.h"
#include "engine/device/Screen.h"
#include "framework/ads/banner/AdvertsGlobalData.h"
#include "framework/ads/banner/BannerUtil.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// At 480 dots per inch the density is 3, so a phone's 50 become 150 pixels, and a large banner's
// 90 become 270. The last screen lies on the border: 1440 / 2 is exactly 720, which still counts
// as a phone, so 50 * 2 gives 100.
TEST(Banner, IsHigherOnlyOnATablet) {
    const struct {
        ScreenMetrics screen;
        BannerSize size;
        float pixels;
    } cases[] = {
        {{1080, 1920, {}, 480}, BannerSize::Normal, 150}, {{1080, 1920, {}, 480}, BannerSize::Large, 270},
        {{1600, 2560, {}, 160}, BannerSize::Smart, 90},   {{1600, 2560, {}, 160}, BannerSize::Small, 50},
        {{2560, 1440, {}, 320}, BannerSize::Normal, 100},
    };
    TestWorld world;
    for (const auto& [screen, size, pixels] : cases) {
        Screen::Metrics(screen);
        EXPECT_EQ(BannerUtil::GetBannerHeight(size), pixels);
    }
    // No enumerator has this value, so it falls through the switch to the throw.
    EXPECT_THROW(BannerUtil::GetBannerHeight(BannerSize(5)), ArgumentOutOfRangeException);
}

TEST(Banner, HangsOnTheFootUnlessAPlaceIsNamed) {
    EXPECT_EQ(BannerUtil::ToAnchorPreset(BannerPosition::None), AnchorPresets::BottonCenter);
    EXPECT_EQ(BannerUtil::ToPivotPreset(BannerPosition::Center), PivotPresets::MiddleCenter);
    EXPECT_THROW(BannerUtil::ToAnchorPreset(BannerPosition(9)), ArgumentOutOfRangeException);
}

TEST(Banner, TheWorldAndAllOnTheFootRiseByItsHeightAndComeBack) {
    BootedGame game;
    game.RunSeconds(1);
    const auto heights = [&] {
        // Lets the layout follow the change before the positions are read.
        game.RunFrames(2);
        std::vector<int> pixels;
        for (const char* name : {"BattleTab", "Start/Play", "LeftBase", "Menu/Age"})
            pixels.push_back(int(std::round(ScreenPointOf(*game.WaitFor(name)).y)));
        return pixels;
    };
    const std::vector<int> plain = heights();
    DebugCommands::Parse("advert:banner")();
    // What stands on the foot rises by 100 pixels, a phone's 50 at a density of 2. Menu/Age
    // doesn't hang on the foot and must stay.
    EXPECT_EQ(heights(), (std::vector{plain[0] + 100, plain[1] + 100, plain[2] + 100, plain[3]}));
    AdvertsGlobalData::Instance()->ReserveSpaceForBanner(false);
    EXPECT_EQ(heights(), plain);
}

TEST(Banner, AWindowShrinksWhileANotchLeavesItTooLittleRoom) {
    BootedGame game;
    DebugCommands::Parse("advert:banner")();
    game.TapAndWait("Settings");
    game.TapAndWait("SettingsWindow/Account");
    const auto area = game.ComponentOf<RectTransform>("AccountWindow/SafeArea");
    // The second 0 checks that the window returns to full size once the notch is gone.
    for (const float notch : {0.f, 260.f, 0.f}) {
        Screen::Metrics({.insets = {.top = notch}});
        game.RunFrames(2);
        // A notch of 260 leaves 920 of the 1180. The area then keeps a height of 1150 and is
        // scaled by 920 / 1150 = 0.8, so its own width must be 900 to fill 720 on the screen.
        EXPECT_NEAR(area->Size().y, notch > 0 ? 1150 : 1180, 0.1);
        EXPECT_NEAR(area->Size().y * area->LocalScale().y, 1180 - notch, 0.1);
        EXPECT_NEAR(area->Size().x * area->LocalScale().x, 720, 0.1);
    }
}

} // namespace
} // namespace Qorv
