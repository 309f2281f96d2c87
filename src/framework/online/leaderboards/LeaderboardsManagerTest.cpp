#include "framework/online/leaderboards/LeaderboardsManager.h"

#include "standins/StandIns.h"
#include "testing/TestBackend.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

TEST(LeaderboardsManagerTest, AScoreIsFoundByEveryKindOfQuestion) {
    TestGame game;
    const std::string player = *AddSignedInBackend(game)->PlayerId();
    const auto boards = game.Add<LeaderboardsManager>();
    const std::string board = "weekly-coins";

    EXPECT_EQ(game.Finish(boards->AddPlayerScore(board, 1e12, {.metadata = "{}"})).Value().rank, 0);
    EXPECT_EQ(game.Finish(boards->GetPlayerScore(board, {.includeMetadata = true})).Value().metadata, "{}");
    EXPECT_THAT(game.Finish(boards->GetScores(board, {.limit = 3})).Value().results, SizeIs(3));
    EXPECT_THAT(game.Finish(boards->GetScoresAroundPlayer(board, {.rangeLimit = 1})).Value().results, SizeIs(2));
    EXPECT_THAT(game.Finish(boards->GetScoresByPlayerIDs(board, {player, "nobody"})).Value().missingPlayerIds,
                ElementsAre("nobody"));
    const std::string version = game.Finish(boards->GetLeaderboardVersion(board)).Value().versionId;
    EXPECT_EQ(game.Finish(boards->GetPlayerVersionScore(board, version)).Value().score, 1e12);
}

TEST(LeaderboardsManagerTest, OnlyABoardsUnexpectedRefusalIsLogged) {
    TestGame game;
    AddSignedInBackend(game);
    const auto boards = game.Add<LeaderboardsManager>();

    EXPECT_TRUE(LeaderboardsManager::IsNoEntry(game.Finish(boards->GetPlayerScore("total-ages"))));
    EXPECT_TRUE(LeaderboardsManager::IsNoEntry(game.Finish(boards->GetPlayerVersionScore("total-ages", "all-time"))));
    StandIns::Set("backend=fail:1");
    EXPECT_EQ(game.Finish(boards->GetScores("total-ages")).ErrorCode(), RequestFailedException::Unreachable);
    EXPECT_THAT(game.TakeErrors(), SizeIs(0));

    EXPECT_FALSE(game.Finish(boards->GetPlayerScore("no-such-board")).Sucessfull());
    EXPECT_FALSE(game.Finish(boards->GetScoresAroundPlayer("total-ages")).Sucessfull());
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("no-such-board"), HasSubstr("no entry")));
}

} // namespace
} // namespace Qorv
