/*
 * Checks that pictures of a template get painted while the world runs without showing it. The
 * template is loaded and handed to PrepareFor but not put into the world, so a painted sprite must
 * come from the painting ahead.
 */
#include "engine/rendering/PicturesAhead.h"

#include "engine/assets/Assets.h"
#include "engine/base/Finally.h"
#include "engine/graphics/Sprite.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <thread>

namespace Engine {
namespace {

TEST(PicturesAhead, ArePaintedWhileTheScreenShowsSomethingElse) {
    DrawingWorld world({90, 160});
    Rendering::ShowsScreen(true);
    // Turns the screen off again however the test ends.
    const Finally stopDrawing([] { Rendering::ShowsScreen(false); });
    const auto landscape = Assets::Load<SceneObject>("battle/backgrounds/bronze");
    PicturesAhead::PrepareFor({landscape});

    // Only a painted picture knows which part of it is transparent.
    const auto isPainted = [](const Ref<SpriteRenderer>& renderer) {
        return renderer->GetSprite() && renderer->GetSprite()->VisiblePart() != Rect(0, 0, 1, 1);
    };
    const auto renderers = landscape->GetComponentsInChildren<SpriteRenderer>(Search::IncludeInactive);
    const auto isAnyPainted = [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // The painting thread works in real time.
        // One is enough: a picture without transparent edges would keep the full rectangle even
        // when painted.
        return std::ranges::any_of(renderers, isPainted);
    };
    EXPECT_TRUE(world.RunUntil(isAnyPainted, 300));
}

} // namespace
} // namespace Engine
