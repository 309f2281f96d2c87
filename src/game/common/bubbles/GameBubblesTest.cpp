/*
 * Boots the game, opens the settings and shows two kinds of bubble at the version label, checking
 * their texts and that a tap closes them. The first gets its texts from the call, the second from
 * a definition that the test makes itself.
 */
#include "game/common/bubbles/InfoBubbleManagerExtended.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/RectTransform.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(GameBubbles, ShowTheirTextsOverAWindow) {
    BootedGame game;
    const auto bubbles = AGame::Service<InfoBubbleManager>().As<InfoBubbleManagerExtended>();
    game.TapAndWait("Settings");
    const Ref<Transform> target = &game.WaitFor("SettingsWindow/Version")->GetTransform();
    // The long text tries the width limit of 420, the empty one a bubble without a description.
    for (const char* description :
         {"Sharp enough to skin a mammoth, light a fire and win an argument, in that order.", ""}) {
        bubbles->ShowUniversalBubble("Flint", description, target);
        game.RunSeconds(0.3);
        EXPECT_EQ(game.TextOf("UniversalBubble/Title"), "Flint");
        EXPECT_EQ(game.TextOf("UniversalBubble/Description"), description);
        EXPECT_LE(game.ComponentOf<RectTransform>("UniversalBubble/Description")->Size().x, 420);
        game.TapAndWait("UniversalBubble", 0.2);
        // Both passes use the same path, so a bubble left open could be taken for the next one.
        EXPECT_FALSE(game.Find("UniversalBubble"));
    }

    Assets::Define("test/hint", R"({"$type": "InfoBubbleWithButtonDefinition", "Tembrel": "ui/bubbles/with-button",
                                    "Title": "settings/title", "CloseOnDeselect": "None"})");
    bubbles->ShowBubble(Assets::Load<InfoBubbleDefinition>("test/hint"), target, InfoBubblePlacement::TopMiddle);
    game.RunSeconds(0.3);
    // The definition holds the key "settings/title", and the bubble must show its text. It has no
    // description, so that field must be empty.
    EXPECT_EQ(game.TextOf("ButtonBubble/Title"), "Settings");
    EXPECT_EQ(game.TextOf("ButtonBubble/Description"), "");
    game.TapAndWait("Understood", 0.2);
    EXPECT_FALSE(game.Find("ButtonBubble"));
}

} // namespace
} // namespace Entities
