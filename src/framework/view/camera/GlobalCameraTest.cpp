/*
 * Checks the camera components against a running test game. Each test starts with a fallback
 * camera that is the service's default, then lends cameras through GlobalCameraOverride and looks
 * at canvases, overlay stacks or culling masks. Building an object enables its override at once,
 * while overlays need frames to run before they have registered.
 */
#include "engine/canvas/Canvas.h"
#include "framework/view/camera/GlobalCameraLinks.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct GlobalCameraTest : testing::Test {
    Ref<Camera> Lend() {
        return game
            .Build(R"({"components": [{"$type": "Camera"},
                                             {"$type": "GlobalCameraOverride", "TargetCamera": "#"}]})")
            ->GetComponent<Camera>();
    }
    // The setting is the name of the one flag to switch on. The JSON lists no Camera, since
    // GlobalCameraRegisterOverlay requires one.
    Ref<Camera> AddOverlay(const std::string& setting) {
        const auto object =
            game.Build(R"({"components": [{"$type": "GlobalCameraRegisterOverlay", ")" + setting + R"(": true}]})");
        // Registration happens in OnStart, so the stacks are filled only after this.
        game.RunFrames();
        return object->GetComponent<Camera>();
    }

    TestGame game;
    Ref<Camera> fallback =
        game.Build(R"({"components": [{"$type": "Camera"}, {"$type": "GlobalCamera", "DefaultBaseCamera": "#"}]})")
            ->GetComponent<Camera>();
};

TEST_F(GlobalCameraTest, TheLastOverrideWinsAndCanvasesFollow) {
    const auto canvas =
        game.Build(R"({"rect": {}, "components": [{"$type": "GlobalCameraLinkToCanvas"}]})")->GetComponent<Canvas>();
    game.RunFrames();
    EXPECT_EQ(canvas->WorldCamera(), fallback);

    const Ref<Camera> first = Lend(), second = Lend();
    // The first camera is no longer the override, so switching it off must not take the second one
    // away.
    first->GetObject().SetActive(false);
    EXPECT_EQ(canvas->WorldCamera(), second);
    EXPECT_FALSE(fallback->Enabled());

    // Destroying the object disables its override, which gives the frame back to the fallback.
    DestroyNow(Ref(&second->GetObject()));
    EXPECT_EQ(canvas->WorldCamera(), fallback);
    EXPECT_TRUE(fallback->Enabled());
}

TEST_F(GlobalCameraTest, OverlaysMoveFromOneOverrideToTheNext) {
    const Ref<Camera> always = AddOverlay("RegisterInDefaultCamera"), guest = AddOverlay("DeactivateOnNoOverride");
    // There is no override and the guest is not in the default camera's stack, so it has been
    // switched off.
    EXPECT_FALSE(guest->Enabled());

    const Ref<Camera> first = Lend(), second = Lend();
    EXPECT_TRUE(guest->Enabled());
    EXPECT_TRUE(first->Stack().empty());
    // The overlays left the first camera when the second was lent, and kept the order in which
    // they started.
    EXPECT_EQ(second->Stack(), (std::vector{always, guest}));
    EXPECT_EQ(fallback->Stack(), std::vector{always});
}

TEST_F(GlobalCameraTest, AViewTakesItsLayersFromTheCameraThatGotThem) {
    fallback->CullingMask({});
    const auto view = game.Build(R"({"components": [{"$type": "GlobalCameraLayerBehaviour", "Mask": ["UI"]}]})")
                          ->GetComponent<GlobalCameraLayerBehaviour>();
    view->OnShowView(nullptr);
    EXPECT_EQ(fallback->CullingMask(), LayerMask::Of(Layers::UI));

    // Changes the active camera between show and hide. The layers must come off the fallback, and
    // the lent camera must keep its full mask.
    const Ref<Camera> lent = Lend();
    view->OnHideView(nullptr);
    EXPECT_EQ(fallback->CullingMask(), LayerMask());
    EXPECT_EQ(lent->CullingMask(), LayerMask::Everything());
}

} // namespace
} // namespace Qorv
