/*
 * Checks VideoButtonLimiter through a real video button in a booted game, without showing an ad.
 * Build creates the button with the limiter settings of the test, and WatchAllThatAreOffered
 * reports how many videos in a row it allows. Between these rounds the tests change the counter or
 * move the clock.
 */
#include "engine/base/Clock.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/data/variables/Variables.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

class VideoButtonLimits : public testing::Test {
protected:
    // The argument is a piece of JSON with the limiter's own fields, spliced into the component,
    // so it must have no outer braces.
    void Build(const std::string& limiter) {
        const Ref<SceneObject> object = game_.Build(R"({"base": "ui/kit/video-button",
            "components": [{"$type": "VideoButtonLimiter", "VideoButton": "#", )" +
                                                    limiter + "}]}");
        AGame::Service<WindowManager>()->AddViewToTopUI(&object->GetTransform(), nullptr);
        button_ = object->GetComponent<VideoButton>();
    }

    int WatchAllThatAreOffered() {
        // Hiding and showing again makes the limiter decide anew, as it doesn't watch the counter
        // or the clock by itself.
        button_->GetObject().SetActive(false);
        button_->GetObject().SetActive(true);
        int count = 0;
        // The cap of 10 ends the loop if a limiter never disables the button, so the test fails
        // instead of hanging.
        for (; !button_->IsDisabled() && count < 10; ++count)
            button_->SignalVideoWatched().Dispatch();
        return count;
    }

    BootedGame game_;
    Ref<VideoButton> button_;
};

TEST_F(VideoButtonLimits, ACounterAllowsOneVideoForEachOfItsValues) {
    Assets::Define("test/battles", R"({"$type": "IntVariable", "InitialValue": 1})");
    Build(
        R"("LimitWithCounter": true, "LimiterVariable": "test/battles", "LastUsedLimiterVariable": {"$type": "IntVariable"})");
    EXPECT_EQ(WatchAllThatAreOffered(), 1);
    EXPECT_EQ(WatchAllThatAreOffered(), 0);
    // A changed value is enough to allow one more video.
    Assets::Load<IntVariable>("test/battles")->SetValue(2);
    EXPECT_EQ(WatchAllThatAreOffered(), 1);
}

TEST_F(VideoButtonLimits, ACooldownAllowsAFewUntilItHasRunOut) {
    Assets::Define(
        "test/start",
        R"({"$type": "PersistentDateTimeVariable", "SaveID": "start", "DataContainerDefinition": "saves/game"})");
    Build(R"("LimitWithCooldown": true, "Cooldown": "01:00:00", "MaxAmountPerCooldown": 3,
             "RemainingViewsVariable": {"$type": "IntVariable"}, "CooldownStartVariable": "test/start")");
    EXPECT_EQ(WatchAllThatAreOffered(), 3);
    // After 59 of 60 minutes the views are still used up; two more minutes make 61, and all three
    // return.
    Clock::Advance(TimeSpan(0, 59, 0));
    EXPECT_EQ(WatchAllThatAreOffered(), 0);
    Clock::Advance(TimeSpan(0, 2, 0));
    EXPECT_EQ(WatchAllThatAreOffered(), 3);
}

} // namespace
} // namespace Entities
