/*
 * Checks the random utilities mostly with scripted draws, so that the expected results can be
 * worked out by hand. Loaded turns a list of shares into floats and ints and counts the draws; an
 * empty list proves that a call draws nothing. Where real generators run, the tests compare fixed
 * sequences or seed the engine's generator and allow a tolerance. TestWorld collects the warnings
 * and errors that some calls are expected to log.
 */
#include "framework/utils/random/AdaptiveSampling.h"
#include "framework/utils/random/RandomDistribution.h"
#include "framework/utils/random/WeightedRandomBag.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace RandomHelper;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Lands at the given shares of each range in turn, and throws when it is asked too often.
struct Loaded : Object, virtual IRandom {
    explicit Loaded(std::vector<float> shares) : shares(std::move(shares)) {}
    float NextFloat(float min, float max) override { return std::lerp(min, max, shares.at(draws++)); }
    // Goes through NextFloat, so an int uses up one share too: 0.9 of the range 0 to 5 is 4.5 and
    // gives 4. A share of 1 would give `max` itself, so it suits floats only.
    int NextInt(int min, int max) override { return min + static_cast<int>(NextFloat(0, float(max - min))); }

    std::vector<float> shares;
    int draws = 0;
};

Ref<Loaded> Draws(std::vector<float> shares) {
    return New<Loaded>(std::move(shares));
}

TEST(RandomXS, GivesTheSameNumbersEverywhere) {
    RandomXS states, ints;
    // The first number is the default seed itself, because NextState gives the state from before
    // its step.
    for (const std::uint32_t expected : {1'851'936'439u, 3'508'736'205u, 3'563'570'000u, 2'914'484'118u})
        EXPECT_EQ(states.NextState(), expected);
    // Both calls throw before they take a step, so `ints` is still at its seed below.
    EXPECT_THROW(ints.NextInt(-1), ArgumentException);
    EXPECT_THROW(ints.NextInt(2, 1), ArgumentException);
    // The braces fix the order of the draws. The first state times 10, divided by 2 to the power
    // of 32, is 4.31, which gives 4; the third gives 8, and -5 + 8 is 3.
    EXPECT_THAT((std::vector{ints.NextInt(10), ints.NextInt(10), ints.NextInt(-5, 5)}), ElementsAre(4, 8, 3));
    EXPECT_FLOAT_EQ(RandomXS().NextFloat(), 0.43118751f);
    EXPECT_EQ(RandomXS().NextInt(), 925'968'219);
    EXPECT_NEAR(RandomXS().NextDouble(), 0.43118689330099, 1e-14);

    TestWorld world;
    // Both end up with the default seed, but only the constructor warns, hence one warning.
    EXPECT_EQ(RandomXS(0).CurrentState(), RandomXS::GetNewWithZeroCheck(0)->CurrentState());
    EXPECT_EQ(world.TakeWarnings().size(), 1u);
}

TEST(StandaloneOrmunRandom, NeitherFeelsNorDisturbsOtherDraws) {
    StandaloneOrmunRandom first(7), second(7), unseeded;
    for (int draw = 0; draw < 5; ++draw) {
        const int expected = first.NextInt();
        // A shared draw between the two equal seeds: `second` must still follow `first`.
        Random::Value();
        const auto shared = Random::CurrentState();
        EXPECT_EQ(second.NextInt(), expected);
        EXPECT_NE(unseeded.NextInt(), unseeded.NextInt());
        EXPECT_EQ(Random::CurrentState(), shared);
    }
}

TEST(RandomHelper, DrawsItemsWithoutRepeating) {
    std::vector items{10, 11, 12, 13, 14};
    EXPECT_EQ(RandomItem(std::vector<int>(), Draws({})), 0);
    // The offsets start as 0, 1, 2, 3. Drawing position 0 gives 0 and moves the 3 there; position
    // 0 then gives 3 and moves the 2 there; 0.5 of the remaining two is position 1, which gives 1.
    // Counted from index 1, these are 11, 14 and 12.
    EXPECT_THAT(RandomItems(items, 3, 1, -1, Draws({0, 0, 0.5})), ElementsAre(11, 14, 12));
    EXPECT_THROW(RandomItems(items, 6), ArgumentException);

    std::vector<int> filledLater, walked;
    // Made while the list is still empty, to show that the length is read when the walk begins.
    auto walk = RandomItemEnumerate(filledLater);
    filledLater = items;
    for (const int item : walk)
        walked.push_back(item);
    EXPECT_THAT(walked, UnorderedElementsAre(10, 11, 12, 13, 14));

    // Made before the source is replaced; the walk must still use the new one. Its end is found
    // without a fourth draw.
    const auto indices = RandomIndexEnumerate(3);
    const auto newSource = Draws({0, 0, 0});
    SetGlobalRng(newSource);
    std::ranges::for_each(indices, [](int) {});
    // Without this, later tests would go on drawing from the used-up shares.
    SetGlobalRng(nullptr);
    EXPECT_EQ(newSource->draws, 3);

    // The swaps with the last open place are 0 and 4, 0 and 3, 2 with itself, then 0 and 1.
    Shuffle(items, Draws({0, 0, 0.9f, 0}));
    EXPECT_THAT(items, ElementsAre(11, 13, 12, 14, 10));
}

TEST(RandomHelper, DrawsByWeight) {
    EXPECT_EQ(RandomWeighted({1, 2, 3}, Draws({0.5})), 2);
    EXPECT_EQ(RandomWeighted({0, 2, 3}, Draws({0})), 1);
    // A draw at the very end of the range must fall back to the last entry with a weight, not to
    // the 0 behind it.
    EXPECT_EQ(RandomWeighted({1, 2, 0}, Draws({1})), 1);
    EXPECT_EQ(RandomWeighted({0, 0}), 1);
    EXPECT_EQ(RandomWeightedItem(
                  std::vector{1, 3}, [](int item) { return float(item); }, Draws({0.25})),
              3);

    // An empty std::function counts as a missing getter.
    EXPECT_EQ(RandomWeightedIndex(std::vector{0, 1}, std::function<float(int)>(), Draws({})), 0);

    int index = 0;
    RandomWeighted(*Draws({}), {0, 0}, index);
    EXPECT_EQ(index, -1);
    // With {2, 0} beside equal weights, the border between the entries lies between the shares
    // 0.16 and 0.17 instead of at 0.5.
    for (const auto& [share, expected] : {std::pair{0.16f, 0}, {0.17f, 1}}) {
        RandomAdaptiveWeighted(*Draws({share}), {1, 1}, {2, 0}, index);
        EXPECT_EQ(index, expected);
    }
}

TEST(RandomHelper, AdaptiveSamplingKeepsCloseToTheWeights) {
    TestWorld world;
    Random::InitState(1);
    const auto counts = RandomAdaptiveWeightedSampling({1, 0, 3}, 400, 4);
    // A weight of 1 out of 4 in all makes 100 of 400 draws.
    EXPECT_NEAR(counts[0], 100, 2);
    EXPECT_EQ(counts[1], 0);

    // Each weight falls to 0 once its entry has been taken, so only two of the five requested
    // draws can succeed, and an error is logged.
    const auto onceEach = [](const std::vector<int>& soFar) { return std::vector{1.0f - soFar[0], 1.0f - soFar[1]}; };
    EXPECT_THAT(RandomAdaptiveDynamicWeightedSampling(2, onceEach, 5, 1, true), ElementsAre(1, 1));
    EXPECT_THAT(world.TakeErrors(), ElementsAre(testing::HasSubstr("close to zero")));
}

TEST(RandomHelper, DrawsNumbers) {
    EXPECT_THAT(RandomValueDistribution(10, 3, Draws({0.2f, 0.3f, 0.5f})), ElementsAre(2, 3, 5));
    // Half of 5 is 2.5, which rounds to 2; the last part takes the remaining 3.
    EXPECT_THAT(RandomValueDistribution(5, 2, Draws({0.5, 0.5})), ElementsAre(2, 3));
    EXPECT_THAT(RandomValueDistribution(5, 2, Draws({0, 0})), ElementsAre(0, 5));
    EXPECT_THAT(RandomSortedUniqueRangedArray(5, 1, 4, Draws({})), ElementsAre(1, 2, 3));
    // Three of 5 values come from the pool: 0.9 takes the 4, then the two zeros take 0 and 1.
    EXPECT_THAT(RandomSortedUniqueRangedArray(3, 0, 5, Draws({0.9f, 0, 0})), ElementsAre(0, 1, 4));
    // Two of 10 values are redrawn on a repeat: 5, 5 again, then 2.
    EXPECT_THAT(RandomSortedUniqueRangedArray(2, 0, 10, Draws({0.5, 0.5, 0.25})), ElementsAre(2, 5));
    // A draw of 0 would make the radius infinite without its lower limit, and a quarter turn has a
    // sine of 1, so that would show.
    EXPECT_TRUE(std::isfinite(NextGaussian(*Draws({0, 0.25}))));
}

TEST(WeightedRandomBag, DrawsByRunningSumsAndClosesGaps) {
    WeightedRandomBag<char> bag(Draws({0, 1, 0.5, 0.3f, 0.5, 0.5}));
    bag.AddRange({'a', 'b', 'c'}, std::vector<float>{1, 2, 3});
    EXPECT_EQ(bag.GetRandom(), 'a');
    EXPECT_EQ(bag.GetRandom(), 'c');
    // Half of the total of 6 is 3, exactly the running sum at 'b'. The bag gives that entry,
    // whereas RandomWeighted goes on to the next one.
    EXPECT_EQ(bag.GetRandomAndRemove(), 'b');
    // Without 'b' the sums are 1 and 4, and 0.3 of 4 is 1.2, past 'a'.
    EXPECT_EQ(bag.GetRandom(), 'c');
    EXPECT_TRUE(bag.TryRemoveEntry('c'));
    EXPECT_EQ(bag.GetRandomAndRemove(), 'a');
    char item = 'x';
    // A failed draw must also overwrite the 'x' with the default value.
    EXPECT_TRUE(!bag.TryGetRandom(item) && item == 0);

    using Record = std::pair<char, float>;
    const std::vector<Record> records{{'a', 1}, {'b', 1}};
    const auto isB = [](char value) { return value == 'b'; };
    // The filter leaves one record, so the result is certain even without a scripted source.
    EXPECT_EQ(WeightedRandomBag<char>::GenerateFrom(records, &Record::first, &Record::second, isB).GetRandom(), 'b');
}

TEST(RandomDistribution, EachShapeHasItsMeanAndKeepsToTheBounds) {
    using enum RandomDistribution;
    Random::InitState(1);
    // The range is 12 wide. A chance rising from nothing has its mean at two thirds, 10 + 8; half
    // that slope moves it half as far from the middle, to 17; x squared puts it at three quarters,
    // 19. The left shapes mirror these around 16.
    for (const auto& [shape, mean] : {std::pair{Normal60, 16.0},
                                      {LinearRight100, 18},
                                      {LinearLeft100, 14},
                                      {LinearRight50, 17},
                                      {ExpoRight2, 19},
                                      {ExpoLeft2, 13}}) {
        std::vector<float> values(4000);
        for (float& value : values)
            value = RandomDistributionExtensions::Evaluate(shape, 10, 22);
        // The linear shapes spread by about 2.8 to 3.4, so a mean of 4000 values strays by roughly
        // 0.05, well within 0.2.
        EXPECT_NEAR(std::reduce(values.begin(), values.end()) / 4000, mean, 0.2) << ToString(shape);
        // Within 6 of 16 means from 10 to 22, both ends included.
        EXPECT_THAT(values, testing::Each(testing::FloatNear(16, 6)));
    }
}

} // namespace
} // namespace Qorv
