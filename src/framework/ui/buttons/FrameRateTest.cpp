/*
 * Checks how a default frame rate gives way to a saved one, and how the switch display changes the
 * rate and its animator state while it is shown. The animator's states have plain names, so an
 * expected name tells both the rate and whether the move or the rest is playing.
 */
#include "engine/animation/Animator.h"
#include "engine/app/Application.h"
#include "engine/widgets/Button.h"
#include "framework/ui/buttons/FrameRateAnimatedToggleDisplay.h"
#include "framework/utils/platform/FrameRateSetter.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(FrameRate, ADefaultHoldsOnlyUntilARateIsSaved) {
    FrameRateSetter::SetDefaultFrameRate(45);
    EXPECT_EQ(FrameRateSetter::GetTargetFps(), 45);
    EXPECT_EQ(FrameRateSetter::GetDefaultSavedFPSValue(), FrameRateSetter::DefaultSaveValue);

    // Once 30 has been set, offering the default of 45 again must leave it at 30.
    FrameRateSetter::SetTargetFps(30);
    FrameRateSetter::SetDefaultFrameRate(45);
    EXPECT_EQ(FrameRateSetter::GetTargetFps(), 30);
}

TEST(FrameRate, TheSwitchGoesBetweenSixtyAndThirtyWhileItIsShown) {
    TestGame game;
    const auto root = game.Build(R"({"rect": {}, "components": [{"$type": "Button"},
        {"$type": "Animator", "controller": {"$type": "AnimatorController",
         "states": [{"name": "Speeding"}, {"name": "Slowing"}, {"name": "Fast"}, {"name": "Slow"}]}},
        {"$type": "FrameRateAnimatedToggleDisplay", "Animator": "#", "Button": "#",
         "ToggleAnimation1ID": "Speeding", "ToggleAnimation1EndID": "Fast",
         "ToggleAnimation2ID": "Slowing", "ToggleAnimation2EndID": "Slow"}]})");
    const auto display = root->GetComponent<FrameRateAnimatedToggleDisplay>();
    const auto animator = root->GetComponent<Animator>();
    const auto click = [&] {
        // The event is raised directly rather than by a pointer, so it also fires while the
        // display is hidden.
        root->GetComponent<Button>()->OnClick().Invoke();
        return animator->StateName();
    };
    std::vector<int> rates;
    FrameRateSetter::OnTargetFpsChanged().AddListener(
        Bind(&*root, [&](SceneObject&, int rate) { rates.push_back(rate); }));

    // 45 is neither of the two rates, so the display rests at Slow and the first click goes up to
    // 60.
    Application::TargetFrameRate(45);
    display->OnShowView(nullptr);
    EXPECT_EQ(animator->StateName(), "Slow");
    EXPECT_EQ(click(), "Speeding");
    display->OnHideView(nullptr);
    click();
    display->OnShowView(nullptr);
    EXPECT_EQ(animator->StateName(), "Fast");
    EXPECT_EQ(click(), "Slowing");
    // The click made while hidden adds no third entry, which shows that OnHide took the listener
    // away.
    EXPECT_THAT(rates, testing::ElementsAre(60, 30));
}

} // namespace
} // namespace Qorv
