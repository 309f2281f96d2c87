/*
 * Drives the settings window in a booted game by tapping its controls, then checks the services,
 * texts and links behind them. Where a choice has to survive a restart, the first game lives in an
 * inner scope, so that it is gone before a second one boots and has to read what was saved.
 */
#include "engine/device/Device.h"
#include "engine/widgets/Slider.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/feedback/Vibrator.h"
#include "game/common/sound/SoundManager.h"
#include "testing/BootedGame.h"
#include "testing/OpenedLinks.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

void OpenSettings(BootedGame& game) {
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/settings"));
    // Gives the window time to open before anything in it is tapped.
    game.RunSeconds(0.6);
}

TEST(SettingsTest, WhatThePlayerSwitchesOffStaysOff) {
    {
        BootedGame game;
        OpenSettings(game);
        game.Tap("MusicRow/Mute");
        // Tapping the slider, not the mute button, leaves the effects at a middle volume, which
        // tells a saved value from plain on or off.
        game.Tap("EffectsRow/Slider");
        EXPECT_EQ(game.ComponentOf<Slider>("MusicRow")->Value(), 0);
        // Vibrations are still on here, so the tap below switches them off.
        EXPECT_TRUE(Vibrator::VibrationsEnabled());
        game.Tap("VibrationRow/Switch");
    }

    BootedGame game;
    EXPECT_EQ(AGame::Service<SoundManager>()->MusicVolume(), 0);
    // A tap does not land on an exact value, so anything from 0.45 to 0.55 will do.
    EXPECT_NEAR(AGame::Service<SoundManager>()->EffectsVolume(), 0.5, 0.05);

    int vibrations = 0;
    const Action<Vibration> count = [&](Vibration) { ++vibrations; };
    Device::OnVibration().Add(count);
    // Still off after the restart: the request must not reach the device.
    Vibrator::Vibrate(VibrationIntensity::Strong);
    EXPECT_EQ(vibrations, 0);
    OpenSettings(game);
    game.Tap("VibrationRow/Switch");
    // The one vibration is the buzz that confirms switching on.
    EXPECT_EQ(vibrations, 1);
    Device::OnVibration().Remove(count);
}

TEST(SettingsTest, AnotherLanguageChangesAllOpenTextsAtOnceAndOutlastsARestart) {
    {
        BootedGame game;
        OpenSettings(game);
        EXPECT_EQ(game.TextOf("LanguageRow/Language"), "English");
        game.Tap("LanguageRow/Language");
        game.RunSeconds(0.6);
        game.Tap("LanguageWindow/German");
        EXPECT_EQ(game.TextOf("LanguageRow/Language"), "Deutsch");
        EXPECT_EQ(game.TextOf("SettingsWindow/Title"), "Einstellungen");
        // The menu lies outside the settings window, yet its text has to change as well.
        EXPECT_EQ(game.TextOf("Menu/Battle"), "Kampf");
    }
    // No window is opened this time, so the language must have been applied while booting.
    BootedGame game;
    EXPECT_EQ(game.TextOf("Menu/Battle"), "Kampf");
}

TEST(SettingsTest, EarlierPurchasesComeBack) {
    BootedGame game;
    OpenSettings(game);
    const auto store = AGame::Service<IPurchasingManager>();
    // A restore may already be running after the boot. Waiting for it to end makes sure that the
    // one seen below comes from the tap.
    ASSERT_TRUE(game.RunUntil([&] { return !store->RestoringTransactions(); }));
    game.Tap("SettingsWindow/Restore");
    EXPECT_TRUE(store->RestoringTransactions());
}

TEST(SettingsTest, ThePrivacyPolicyIsInReachWhereTheLawAsksForNoForm) {
    BootedGame game;
    OpenSettings(game);
    // Must exist before the tap to catch the link that it opens.
    OpenedLinks opened;
    game.Tap("SettingsWindow/PrivacyPolicy");
    EXPECT_THAT(opened.Take(), testing::ElementsAre("https://two-gates.test/privacy"));
    EXPECT_TRUE(game.Find("PrivacyPage"));
    EXPECT_FALSE(game.Find("SettingsWindow/PrivacyOptions"));
}

} // namespace
} // namespace Entities
