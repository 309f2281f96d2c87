/*
 * Checks hint messages in a booted game: where they appear, when they become visible and leave,
 * and that a reused object keeps nothing from its last use. The second test reaches the service
 * through a button's click instead of calling it.
 */
#include "game/common/messages/MessagesManager.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/graphics/Sprite.h"
#include "engine/widgets/Button.h"
#include "game/common/pools/Pools.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(HintMessages, PlayAfterTheirDelayWhileTimeStandsAndComeBackAsNew) {
    BootedGame game;
    const auto messages = AGame::Service<MessagesManager>();
    const Ref<SceneObject> gear = game.WaitFor("Settings");
    // Game time stands still from here on, so the steps below pass only if the animation runs on
    // unscaled time.
    Time::Scale(0);
    messages->SpawnHintPopupMessage("Saved", Color::White(), &gear->GetTransform(), messages->CheckmarkIcon(), 1, 1.5f);
    const Ref<SceneObject> message = game.Find("HintMessage");
    EXPECT_LT((ScreenPointOf(*message) - ScreenPointOf(*gear)).Magnitude(), 0.5f);
    EXPECT_EQ(message->GetTransform().LocalScale(), Vector3(1.5f, 1.5f, 1.5f));
    EXPECT_TRUE(game.Find("HintMessage/Icon"));
    // 0.9 seconds is still within the delay of 1, so nothing may be visible yet.
    game.RunSeconds(0.9);
    EXPECT_EQ(message->GetComponent<CanvasGroup>()->Alpha(), 0);
    // That makes 2.1 seconds, 1.1 of them after the delay, and the message is fully visible.
    game.RunSeconds(1.2);
    EXPECT_EQ(message->GetComponent<CanvasGroup>()->Alpha(), 1);
    // After 2.8 seconds in all, the animation is over and the object has been switched off.
    game.RunSeconds(0.7);
    EXPECT_FALSE(message->ActiveSelf());

    // This call leaves out the icon and the factor, so the checkmark and the scale of 1.5 from the
    // first message must both be gone.
    messages->SpawnHintPopupMessage("Copied", Color::White(), &gear->GetTransform());
    EXPECT_EQ(game.TextOf("HintMessage/Title"), "Copied");
    EXPECT_EQ(message->GetTransform().LocalScale(), Vector3::One());
    EXPECT_FALSE(game.Find("HintMessage/Icon"));

    // No camera draws this bare object, so its position can't be translated and an error is
    // logged.
    messages->SpawnHintPopupMessage("Lost", Color::White(), &SceneObject::Create("Unit")->GetTransform());
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"Unable to translate position to window space"});
    // Still a single child: the second message reused the first object, and the failed one added
    // none.
    EXPECT_EQ(Pools::HintMessages()->GetTransform().ChildCount(), 1);
}

TEST(HintMessages, AButtonShowsTheBigOneInTheMiddle) {
    BootedGame game;
    const auto button = game.Build(R"({"rect": {}, "components": [{"$type": "Button"}, {"$type": "SpawnMessageButton",
        "Button": "#", "Title": "settings/title", "Description": "settings/music", "ShowDescription": true}]})")
                            ->GetComponent<Button>();
    button->OnClick().Invoke();
    EXPECT_EQ(game.TextOf("BigMessage/Title"), "Settings");
    EXPECT_EQ(game.TextOf("BigMessage/Description"), "Music");
    EXPECT_LT((ScreenPointOf(*game.Find("BigMessage")) - Vector2(360, 640)).Magnitude(), 0.5f);

    // With the service gone, a click must pass without doing anything.
    DestroyNow(Ref(&AGame::Service<MessagesManager>()->GetObject()));
    button->OnClick().Invoke();
}

} // namespace
} // namespace Entities
