/*
 * Takes one renderer through being shown, resized, hidden and shown again too small, in a world
 * with a 32 by 32 screen. The camera's background is green, so green pixels on the screen tell
 * where its output has landed.
 */
#include "framework/render/prerender/LiveOffscreenRenderer.h"

#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(LiveOffscreenRenderer, ShowsWhatItsCameraSeesWhileItIsShown) {
    DrawingWorld world({32, 32});
    const Ref<SceneObject> root = world.Build(R"({
        "rect": {}, "components": [{"$type": "Canvas"}, {"$type": "ParentViewBehaviour"}], "children": [
            {"name": "Picture", "rect": {"size": [300.5, 200]}, "components": [
                {"$type": "RawImage"},
                {"$type": "LiveOffscreenRenderer", "OutputImage": "#Picture", "RenderCamera": "#Eye", "ContentRoot": "#Set"}]},
            {"name": "Eye", "components": [{"$type": "Camera", "enabled": false, "background": "#00ff00"}]},
            {"name": "Set", "active": false}]})");
    const Ref<RawImage> picture = root->GetComponentInChildren<RawImage>();
    const Ref<Camera> camera = root->GetComponentInChildren<Camera>();
    const SceneObject& content = root->GetTransform().Find("Set")->GetObject();
    // Takes a new screenshot at each call, so it sees the latest frame.
    const auto colorAt = [&](int x, int y) { return world.Screenshot()->GetPixel(x, y); };

    root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    world.RunFrames();
    ASSERT_TRUE(picture->GetTexture());
    // The width of 300.5 has lost its fraction.
    EXPECT_EQ(picture->GetTexture()->Size(), Vector2(300, 200));
    EXPECT_TRUE(content.ActiveSelf());
    EXPECT_EQ(colorAt(16, 16), Color::Green());
    // The corner would be green too if the camera had drawn straight to the screen.
    EXPECT_NE(colorAt(2, 2), Color::Green());

    picture->GetRectTransform().Size({20, 20});
    // A new size alone leaves the old texture in place. Reset replaces it within the call, without
    // a frame in between.
    picture->GetComponent<LiveOffscreenRenderer>()->Reset();
    EXPECT_EQ(picture->GetTexture()->Size(), Vector2(20, 20));

    // Hidden, it leaves the camera alone, which would otherwise draw to the screen.
    root->GetComponent<ParentViewBehaviour>()->OnHideView(nullptr);
    world.RunFrames();
    EXPECT_FALSE(picture->GetTexture());
    EXPECT_FALSE(content.ActiveSelf());
    EXPECT_NE(colorAt(2, 2), Color::Green());

    // Too small an image starts nothing.
    picture->GetRectTransform().Size({0.5f, 300});
    root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    // OnHide has disabled the camera, and a width of int(0.5) = 0 makes Initialize return before
    // enabling it again.
    EXPECT_FALSE(camera->Enabled());
}

} // namespace
} // namespace Qorv
