/*
 * Computes the company for one version of a board without storing anything. Hashing board, version
 * and name gives each name a lot, the sorted lots give the places, and each place takes a score
 * from the board's known ones.
 */
#include "standins/backend/InventedRivals.h"

#include "engine/base/Format.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"

#include <cmath>

namespace StandIns {
namespace {

// Between two known places the score changes by a constant factor: with 1000 at place 1 and 10 at
// place 3, place 2 gives 100. Places outside the known range take the nearest known score. The map
// must not be empty.
double ScoreAtPlace(const std::map<int, double>& knownScores, double place) {
    const auto below = knownScores.upper_bound(int(place));
    if (below == knownScores.begin()) return below->second;
    const auto above = std::prev(below);
    if (below == knownScores.end() || above->second <= 0 || below->second <= 0) return above->second;
    const double progress = (place - above->first) / (below->first - above->first);
    return above->second * std::pow(below->second / above->second, progress);
}

// Only the name is hashed, so a rival keeps its ID on every board.
std::string RivalId(const std::string& name) {
    constexpr std::size_t Digits = 14;
    return "rival-" + Encoding::ToHex(Crypto::Sha256(name)).substr(0, Digits);
}

} // namespace

std::vector<InventedRival> InventRivals(const Board& board, BoardVersion version,
                                        const std::vector<std::string>& names) {
    if (board.rivalScores.empty()) return {};
    std::map<std::string, std::string> namesByLot;
    for (const std::string& name : names)
        namesByLot[Crypto::Sha256(Format("{0}/{1}/{2}", board.id, version.Number(), name))] = name;

    std::vector<InventedRival> rivals;
    for (const auto& [lot, name] : namesByLot) {
        // Each lags by some part of a place, so that the gaps are uneven.
        const double lag = static_cast<unsigned char>(lot.back()) / 256.0;
        // The lag stays below 1, so places keep rising: a last byte of 128 puts the first rival at
        // 1.5.
        const double place = double(rivals.size() + 1) + lag;
        rivals.push_back({RivalId(name), name, std::round(ScoreAtPlace(board.rivalScores, place))});
    }
    return rivals;
}

} // namespace StandIns
