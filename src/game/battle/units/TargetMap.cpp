/*
 * Finds the nearest target of another team by keeping each team's places sorted by x and walking
 * outwards from the asker. One Search runs over all the opposing sides, so the best distance found
 * in one shortens the walk through the next. Places hold indices into the target list, so within a
 * step callers must pass the same list in the same order.
 */
#include "game/battle/units/TargetMap.h"

#include "engine/physics/Physics.h"

namespace Entities {

struct TargetMap::Search {
    // False once the places are too far along the lane for any further one to be nearer.
    bool Consider(const Place& place) {
        const Vector3 way = place.position - from;
        // The gap in x alone rules out this place and those beyond it: with a best distance of 2,
        // a place 3 further along gives 9 > 4 and ends the walk. An equal gap goes on, since a tie
        // may have a lower index.
        if (way.x * way.x > squaredDistance) return false;
        const float squared = way.SqrMagnitude();
        if (squared < squaredDistance || (squared == squaredDistance && nearest && place.index < *nearest)) {
            squaredDistance = squared;
            nearest = place.index;
        }
        return true;
    }

    void WalkOutwards(const std::vector<Place>& places) {
        const auto middle =
            std::ranges::partition_point(places, [this](const Place& place) { return place.position.x < from.x; });
        for (auto place = middle; place != places.end() && Consider(*place);)
            ++place;
        for (auto place = middle; place != places.begin() && Consider(place[-1]);)
            --place;
    }

    Vector3 from;
    float squaredDistance = std::numeric_limits<float>::max();
    std::optional<std::size_t> nearest;
};

Ref<IAttackTarget> TargetMap::FindNearestEnemy(const AttackTargetList& targets, int team, Vector3 position) {
    if (sortedInStep_ != Physics::StepCount() || sortedCount_ != targets.size()) Sort(targets);
    Search search{position};
    for (const Side& side : sides_)
        if (side.team != team) search.WalkOutwards(side.places);
    return search.nearest ? targets[*search.nearest] : nullptr;
}

void TargetMap::Sort(const AttackTargetList& targets) {
    for (Side& side : sides_)
        side.places.clear();
    // Null entries are skipped but keep their index, so the stored indices still fit the caller's
    // list.
    for (std::size_t index = 0; index < targets.size(); ++index)
        if (const IAttackTarget* target = targets[index].Get())
            SideOf(target->Team()).places.push_back({target->GetPosition(), index});
    for (Side& side : sides_)
        std::ranges::sort(side.places, {}, [](const Place& place) { return place.position.x; });
    sortedInStep_ = Physics::StepCount();
    sortedCount_ = targets.size();
}

TargetMap::Side& TargetMap::SideOf(int team) {
    const auto side = std::ranges::find(sides_, team, &Side::team);
    return side != sides_.end() ? *side : sides_.emplace_back(Side{team});
}

} // namespace Entities
