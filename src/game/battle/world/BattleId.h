#pragma once
// Names one battle in the events about it: a hash of who plays and when, followed by what is fought.

#include "engine/Engine.h"

namespace Entities {

class BattleId {
public:
    // Both need the engagement clock and the user's ID.
    BattleId(int timelineIndex, int ageIndex, int enemyAgeIndex);
    BattleId(std::string_view dungeonId, int level);

    static std::string GetRoundHash(std::string_view data);

    const std::string& RoundUniqueID() const { return roundUniqueID_; }
    std::int64_t RoundCreationTimestamp() const { return roundCreationTimestamp_; }

    std::int64_t BattleStartTimestamp = 0;

private:
    explicit BattleId(const std::string& whatIsFought);

    std::int64_t roundCreationTimestamp_;
    std::string roundUniqueID_;
};

} // namespace Entities
