/*
 * Draws filled sprites into a small picture and checks which quarters remain visible, so the
 * controllers and their shaders are tested together. A second test covers the error for an
 * unsuitable material.
 */
#include "framework/ui/progress/SpriteFills.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/SpriteRenderer.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Which quarters of a sprite are seen, in the order of reading: "#" or ".".
std::string SeenQuarters(const char* type, const char* shader, const char* mode, float progress) {
    DrawingWorld world({120, 120});
    const auto camera = world.Add<Camera>();
    camera->GetTransform().Position({0, 0, -10});
    camera->OrthographicSize(0.5f);
    const auto fill = world.Build(Format(R"({{"components": [
        {{"$type": "SpriteRenderer", "sprite": "ui/portrait", "material": {{"$type": "Material", "shader": "{0}"}}}},
        {{"$type": "{1}", "FillMode": "{2}"}}]}})",
                                         shader, type, mode));
    fill->GetComponent<ASpriteFillController>()->SetProgress(progress);
    const Ref<Texture> picture = world.Screenshot();
    std::string quarters;
    // The samples are the centres of the quarters, 30 pixels from the middle lines at 60, so a cut
    // along a middle line doesn't run through them. Larger y is higher up, which puts the upper
    // two first.
    for (const auto& [x, y] : {std::pair(30, 90), std::pair(90, 90), std::pair(30, 30), std::pair(90, 30)})
        quarters += picture->GetPixel(x, y) == Color::Black() ? '.' : '#';
    return quarters;
}

TEST(SpriteFills, CutAwayWhatIsNotReached) {
    constexpr const char* Linear = "SpriteLinearFillController";
    constexpr const char* Radial = "SpriteRadialFillController";
    // At a progress of 0, VerticalFromTop has a window from 1 to 1 and nothing is left, while a
    // full IncreaseCW has two arcs of 0.
    const struct {
        const char* type;
        const char* mode;
        float progress;
        const char* seen;
    } cases[] = {{Linear, "VerticalFromBottom", 0.5f, "..##"}, {Linear, "VerticalFromTop", 0.5f, "##.."},
                 {Linear, "HorizontalFromLeft", 0.5f, "#.#."}, {Linear, "HorizontalFromRight", 0.5f, ".#.#"},
                 {Linear, "VerticalFromTop", 0, "...."},       {Radial, "IncreaseCW", 0.25f, ".#.."},
                 {Radial, "IncreaseCCW", 0.25f, "#..."},       {Radial, "IncreaseCW", 1, "####"},
                 {Radial, "DecreaseCW", 0.25f, "#.##"},        {Radial, "DecreaseCCW", 0.25f, ".###"}};
    // Comparing the pointers is enough, since each case holds a copy of Linear or Radial itself
    // and not another string of equal text.
    for (const auto& [type, mode, progress, seen] : cases)
        EXPECT_EQ(SeenQuarters(type, type == Linear ? "Custom/LinearFill" : "Custom/RadialFill", mode, progress), seen)
            << mode << " " << progress;
}

// ElementsAre with one matcher also demands that no second error is logged. The missing sprite
// adds none, as PopulateAtlasInfo just returns.
TEST(SpriteFills, ComplainAboutAMaterialThatCantShowThem) {
    TestWorld world;
    world.Build(R"({"components": [{"$type": "SpriteRenderer"}, {"$type": "SpriteLinearFillController"}]})");
    EXPECT_THAT(world.TakeErrors(), testing::ElementsAre(testing::HasSubstr("shader is not set to Custom/LinearFill")));
}

} // namespace
} // namespace Qorv
