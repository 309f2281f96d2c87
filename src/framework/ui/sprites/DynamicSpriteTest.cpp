/*
 * Checks what a DynamicSpriteDisplay does to the image and the loading toggle on its object as its
 * source changes. Promises stand for slow loads, so the test decides when each one delivers or
 * fails, and `look` sums up the outcome as one text.
 */
#include "engine/canvas/Image.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(DynamicSprite, ADisplayFollowsItsLatestSourceWhileItIsShown) {
    TestGame game;
    const auto root = game.Build(R"({"rect": {}, "components": [{"$type": "Image"}, {"$type": "ToggleStagel"},
        {"$type": "DynamicSpriteDisplay", "Image": "#", "LoadingToggle": "#", "FallbackSprite": "ui/icon-lock"}]})");
    const auto display = root->GetComponent<DynamicSpriteDisplay>();
    const auto look = [&] {
        const Ref<Sprite> sprite = root->GetComponent<Image>()->GetSprite();
        return (sprite ? sprite->Name() : "nothing") + (root->GetComponent<IToggleable>()->State() ? ", loading" : "");
    };
    const auto promise = [&] {
        const auto pending = New<Promise<Ref<Sprite>>>();
        display->SetDynamicSprite(New<PromiseDynamicSpriteAsset>(pending));
        return pending;
    };

    // Both are set before the view is shown, so the second replaces the first and the image is
    // still empty.
    const auto outdated = promise(), latest = promise();
    EXPECT_EQ(look(), "nothing");
    display->OnShowView(nullptr);
    // The replaced promise delivers, yet its gem must not appear: the display still waits for the
    // coin and shows the fallback.
    outdated->Dispatch(Assets::Load<Sprite>("ui/icon-gem"));
    EXPECT_EQ(look(), "icon-lock, loading");
    latest->Dispatch(Assets::Load<Sprite>("ui/icon-coin"));
    EXPECT_EQ(look(), "icon-coin");
    // A failure ends the loading too, so the fallback stays without the toggle.
    promise()->ReportFail(std::make_exception_ptr(IOException()));
    EXPECT_EQ(look(), "icon-lock");

    const auto late = promise();
    // The promise outlives the image, and its delivery must then do no harm.
    DestroyNow(root->GetComponent<Image>());
    EXPECT_NO_THROW(late->Dispatch(nullptr));
}

} // namespace
} // namespace Qorv
