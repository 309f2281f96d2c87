/*
 * Checks the sweep's contact changes and pushes through its public calls. One test moves random
 * shapes about and adds up the reported changes, which must give the same touching pairs as a
 * plain comparison of all shapes. The other walks a crowd into a wall and adds the pushes to the
 * positions until it settles. The tests keep the positions themselves and place the moving shapes
 * again before each update.
 */
#include "engine/physics/Sweep.h"

#include <gtest/gtest.h>

#include <map>
#include <random>
#include <set>

namespace Engine {
namespace {

using Pair = std::pair<Sweep::ShapeId, Sweep::ShapeId>;

// Pairs hold the lower id first. Two triggers don't count, as the sweep keeps triggers out of its
// rows.
std::set<Pair> CompareEveryPair(const std::map<Sweep::ShapeId, Sweep::Shape>& shapes, const LayerRules& rules) {
    std::set<Pair> touching;
    for (const auto& [first, a] : shapes)
        for (const auto& [second, b] : shapes)
            if (first < second && a.body != b.body && !(a.isTrigger && b.isTrigger) &&
                (rules.notices.PartnersOf(a.layer) >> b.layer & 1) && a.area.Touches(b.area))
                touching.emplace(first, second);
    return touching;
}

TEST(Sweep, ReportsWhatComparingEveryPairFinds) {
    std::mt19937 random(1);
    const auto between = [&](float low, float high) { return std::uniform_real_distribution(low, high)(random); };
    const char bodies[20] = {};
    LayerRules rules{.notices = {}};
    for (const auto& [first, second] : {Pair(0, 0), Pair(0, 1), Pair(1, 2)})
        rules.notices.Join(first, second);

    Sweep sweep;
    std::map<Sweep::ShapeId, Sweep::Shape> shapes;
    std::map<Pair, int> balance;
    for (int step = 0; step < 300; ++step) {
        std::vector<Sweep::ContactChange> changes;
        const Vector2 place(between(-3, 3), between(-1, 1));
        shapes[sweep.Add()] = {.area = step % 4 == 0 ? Area::Box(place, {between(0, 3), 0.3f})
                                                     : Area::Circle(place, between(0.1f, 0.8f)),
                               .isTrigger = random() % 3 == 0,
                               .body = &bodies[random() % 20]};
        // A number not in use erases nothing and skips the removal. Otherwise the contacts that
        // end here count in this step's balance.
        if (const int doomed = random() % 60; shapes.erase(doomed)) sweep.Remove(doomed, changes);
        for (auto& [id, shape] : shapes) {
            shape.area.center += {between(-0.2f, 0.2f), between(-0.05f, 0.05f)};
            if (random() % 10 == 0) shape.layer = random() % 3;
            sweep.Place(id, shape);
        }
        sweep.Update(rules, changes);

        // A trigger may seek a shape with a lower id, so the pair is sorted to match the plain
        // comparison.
        for (const auto& [change, first, second] : changes)
            balance[std::minmax(first, second)] += change == Sweep::Change::Began ? 1 : -1;
        std::set<Pair> reported;
        for (const auto& [pair, count] : balance) {
            // A contact begun twice would give 2, an end without a beginning -1.
            ASSERT_TRUE(count == 0 || count == 1);
            if (count == 1) reported.insert(pair);
        }
        ASSERT_EQ(reported, CompareEveryPair(shapes, rules)) << "step " << step;
    }
}

TEST(Sweep, ACrowdInOneLineSpreadsOutBeforeAWallAndComesToRest) {
    constexpr float Radius = 0.1f;
    Sweep sweep;
    std::vector<Sweep::ContactChange> changes;
    // Neighbours start 0.05 apart though each is 0.2 wide, and all at y = 0, so only the sidestep
    // can spread them.
    Vector2 places[12];
    for (Vector2& place : places)
        place.x = -0.05f * sweep.Add();
    sweep.Place(sweep.Add(), {.area = Area::Box({1, 0}, {1, 20}), .body = &sweep});

    float lastMove = 0;
    for (int step = 0; step < 1500; ++step) {
        for (int id = 0; id < 12; ++id)
            sweep.Place(id, {.area = Area::Circle(places[id], Radius), .body = &places[id], .mobility = 1});
        sweep.Update({}, changes);
        lastMove = 0;
        for (int id = 0; id < 12; ++id) {
            const Vector2 move = Vector2(0.005f, 0) + sweep.PushOn(id);
            places[id] += move;
            lastMove = std::max(lastMove, move.Magnitude());
        }
    }
    EXPECT_LT(lastMove, 1e-4f);
    for (const Vector2& place : places) {
        // The wall has no mobility, so its push undoes the whole overlap. That cancels the walk of
        // 0.005 when a circle is 0.005 deep, at x = 0.405.
        EXPECT_NEAR(place.x, 0.5f - Radius, 0.01f);
        for (const Vector2& other : places)
            EXPECT_TRUE(&place == &other || Distance(place, other) > 1.9f * Radius);
    }
}

} // namespace
} // namespace Engine
