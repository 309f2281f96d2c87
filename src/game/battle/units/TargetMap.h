#pragma once
// Tells each walking unit which enemy is nearest, without measuring the way to all of them. Nothing moves while the
// units steer, so the first to ask in a physics step has the targets sorted along the lane, and the others share that.

#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class TargetMap {
public:
    // Of several equally near, the first in the list. None if all are of that team.
    Ref<IAttackTarget> FindNearestEnemy(const AttackTargetList& targets, int team, Vector3 position);
    // For who asks between the steps, when anything may have changed.
    void Forget() { sortedInStep_.reset(); }

private:
    struct Place {
        Vector3 position;
        std::size_t index;
    };

    struct Side {
        int team;
        std::vector<Place> places; // From left to right.
    };

    struct Search;

    void Sort(const AttackTargetList& targets);
    Side& SideOf(int team);

    std::vector<Side> sides_;
    std::optional<std::uint64_t> sortedInStep_;
    std::size_t sortedCount_ = 0;
};

} // namespace Entities
