#pragma once
// The company that a player has on a board. Their order differs from board to board and from week to week, but is the
// same on every machine.

#include "standins/backend/BoardVersion.h"

namespace StandIns {

struct InventedRival {
    std::string id;
    std::string name;
    double score = 0;
};

// The best first. A board without scores for rivals has none.
std::vector<InventedRival> InventRivals(const Board& board, BoardVersion version,
                                        const std::vector<std::string>& names);

} // namespace StandIns
