/*
 * Tests both ladders, and the base they share, against a booted game. Most tests finish quests or
 * send reward signals, then compare the rungs as a short string of states. The clock and the text
 * of the scripted reward are shared by all tests, so the fixture sets both before each one, and a
 * test that needs a refusal changes the text on the way.
 */
#include "engine/base/Clock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/liveops/quests/QuestManager.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/progression/daily/DailyRewardManager.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "game/progression/quests/ladders/DailyRewardProgressiveQuest.h"
#include "game/progression/quests/ladders/QuestPointProgressiveQuest.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/ScriptedReward.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

AQuestCategoryDefinition& Category(const std::string& name) {
    return *Assets::Load<AQuestCategoryDefinition>("quests/categories/" + name);
}

Ref<QuestPointProgressiveQuestInstance> Ladder(const std::string& name) {
    return Category(name).GetCurrentQuests().at(0).As<QuestPointProgressiveQuestInstance>();
}

// Completes a quest without claiming it, which lets a test carry an unpaid quest past midnight.
void Finish(const QuestRef& quest) {
    quest.As<IBaseQuestInstance>()->SetQuestComplete();
}

void ClaimQuest(const std::string& category, int index) {
    const QuestRef quest = Category(category).GetCurrentQuests().at(index);
    Finish(quest);
    quest.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
}

// "C" is claimed, "o" open, and "-" out of reach.
std::string StatesOf(const IQuestLadder& ladder) {
    std::string states;
    // The letters stand in the order of ClaimState, so a reordered enum would mislabel the rungs.
    for (int rung = 0; rung < ladder.RungCount(); ++rung)
        states += "Co-"[static_cast<int>(ladder.GetClaimState(rung))];
    return states;
}

// The base boots the game before this constructor runs, so the campaign is there to take the count
// of games. Two of these in turn within one test act as a restart.
class Climber : public BootedGame {
public:
    Climber() {
        CurrentCampaign().GamesPlayedCount(3);
        RunSeconds(0.6);
    }
};

class Ladders : public testing::Test {
    void SetUp() override {
        // Noon on a Monday, so that advancing by one day crosses exactly one midnight.
        Clock::StopAt(DateTime(2030, 3, 4).AddHours(12));
        ScriptedReward::Text = "5g";
    }
};

TEST_F(Ladders, PointsOpenRungsThatAreClaimedInAnyOrderAndSurviveARestart) {
    {
        // The inner scope ends this game before the second one starts from what it saved.
        Climber game;
        ClaimQuest("daily", 0);
        ClaimQuest("daily", 1);
        ClaimQuest("daily", 2);
        ClaimQuest("weekly", 0);
        const auto ladder = Ladder("daily-ladder");
        EXPECT_EQ(StatesOf(*ladder), "ooo--");
        // Index 5 lies just past the five rungs and must be refused, not read out of range.
        EXPECT_EQ(ladder->GetClaimState(5), ClaimState::NotClaimable);
        EXPECT_EQ(StatesOf(*Ladder("weekly-ladder")), "o----");

        const int gems = Gems();
        // Only the first of these three calls pays: the second finds the rung claimed, and the
        // third finds it out of reach. The 15 gems are one reward.
        ladder->ClaimQuestReward(nullptr, 2);
        ladder->ClaimQuestReward(nullptr, 2);
        ladder->ClaimQuestReward(nullptr, 3);
        EXPECT_EQ(Gems(), gems + 15);
        game.RunFrames(2);
    }
    Climber game;
    const auto ladder = Ladder("daily-ladder");
    // The claimed rung is still marked, and the two that were skipped are still open.
    EXPECT_EQ(StatesOf(*ladder), "ooC--");
    EXPECT_EQ(ladder->GetProgressText(), "60");
    EXPECT_FLOAT_EQ(ladder->CurrentProgress(), 0.6f);
    ClaimQuest("daily", 3);
    ClaimQuest("daily", 4);
    // Removes the claimed quests and generates others, so that index 0 names a quest that can be
    // claimed again.
    Category("daily").ReRunQuestGeneration(QuestClearingStrategy::ClearClaimed);
    ClaimQuest("daily", 0);
    // Three quests gave 60, and six leave the text at 100, not at 120.
    EXPECT_EQ(ladder->GetProgressText(), "100");
    EXPECT_TRUE(Assets::Load<GlobalNotificationHolder>("badges/quests/daily-ladder")->OwnNotificationEnabled());
    ladder->ClaimQuestRewards(nullptr);
    EXPECT_EQ(StatesOf(*ladder), "CCCCC");
    // Both must be false: nothing is left to claim, yet the ladder doesn't count as completed.
    EXPECT_FALSE(ladder->IsClaimable() || ladder->IsCompleted());
}

TEST_F(Ladders, MidnightLosesNothingThatWasEarned) {
    Climber game;
    for (int index = 0; index < 3; ++index)
        ClaimQuest("daily", index);
    // The reference is kept, because the quest is claimed after the day has changed.
    const QuestRef finished = Category("daily").GetCurrentQuests().at(3);
    Finish(finished);
    // Taken after the quests were claimed, so that the gain below comes from the change of day,
    // which pays the three rungs left open.
    const int gems = Gems();
    Clock::Advance(TimeSpan::FromDays(1));
    game.RunSeconds(1);
    EXPECT_GE(Gems(), gems + 15);
    EXPECT_EQ(StatesOf(*Ladder("daily-ladder")), "-----");
    // The quest that was finished but not claimed stays beside the five of the new day.
    EXPECT_THAT(Category("daily").GetCurrentQuests(), SizeIs(6));
    EXPECT_THAT(Category("daily").GetArchivedQuests(), SizeIs(0));

    // Yesterday's quest is claimed today, so its points open a rung of today's ladder.
    finished.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
    EXPECT_EQ(StatesOf(*Ladder("daily-ladder")), "o----");
    for (int day = 0; day < 4; ++day) {
        // The loop runs over a copy, as finishing a quest may alter the category's own list.
        for (const QuestRef& quest : QuestList(Category("daily").GetCurrentQuests()))
            if (!quest->IsCompleted()) Finish(quest);
        Clock::Advance(TimeSpan::FromDays(1));
        game.RunSeconds(0.5);
    }
    // Nobody claims these quests, yet the finished ones don't pile up without end: the category
    // holds 10.
    EXPECT_THAT(Category("daily").GetCurrentQuests(), SizeIs(10));
}

TEST_F(Ladders, TheWindowsSlotsClaimFromTheLadderOfToday) {
    Climber game;
    const auto stateOf = [&](const std::string& slot) {
        return game.ComponentOf<AMultiStateBehaviour>(slot)->CurrentState();
    };
    game.TapAndWait("QuestsPlace/Quests");
    // This claim belongs to the first day. The window stays open over midnight, and the 20 points
    // below, rather than 40, show that its slots have moved to the new ladder.
    ClaimQuest("daily", 0);
    Clock::Advance(TimeSpan::FromDays(1));
    game.RunSeconds(1);
    ClaimQuest("daily", 0);
    game.RunSeconds(0.5);
    EXPECT_EQ(game.TextOf("DailyLadder/Points"), "20");
    EXPECT_EQ(game.TextOf("DailyLadder/Rung1/Number"), "20");
    // A tap on a rung out of reach shows its reward in a bubble, while the tap on the open one
    // below claims it.
    game.TapAndWait("DailyLadder/Rung5");
    EXPECT_TRUE(game.Find("RungBubble/ChestTile"));
    game.TapAndWait("DailyLadder/Rung1");
    EXPECT_EQ(StatesOf(*Ladder("daily-ladder")), "C----");
    EXPECT_EQ(stateOf("DailyLadder/Rung1"), "Claimed");
    EXPECT_EQ(stateOf("DailyLadder/Rung2"), "NotClaimable");

    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    // The signal is sent directly, which moves the ladder on by ten rewards without ten days going
    // by.
    for (int rewards = 0; rewards < 10; ++rewards)
        AGame::Service<DailyRewardManager>()->AnyTrackClaimedSignal().Dispatch();
    // With the day's own reward collected, the badge checked below can stand only for the ladder's
    // open rung.
    Assets::Load<ADailyRewardTrack>("daily/tracks/week")->ClaimCurrentDailyReward();
    game.RunSeconds(0.6);
    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    game.TapAndWait("Daily");
    EXPECT_TRUE(Assets::Load<GlobalNotificationHolder>("badges/daily")->OwnNotificationEnabled());
    game.TapAndWait("RewardLadder/Rung1");
    EXPECT_EQ(stateOf("RewardLadder/Rung1"), "Claimed");
    EXPECT_FALSE(Assets::Load<GlobalNotificationHolder>("badges/daily")->OwnNotificationEnabled());
}

TEST_F(Ladders, ARefusedRungStaysOpenAndOnlyAPaymentIsAnnounced) {
    BootedGame game;
    // With 0 among the thresholds, the ladder's one rung is open before any points are earned.
    Assets::Define("test/ladder", R"({"$base": "quests/ladders/daily", "QuestPointThresholds": [0, 10],
                                      "RewardGenerators": [{"$type": "ScriptedReward"}]})");
    const auto ladder =
        Assets::Load<AQuestDefinition>("test/ladder")->CreateInstance().As<QuestPointProgressiveQuestInstance>();
    int payments = 0, updates = 0;
    ladder->RewardClaimedSignal().AddListener([&] { ++payments; });
    ladder->StateUpdatedSignal().AddListener([&] { ++updates; });

    // A reward made from this text can't be paid, so the claim is refused.
    ScriptedReward::Text = "[5g item]";
    ladder->ClaimQuestReward(nullptr, 0);
    EXPECT_EQ(StatesOf(*ladder), "o");
    // PayRung reports the changed state even after a refusal, but returns before it announces a
    // payment. That gives no payments and one update.
    EXPECT_EQ(std::pair(payments, updates), std::pair(0, 1));
    ScriptedReward::Text = "5g";
    ladder->ClaimQuestReward(nullptr, 0);
    EXPECT_EQ(StatesOf(*ladder), "C");
    EXPECT_EQ(payments, 1);
}

TEST_F(Ladders, DailyRewardsOpenRungsRoundAfterRound) {
    BootedGame game;
    // Two rewards to a rung and three rungs make a round of six rewards.
    Assets::Define("test/loyalty", R"({"$base": "quests/ladders/loyalty", "PointsInterval": 2, "RewardGenerators": [
        {"$type": "ScriptedReward"}, {"$type": "ScriptedReward"}, {"$type": "ScriptedReward"}]})");
    const auto ladder =
        Assets::Load<AQuestDefinition>("test/loyalty")->CreateInstance().As<DailyRewardsProgressiveQuestInstance>();
    ladder->RegisterListeners();
    const auto collect = [](int days) {
        while (days-- > 0)
            AGame::Service<DailyRewardManager>()->AnyTrackClaimedSignal().Dispatch();
    };

    // Five rewards reach 5 / 2 = 2 rungs; the third takes the sixth.
    collect(5);
    EXPECT_EQ(StatesOf(*ladder), "oo-");
    EXPECT_EQ(ladder->GetDayByIndex(2), 6);
    EXPECT_FLOAT_EQ(ladder->CurrentProgress(), 5 / 6.f);
    // The count is now 7, one into the next round, but progress stays full until the first round
    // is claimed.
    collect(2);
    EXPECT_EQ(ladder->CurrentProgress(), 1);
    // The order is mixed on purpose, as the round has to close with the third claim whichever rung
    // it takes.
    for (const int rung : {1, 0, 2})
        ladder->ClaimQuestReward(nullptr, rung);
    EXPECT_EQ(StatesOf(*ladder), "---");
    // Three rungs are claimed, so the first of the new round is the fourth in all: (3 + 0 + 1) * 2
    // = 8. The count of 7 falls one short of it and shows as 7 % 6 = 1 of 6.
    EXPECT_EQ(ladder->GetDayByIndex(0), 8);
    EXPECT_FLOAT_EQ(ladder->CurrentProgress(), 1 / 6.f);
    // A count of 13 reaches 6 rungs, which opens the whole second round. The text shows the
    // running count, not the place in the round.
    collect(6);
    EXPECT_EQ(StatesOf(*ladder), "ooo");
    EXPECT_EQ(ladder->CurrentProgress(), 1);
    EXPECT_EQ(ladder->GetProgressText(), "13");

    // One rung of the round is marked, but two were counted.
    ladder->SaveData().ClaimedAmount(5);
    // The present round holds the numbers 3 to 5, so 0 is left over from the first one and 4 is
    // the single valid mark.
    ladder->SaveData().ClaimedRewards() = {0, 4};
    // Registering runs the validation again, as it would after loading. It takes the amount back
    // to 3 and opens the round anew.
    ladder->RegisterListeners();
    EXPECT_EQ(ladder->SaveData().ClaimedAmount(), 3);
    EXPECT_EQ(StatesOf(*ladder), "ooo");
    EXPECT_THROW(ladder->SetQuestComplete(), NotImplementedException);
}

TEST_F(Ladders, OneWhoseDefinitionHasLeftTheGameKeepsItsSave) {
    BootedGame game;
    JsonSerializer& serializer = JsonNetDataStorageUtils::GetJsonSerializer();
    const auto claimed = Assets::Load<AQuestDefinition>("quests/daily/enemies")->CreateInstance();
    for (const std::string saved :
         {R"({"$type":"QPProgQuest","def":"gone","QPThresh":[20],"cat":"daily","saveData":{"val":50,"clmRw":[]}})",
          R"({"$type":"DRProgQ","def":"gone","PointInterval":1,"saveData":{"val":5,"clmd":4,"clmRw":[0]}})"}) {
        const auto orphan = serializer.Deserialize<QuestRef>(saved);
        // The comparison is with the quest's own output, not with the text above, which may differ
        // in form although nothing was lost.
        const std::string before = serializer.Serialize(orphan);
        orphan->RegisterListeners();
        // One signal drives each kind of ladder, and both are sent to each orphan.
        Category("daily").QuestRewardClaimedSignal().Dispatch(claimed, &Category("daily"));
        AGame::Service<DailyRewardManager>()->AnyTrackClaimedSignal().Dispatch();
        // By its save the second ladder would be claimable, with 4 claims against 5 rungs at an
        // interval of 1. Without a definition it has no rungs and reaches none.
        EXPECT_FALSE(orphan->IsClaimable());
        orphan.As<IQuestLadder>()->ClaimQuestReward(nullptr, 0);
        orphan->UnRegisterListeners();
        EXPECT_EQ(serializer.Serialize(orphan), before);
    }
    // Both saves name the same lost definition, and one error is reported.
    EXPECT_THAT(game.TakeErrors(), SizeIs(1));
}

// The two ladders book their rungs themselves. This kind leaves that to the base.
struct StairsDefinition : AProgressiveRewardQuestDefinition {
    QuestRef CreateInstance() override;
};
struct Stairs : AProgressiveRewardQuestInstance<PrimitiveQuestSaveData<int>> {
    using AProgressiveRewardQuestInstance::AProgressiveRewardQuestInstance;
    Stairs() = default;
    // An inherited constructor keeps the protected access it has in the base, so a public one is
    // declared for New to call.
    explicit Stairs(const Ref<AQuestDefinition>& definition) : AProgressiveRewardQuestInstance(definition) {}

    // The saved value is itself the number of rungs that may be claimed, which lets the test open
    // them by hand.
    int PossibleProgress() const override { return SaveData().CurrentValue(); }
    bool IsCompleted() const override { return Progress() >= RewardCount(); }
    float CurrentProgress() const override { return 0; }
    std::string GetProgressText() const override { return ""; }
    void SetQuestComplete() override {}
};
// The JSON of the test names this type, so it has to be registered.
REGISTER_TYPE(StairsDefinition);

QuestRef StairsDefinition::CreateInstance() {
    return New<Stairs>(this);
}

TEST_F(Ladders, TheBaseTakesOneRungAfterTheOtherAndEndsWithTheLast) {
    BootedGame game;
    Assets::Define("test/stairs", R"({"$type": "StairsDefinition", "UniqueID": "stairs",
        "RewardGenerators": ["quests/rewards/gems-5", "quests/rewards/gems-10", {"$type": "ScriptedReward"}]})");
    const auto stairs = Assets::Load<AQuestDefinition>("test/stairs")->CreateInstance().As<Stairs>();
    int steps = 0;
    stairs->ProgressClaimedSignal().AddListener([&] { ++steps; });
    const int gems = Gems();
    // Returns the gems gained since the start of the test, not those of this call alone.
    const auto climb = [&](int times) {
        while (times-- > 0)
            stairs->ClaimQuestRewards();
        return Gems() - gems;
    };

    // No rung is possible yet, so the claim returns without paying.
    EXPECT_EQ(climb(1), 0);
    stairs->SaveData().CurrentValue(3);
    // The first two rungs pay 5 and 10.
    EXPECT_EQ(climb(2), 15);
    ScriptedReward::Text = "item";
    // The third reward is refused. The total stays at 15 and the progress at 2, so the same rung
    // can be tried again.
    EXPECT_EQ(climb(1), 15);
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Unable to claim")));
    EXPECT_FALSE(stairs->IsClaimed());
    ScriptedReward::Text = "5g";
    // The first claim pays the last rung and ends the quest; the second finds it claimed and pays
    // nothing.
    EXPECT_EQ(climb(2), 20);
    EXPECT_TRUE(stairs->IsClaimed());
    // The two lower rungs raised the signal. The last one ends the quest instead, and the refusal
    // raised nothing.
    EXPECT_EQ(steps, 2);
}

} // namespace
} // namespace Entities
