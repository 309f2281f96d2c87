// Short ways to a place in the ranks, for looking at their window from the command line.

#include "engine/app/DebugCommands.h"
#include "game/progression/leaderboards/LeaderboardDefinition.h"

namespace Entities {
namespace {

// The board's name, and what stands behind the "=".
std::pair<Ref<LeaderboardDefinition>, int> ParseBoardAndNumber(const std::string& text) {
    const std::size_t split = std::min(text.find('='), text.size());
    const auto board = LeaderboardDefinitionProvider::Instance()->GetDefinition(text.substr(0, split));
    if (!board || split == text.size()) throw ArgumentException("Say it like weekly-coins=5000000.");
    if (!board->IsInitialized()) throw InvalidOperationException("The boards are still starting.");
    return {board, std::stoi(text.substr(split + 1))};
}

void SetScore(const std::string& text) {
    const auto [board, score] = ParseBoardAndNumber(text);
    board->AddScore(score);
}

void SetLastPlace(const std::string& text) {
    const auto [board, place] = ParseBoardAndNumber(text);
    board->SetLastRank(place);
}

} // namespace

DEBUG_COMMAND("rank-score:BOARD=N", "have that score in the ranks, such as weekly-coins=5000000", SetScore);
DEBUG_COMMAND("rank-prize:BOARD=PLACE", "let last week's prize for that place wait, such as weekly-coins=8",
              SetLastPlace);

} // namespace Entities
