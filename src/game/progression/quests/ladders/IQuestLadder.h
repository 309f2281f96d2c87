#pragma once
// What both ladders offer to their rows. Their rungs can be claimed in any order.

#include "engine/Engine.h"

namespace Entities {

enum class ClaimState { Claimed, Claimable, NotClaimable };

class IQuestLadder {
public:
    virtual ~IQuestLadder() = default;

    virtual int RungCount() const = 0;
    virtual ClaimState GetClaimState(int rung) const = 0;
    // Pays a rung that is claimable, in the claim window. It doesn't matter where the tap was.
    virtual void ClaimQuestReward(const Ref<Transform>& source, int rung) = 0;
};

} // namespace Entities
