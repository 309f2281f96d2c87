/*
 * Checks that seeds and saved states repeat the draws, that integer ranges stop short of their
 * second end, and that UUIDs ignore the seed. The tests change the shared generator and don't
 * restore it.
 */
#include "engine/math/Random.h"

#include <set>

using namespace Engine;

TEST(Random, ASeedOrASavedStateRepeatsTheDraws) {
    Random::InitState(7);
    const auto state = Random::CurrentState();
    const float first = Random::Value();
    // Rules out a constant generator, which would pass the equalities below.
    EXPECT_NE(Random::Value(), first);
    Random::CurrentState(state);
    EXPECT_EQ(Random::Value(), first);
    Random::InitState(7);
    EXPECT_EQ(Random::Value(), first);
}

TEST(Random, IntegerDrawsLeaveOutTheSecondEnd) {
    const auto drawn = [](int min, int max) {
        std::set<int> values;
        // With three possible values, 200 draws practically never miss one.
        for (int draw = 0; draw < 200; ++draw)
            values.insert(Random::Range(min, max));
        return values;
    };
    EXPECT_EQ(drawn(-1, 2), (std::set{-1, 0, 1}));
    // A descending range starts at 2 and leaves out -1.
    EXPECT_EQ(drawn(2, -1), (std::set{0, 1, 2}));
    EXPECT_EQ(drawn(5, 5), std::set{5});
}

TEST(Random, UuidsIgnoreTheSeed) {
    Random::InitState(1);
    const auto uuid = Random::NewUuid();
    Random::InitState(1);
    EXPECT_NE(Random::NewUuid(), uuid);
    EXPECT_THAT(uuid, testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
}
