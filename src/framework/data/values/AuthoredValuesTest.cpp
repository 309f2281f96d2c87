/*
 * Tests value types that authors fill in through JSON, along with rectangle snapshots and integer
 * ranges. The first test loads a single Recipe asset that holds preset sources, per-platform texts
 * and a limited point, and checks what each yields. The others compare blended colours, a
 * rectangle's layout during and after a morph, and a list of variations with expected values.
 */
#include "engine/reflection/Describe.h"
#include "framework/data/values/APresetSource.h"
#include "framework/data/values/Gradients.h"
#include "framework/data/values/PlatformSpecificData.h"
#include "framework/data/values/Ranges.h"
#include "framework/data/values/RectTransformSnapshot.h"
#include "framework/data/values/ScriptableID.h"
#include "framework/data/values/SmallValues.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct Flavour : ScriptableID {};
struct Flavours : ScriptableIDCollection<Flavour>, virtual IPresetSourceSO<Flavour> {
    // Needs a collection with at least one entry, since front() on an empty one is undefined.
    Ref<Flavour> Preset() const override { return Collection().front(); }
};

struct Recipe : DataAsset {
    static void Describe(TypeBuilder<Recipe>& type) {
        type.Base<DataAsset>();
        type.Field("Sources", &Recipe::sources);
        type.Field("Title", &Recipe::title);
        type.Field("Point", &Recipe::point);
    }

    std::vector<APresetSource<Flavour, Flavour, Flavours>> sources;
    PlatformSpecificData<std::string> title;
    MinMaxVector2 point;
};

REGISTER_TYPE(Flavour);
REGISTER_TYPE(Flavours);
REGISTER_TYPE(Recipe);

TEST(AuthoredValues, ChooseBySourceAndPlatformAndKeepToTheirLimits) {
    TestWorld world;
    Assets::Define("sweet", R"({"$type": "Flavour"})");
    Assets::Define("sour", R"({"$type": "Flavour"})");
    Assets::Define("flavours", R"({"$type": "Flavours", "Collection": ["sweet"]})");
    Assets::Define("recipe", R"({"$type": "Recipe", "Point": {"Vector": [1.5, -0.2]},
        "Sources": [{"Reference": "sour"}, {"SObject": "flavours"}, {"Source": "RefPreset", "SObject": "flavours", "Reference": "sour"}],
        "Title": {"DefaultData": "any", "Records": [{"Data": "phone", "Platforms": ["Ios", "Android"]},
                                                    {"Data": "later", "Platforms": ["Android"]}]}})");
    const auto recipe = Assets::Load<Recipe>("recipe");

    // The source defaults to SOPreset, so the first entry yields nothing although its Reference is
    // set. The third names both and takes the Reference, because its Source says so.
    EXPECT_FALSE(recipe->sources[0].Preset());
    EXPECT_EQ(recipe->sources[1].Preset()->Name(), "sweet");
    EXPECT_EQ(recipe->sources[2].Preset()->Name(), "sour");
    // The point (1.5, -0.2) is brought within the default limits of 0 and 1 on each axis.
    EXPECT_EQ(recipe->point.Value(), Vector2(1, 0));
    EXPECT_EQ(recipe->title.GetCurrentPlatformData(), "phone");
    // No record lists Web, so the default is given and an error logged, which TakeErrors collects
    // below.
    EXPECT_EQ(recipe->title.GetPlatformData(PlatformKind::Web), "any");
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{"No data found for platform: Web"});
}

TEST(Gradients, BlendBetweenNeighbouringKeysAndHoldAtTheEnds) {
    TestWorld world;
    Assets::Define("heat", R"({"$type": "Gradient1DPreset", "Gradient": {"$type": "GradientMultiKey1D",
        "Keys": {"0.25": "#000000", "0.5": "#ff0000", "1": "#ffff0000"}}})");
    const auto gradient = Assets::Load<Gradient1DPreset>("heat")->Gradient();
    // Positions beyond the keys take the end colours. 0.375 lies halfway from black at 0.25 to red
    // at 0.5, and 0.75 halfway from red to a transparent yellow at 1, so alpha blends to 0.5 as
    // well.
    const std::pair<float, Color> cases[] = {
        {-3, {0, 0, 0}}, {0.375f, {0.5f, 0, 0}}, {0.5f, {1, 0, 0}}, {0.75f, {1, 0.5f, 0, 0.5f}}, {7, {1, 1, 0, 0}}};
    for (const auto& [position, color] : cases)
        EXPECT_EQ(gradient->Evaluate(position), color) << position;
}

TEST(RectTransformSnapshot, BringsARectangleToItsLayoutAtOnceOrOverTime) {
    TestWorld world;
    const auto rect = world.Add<RectTransform>();
    const RectTransformSnapshot before(*rect);
    const RectTransformSnapshot goal({10, 20}, {}, {2, 3, 1}, {30, 40}, {0.25f, 0.5f}, {0.5f, 0.75f}, {1, 0});
    RectTransformSnapshotExtensions::DOMorph(*rect, goal, 1);
    world.RunSeconds(0.5);
    EXPECT_NE(RectTransformSnapshot(*rect), goal);
    // Together 1.1 seconds have run, a little past the morph's length of 1, so that it has surely
    // ended.
    world.RunSeconds(0.6);
    EXPECT_EQ(RectTransformSnapshot(*rect), goal);
    before.ApplyTo(*rect);
    EXPECT_EQ(RectTransformSnapshot(*rect), before);
}

TEST(IntegerRange, VariationsGoUpFirstAndStopAtZero) {
    // Lists are compared place by place, so the order and the repeated 0 both count.
    EXPECT_EQ(IntegerRange(2, 3).GetIntegerVariationRange(1), (std::vector{1, 2, 3, 4, 0, 0}));
}

} // namespace
} // namespace Qorv
