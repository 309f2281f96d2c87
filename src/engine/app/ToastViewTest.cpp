/*
 * Checks that a new toast replaces the old one, and that toasts end by unscaled time even when the
 * game's time scale is 0.
 */
#include "engine/app/ToastView.h"

#include "engine/text/Text.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ToastView, TheLatestToastShowsAndLeavesAlsoWhileTheGameStandsStill) {
    TestWorld world;
    Time::Scale(0);
    ToastView::Show("First", ToastLength::Long);
    world.RunSeconds(1);
    ToastView::Show("Second", ToastLength::Short);
    world.RunSeconds(1);

    const std::vector<Ref<Text>> labels = Scene::FindAllComponents<Text>();
    ASSERT_EQ(labels.size(), 1u);
    EXPECT_EQ(labels[0]->Content(), "Second");
    // The second toast has had 1 of its 2 seconds, so 1.1 more take it past its end.
    world.RunSeconds(1.1);
    EXPECT_FALSE(labels[0]);
}

} // namespace
} // namespace Engine
