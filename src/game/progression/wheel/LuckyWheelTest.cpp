/*
 * Checks the wheel, the bounce bar, a reward definition and the radial layout behind them. The
 * spin tests build a wheel from the game's own assets, drive it through its animation preset, and
 * compare the segments gathered from OnSpinEnd with where things really stand on screen. Time is
 * run by hand, so a test must let enough of it pass before it reads the result.
 */
#include "engine/math/Random.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/layouts/EnhancedRadialLayout.h"
#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"
#include "game/progression/wheel/LuckyWheelController.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using Segment = LuckyWheelController::Segment;

// One of the game's wheels in a paused game, and the segments on which it has stopped.
struct PausedWheel : TestGame {
    explicit PausedWheel(std::string_view json) : wheel(Build(json)->GetComponent<LuckyWheelController>()) {
        // Game time stands still for every spin test, so a wheel that moved on scaled time would
        // never reach its stop.
        Time::Scale(0);
        wheel->OnSpinEnd().AddListener([this](const Segment& segment) { stops.push_back(segment); });
    }
    ALuckyWheelAnimationPreset& Preset() const { return wheel->AnimationPreset(); }
    float PointerX() const { return wheel->GetTransform().Find("Pointer")->Position().x; }

    Ref<LuckyWheelController> wheel;
    std::vector<Segment> stops;
};

TEST(LuckyWheel, ReportsTheSegmentThatStandsAtTheTop) {
    PausedWheel game(R"({"base": "ui/after-level/lucky-wheel"})");
    // The stop is asked for as soon as the wheel is up to speed, so one PlayStart leads through a
    // whole spin without further calls.
    game.Preset().SpinStarted().AddListener([&] { game.Preset().PlayStop(); });
    Random::InitState(1);
    for (std::size_t spin = 1; spin <= 8; ++spin) {
        game.Preset().PlayStart();
        game.RunSeconds(4.5);
        // Exactly one more report than after the spin before: a lost report or a double one ends
        // the test here.
        ASSERT_EQ(game.stops.size(), spin);
        const auto height = [](const Segment& segment) { return segment->GetTransform().Position().y; };
        EXPECT_EQ(game.stops.back(), std::ranges::max(game.wheel->Segments(), {}, height));
        EXPECT_EQ(game.wheel->State(), LuckyWheelState::Stopped);
    }
    // Not all eight spins may end on the same segment, or the random wait would have no effect.
    // The fixed seed keeps this from failing by chance.
    EXPECT_NE(std::ranges::count(game.stops, game.stops.front()), 8);
}

TEST(LuckyWheel, TheBarsPointerTurnsBackAtTheEndsAlsoWhileItSlows) {
    // The stop is stretched to 6 seconds so that the pointer still has the way to both ends while
    // it slows down.
    PausedWheel game(R"({"base": "ui/after-level/bounce-bar", "set": {"#:LuckyWheelController":
        {"AnimationPreset": {"StopAnimation": {"StopDuration": 6}}}}})");
    game.Preset().PlayStart();
    game.Preset().PlayStop();
    // Both extremes begin at 0, the middle of the bar, and widen with each frame until the stop is
    // reported.
    float left = 0, right = 0;
    while (game.stops.empty()) {
        game.RunFrames();
        left = std::min(left, game.PointerX());
        right = std::max(right, game.PointerX());
    }
    EXPECT_NEAR(left, -254, 1);
    EXPECT_NEAR(right, 254, 1);
    EXPECT_NEAR(game.stops[0]->GetTransform().Position().x, game.PointerX(), 62);
}

TEST(LuckyWheel, TheBarsPointerStartsTheSameWayEachTime) {
    PausedWheel game(R"({"base": "ui/after-level/bounce-bar"})");
    // Gives the signed way of the pointer over the first five frames after a start; below 0 means
    // it went left.
    const auto firstSteps = [&] {
        game.Preset().PlayStart();
        const float start = game.PointerX();
        game.RunFrames(5);
        return game.PointerX() - start;
    };
    EXPECT_LT(firstSteps(), 0);
    // By now the pointer has turned and moves right. Stopping it here shows that the next start
    // goes left again and does not carry on in the last direction.
    game.RunSeconds(0.7);
    const float before = game.PointerX();
    game.RunFrames();
    ASSERT_GT(game.PointerX(), before) << "It is on its way back.";
    game.Preset().PlayStop();
    game.RunSeconds(0.5);
    EXPECT_LT(firstSteps(), 0);
}

TEST(LuckyWheel, AStopThatIsCutShortIsReportedOnce) {
    PausedWheel game(R"({"base": "ui/after-level/bounce-bar"})");
    game.RunFrames();
    game.Preset().PlayStop();
    // Starting again before the stop has run out must still report that stop, and must leave the
    // wheel spinning instead of stopped.
    game.Preset().PlayStart();
    game.RunSeconds(1);
    ASSERT_EQ(game.stops.size(), 1u);
    EXPECT_EQ(game.wheel->State(), LuckyWheelState::Spinning);
    EXPECT_EQ(game.wheel->GetReward<float>(game.stops[0]), 2.5f);
    // The same segment gives nothing when asked for a reward of another type, because its
    // definition deals in floats.
    EXPECT_FALSE(game.wheel->GetReward<Ref<IRewardInstance>>(game.stops[0]));
}

TEST(LuckyWheel, SegmentsBeyondTheRecordsOfARewardWheelAreEmpty) {
    TestGame game;
    Assets::Define("test/wheel", R"({"$type": "RewardLuckyWheelDefinition", "UniqueID": "prizes", "RewardPresets": [
        {"Preset": {"$type": "CurrencyRewardPreset", "Currency": "currencies/gems", "Amount": 5}}]})");
    const auto wheel = Assets::Load<ALuckyWheelDefinition<Ref<IRewardInstance>>>("test/wheel");
    // The list has one record, so index 0 is a real reward and index 1 lies just past the end.
    EXPECT_FALSE(wheel->GetReward(0).Is<IEmptyRewardInstance>());
    EXPECT_TRUE(wheel->GetReward(1).Is<IEmptyRewardInstance>());
}

TEST(RadialLayout, FindsElementsByWeightAndGivesABorderToTheEarlier) {
    TestWorld world;
    const auto layout = world
                            .Build(R"({"rect": {}, "components": [{"$type": "EnhancedRadialLayout", "ArcLength": 120}],
        "children": [{"name": "a"}, {"name": "ignored", "components": [{"$type": "RadialLayoutElement", "IgnoreLayout": true}]},
                     {"name": "b", "components": [{"$type": "RadialLayoutElement", "ElementWeight": 2}]}, {"name": "c"}]})")
                            ->GetComponent<EnhancedRadialLayout>();
    // Weights 1, 2 and 1 share 120 degrees as 30, 60 and 30: a covers -60 to -30, b -30 to 30, c
    // 30 to 60. Angles wrap, so 330 is the border at -30 and goes to a, while 391 is 31 and goes
    // to c. Beyond 60 on either side there is no element.
    const std::pair<float, std::string> cases[] = {{-61, ""}, {-60, "a"}, {330, "a"}, {0, "b"},
                                                   {30, "b"}, {391, "c"}, {61, ""}};
    for (const auto& [angle, name] : cases) {
        const auto element = layout->GetElementAtAngle(angle);
        EXPECT_EQ(element ? element->GetObject().Name() : "", name) << angle;
    }
}

} // namespace
} // namespace Entities
