/*
 * Plays whole seasons of the pass on a stopped clock and checks points, tiers, claims, badges,
 * saves and analytics. Play builds a session from JSON definitions and remote data, and saved
 * progress carries over to it. Earn sends an event over the game's bus, DeedListener hands its
 * points to the pass, and claims end in a NotingClaimer, whose notes the tests compare. A test
 * sets modules before Play, because the season definition is put together there. Rewards print as
 * an amount and a letter, so 4g is 4 gems.
 */
#include "engine/base/Clock.h"
#include "engine/text/TextBlock.h"
#include "framework/data/logic/SharedRequirement.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/liveops/pass/unlock/BattlePassReward.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/view/SeasonController.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/offers/variants/SaleTriggerDefinition.h"
#include "framework/persistence/remote/ADataParser.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "testing/TestAnalytics.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum BattlePassClaimMode;
using testing::ElementsAre;
using testing::HasSubstr;

struct DeedEvent : IEvent {
    int points = 0;
};

// Brings the points of a DeedEvent to the pass. The count rises with each start and falls with
// each stop, so a test can see a listener that was left behind or doubled.
struct DeedListener : ABattlePassPointsListener {
    void StartWatching() override {
        AGame::GlobalEventAggregator()->Register<DeedEvent>(Bind<&DeedListener::OnDeed>(this));
        ++subscriptions;
    }
    void StopWatching() override {
        if (const auto bus = AGame::GlobalEventAggregator())
            bus->Unregister<DeedEvent>(Bind<&DeedListener::OnDeed>(this));
        --subscriptions;
    }
    void OnDeed(DeedEvent deed) { ReportPoints(deed.points); }

    // Static, because the tests hold no reference to the listeners. Play doesn't reset it.
    static inline int subscriptions = 0;
};
REGISTER_TYPE(DeedListener);

// It writes down what it is asked for.
struct NotingClaimer : Object, virtual IGlobalRewardClaimer {
    bool TryClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>&, ClaimRule) override {
        // Noted before the answer, so refused claims show up as well.
        asked += PrintReward(reward);
        // Emptied before it runs, or a claim that the callback itself sets off would call it
        // again.
        if (const auto react = std::exchange(onNextClaim, {})) react();
        if (paysAPart) reward->IsClaimed(true);
        return isWilling;
    }
    bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) override { return PrintReward(reward) != unknown; }
    bool TryClaimSilently(const Ref<IRewardInstance>&, ClaimRule, Ref<ClaimResultContext>&) override { return false; }
    void PerformVisualClaim(ClaimResultContext&, const VisualSourcePosition&) override {}
    void OpenClaimWindow(const Ref<IClaimWindowContext>&) override {}

    std::string asked;
    bool isWilling = true;
    bool paysAPart = false; // Of what it then refuses.
    std::string unknown;
    std::function<void()> onNextClaim;
};

// Its three tiers give 1, 2 and 4, so that a sum tells which were paid. The bank gives 100.
std::string TrackOf(const std::string& track, const std::string& currency) {
    // The text goes through Format, so a doubled brace stands for a single one in the JSON.
    const auto preset = [&](int amount) {
        return Format(R"({{"$type": "CurrencyRewardPreset", "Currency": "currencies/{0}", "Amount": {1} }})", currency,
                      amount);
    };
    return Format(R"({{"TrackDefinition": "pass/tracks/{0}", "BonusBankReward": {4},
                       "RewardTiers": [{{"Preset": {1} }}, {{"Preset": {2} }}, {{"Preset": {3} }}]}})",
                  track, preset(1), preset(2), preset(4), preset(100));
}

// The free track pays coins, and the golden one gems.
std::string PassModule(const std::string& id, const std::string& moreMembers = "") {
    // The text of moreMembers lands right behind the list of tracks, so it has to begin with a
    // comma.
    return R"({"$type": "BattlePassSeasonModule", "Template": "pass/rules", "ID": "seasons/modules/)" + id +
           R"(", "Tracks": [)" + TrackOf("free", "coins") + "," + TrackOf("golden", "gems") + "]" + moreMembers + "}";
}

// It lasts from the season's start to its end.
std::string MultiplierModule(const std::string& id, int factor) {
    // The list names gone, which no season here has as a module, and pass. The module other isn't
    // listed and keeps its own factor.
    return Format(R"({{"$type": "BattlePassPointsMultiplierSeasonModule", "ID": "seasons/modules/{0}",
        "PointsMultiplier": {1}, "End": {{"Anchor": "End"}},
        "BattlePassModuleIDs": ["seasons/modules/gone", "seasons/modules/pass"]}})",
                  id, factor);
}

// Seasons of ten days follow each other from day 0, all with the modules that the test gives them. The tiers need 100
// and 200 points, and the five of the bank 50 each.
struct BattlePass : testing::Test {
    // Ends the session before, and starts the next.
    void Play(double day = 1, const std::string& remoteData = "{}") {
        // The analytics were made from the game, so they go before it is replaced.
        analytics.reset();
        game.emplace();
        SetClock(day);
        DefineAssets();
        LoadGlobalData(*game);
        JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
        DataParserDefinitionsProvider::ImportDataBundle(serializer,
                                                        RemoteDataBundle::FromJson(JsonValue::Parse(remoteData)));
        free = Assets::Load<BattlePassTrackDefinition>("pass/tracks/free");
        golden = Assets::Load<BattlePassTrackDefinition>("pass/tracks/golden");
        analytics.emplace(*game);
        // The same claimer serves each session of a test, so its notes and settings last through a
        // Play.
        AGame::RegisterService<IGlobalRewardClaimer>(claimer);
        game->Add<LocalTimerManager>();
        seasons = Instantiate(Assets::Load<SceneObject>("services/seasons"))->GetComponent<SeasonalityManager>();
        game->Finish(seasons->Load({}));
        // Drops what the start reported, so that a test reads only its own events.
        analytics->Take();
    }

    void DefineAssets() const {
        for (const std::string id : {"other", "multi", "gone", "boost"})
            Assets::Define("seasons/modules/" + id, R"({"$type": "SeasonModuleID", "UniqueID": ")" + id + "\"}");
        Assets::Define("pass/rules", R"({"$type": "BattlePassSeasonTemplate", "UniqueID": "standard",
            "PointsListeners": [{"$type": "DeedListener"}], "SkipTierCost": {"Currency": "currencies/gems", "Amount": 0.5},
            "RequiredTrackTierPoints": [100, 200], "BonusBankTiers": 5, "BonusBankRequiredTierPoints": 50})");
        Assets::Define("test/trigger", R"({"$type": "SaleTriggerDefinition", "UniqueID": "trigger"})");
        Assets::Define("test/fair",
                       R"({"$type": "SeasonDefinition", "UniqueID": "fair", "ModulesTemplates": [)" + modules + "]}");
        Assets::Define("global/seasons", R"({"$type": "SeasonDefinitionTranslator", "Definitions": ["test/fair"]})");
        // Seasons are made six days ahead. On day 8 the one that starts on day 10 is there
        // already, while on day 1 it isn't.
        Assets::Define("seasons/calendar", R"({"$type": "SeasonGenerator", "UniqueID": "calendar",
            "AheadGeneration": "6.00:00:00", "Records": [{"$type": "IndexedSeasonGeneratorRecord",
            "Resolver": {"$type": "SequenceDefinitionResolver", "Definitions": ["test/fair"]},
            "Presets": [{"$type": "PeriodicSeasonPreset", "ID": "fair", "CyclesStart": "2030-01-01T00:00:00Z",
                         "Duration": "10.00:00:00"}]}]})");
    }

    static void SetClock(double day) { Clock::StopAt(DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind::Utc).AddDays(day)); }
    // Moves on within the session, unlike Play. The frames let the manager end one season and
    // start the next.
    void WaitUntil(double day) {
        SetClock(day);
        game->RunFrames(12);
    }

    static Ref<SeasonModuleID> ID(const std::string& id) {
        return Assets::Load<SeasonModuleID>("seasons/modules/" + id);
    }
    template <class T = BattlePassSeasonModule> Ref<T> Running(const std::string& id = "pass") const {
        Ref<T> module;
        seasons->TryGetActiveUniqueModule(ID(id), module);
        return module;
    }
    static void Earn(int points) { AGame::GlobalEventAggregator()->Trigger(DeedEvent{.points = points}); }

    std::string TakePaid() { return std::exchange(claimer->asked, {}); }
    // A letter for each tier: Locked, Unclaimed, Claimed or Not purchased.
    std::string Cells() const {
        // The free track comes first: UUC UCU means that tier 2 of free and tier 1 of golden are
        // claimed.
        std::string cells;
        for (const PassTrackRef& track : {free, golden}) {
            if (!cells.empty()) cells += ' ';
            for (int tier = 0; tier < 3; ++tier)
                cells += ToText(Running()->GetRewardState(tier, track)).front();
        }
        return cells;
    }
    static std::string Badges() {
        std::string lit;
        for (const std::string name : {"new-season", "rewards"})
            if (Assets::Load<GlobalNotificationHolder>("badges/pass/" + name)->OwnNotificationsCount() > 0)
                lit += name + " ";
        return lit;
    }

    std::string modules = PassModule("pass");
    std::optional<TestGame> game;
    std::optional<TestAnalytics> analytics;
    Ref<NotingClaimer> claimer = New<NotingClaimer>();
    Ref<SeasonalityManager> seasons;
    PassTrackRef free, golden;
};

TEST_F(BattlePass, PointsGiveTheTierAndTheProgressInsideIt) {
    // The plain rules give 349 points 49 past the 300 of tier 2, and 420 points 20 past the 400 of
    // tier 4. 10,000 stops at tier 7, which takes 550, so 9450 show inside it. Without the bank it
    // stops at tier 2 with 9700. Bank tiers that need 0 come at once, and with no track needs the
    // bank starts from 0 points.
    const struct {
        std::string rules;
        int points;
        std::string expected;
    } cases[] = {{"", 99, "0: 99/100"},
                 {"", 100, "1: 0/200"},
                 {"", 349, "2: 49/50"},
                 {"", 420, "4: 20/50"},
                 {"", 10'000, "7: 9450/50"},
                 {"", -5, "0: -5/100"},
                 {R"("useBonusBank": false)", 10'000, "2: 9700/0"},
                 {R"("bonusBankRequiredPoints": 0)", 300, "7: 0/0"},
                 {R"("requiredTierPoints": [])", 120, "2: 20/50"}};
    for (const auto& [rules, points, expected] : cases) {
        Play(1, R"({"pass_templates": {"standard": {)" + rules + "}}}");
        const auto pass = Running();
        // The total is saved from case to case, so only the difference is added. It can be
        // negative, as when -5 follows 10,000.
        pass->AddProgressPoints(points - pass->CumulativeProgressPoints());
        EXPECT_EQ(Format("{0}: {1}/{2}", pass->CurrentTier(), pass->ProgressPoints(), pass->RequiredPoints()),
                  expected);
    }
    EXPECT_EQ(Running()->Template()->TotalRequiredPoints(), 250);
    Play();
    EXPECT_THAT(Running()->Template()->CumulativeRequiredTrackTierPoints(), ElementsAre(0, 100, 300));
    // 120 points are there already, so the sum is more than an int holds. If it wrapped round to a
    // negative total, the tier would be 0.
    Earn(std::numeric_limits<int>::max());
    EXPECT_EQ(Running()->CurrentTier(), 7);
}

TEST_F(BattlePass, OnlyTheRunningSeasonEarnsAndWritesTheBadges) {
    Play(8);
    ASSERT_EQ(seasons->GetSeasons().size(), 2);
    EXPECT_EQ(Badges(), "new-season rewards ");
    const auto first = Running();
    first->MarkAsSeen();
    first->TryClaimReward(All, -1, nullptr);
    Earn(30);
    EXPECT_EQ(first->CumulativeProgressPoints(), 30);

    Play(9);
    EXPECT_EQ(Badges(), "");
    const auto ended = Running();
    // The next season brings unclaimed rewards of its own, and the pass of the ended one no longer
    // hears of points.
    WaitUntil(10);
    EXPECT_EQ(Badges(), "new-season rewards ");
    Earn(7);
    EXPECT_EQ(ended->CumulativeProgressPoints(), 30);
    EXPECT_EQ(Running()->CumulativeProgressPoints(), 7);

    EXPECT_EQ(DeedListener::subscriptions, 1);
    // Ending a season twice must neither leave a listener behind nor take away one too many.
    Running()->ParentSeason()->Terminate();
    Running()->ParentSeason()->Terminate();
    EXPECT_EQ(DeedListener::subscriptions, 1);
    seasons->RefreshSeasons(/*terminateExisting=*/true);
    // The total of 8 shows two things: the rebuilt pass took up its 7 saved points, and just one
    // listener counted the new one.
    Earn(1);
    EXPECT_EQ(Running()->CumulativeProgressPoints(), 8);
    DestroyNow(seasons);
    EXPECT_EQ(DeedListener::subscriptions, 0);
}

TEST_F(BattlePass, EachModeClaimsItsCellsOnce) {
    // Each case starts from UUC UCU. UpToTier 2 on golden pays its tiers 0 and 2, 1 + 4 = 5g.
    // UpToTier 1 finds golden's tier 1 claimed and turns to free, 1 + 2 = 3c, while golden's tier
    // 0 stays. Without a track, tier 2 is unclaimed on golden alone, so free gets nothing. Tier 4
    // lies in the bank, where a single claim finds no cell.
    const struct {
        BattlePassClaimMode mode;
        int tier;
        bool isGolden;
        std::string paid, cells;
    } cases[] = {{Single, 2, true, "4g", "UUC UCC"},
                 {Single, 1, true, "", "UUC UCU"},
                 {Single, 4, true, "", "UUC UCU"},
                 {UpToTier, 2, true, "5g", "UUC CCC"},
                 {UpToTier, 1, true, "3c", "CCC UCU"},
                 {UpToTierAllTracks, 0, true, "[1c 1g]", "CUC CCU"},
                 {UpToTierAllTracks, 2, false, "5g", "UUC CCC"},
                 {All, -1, false, "[3c 5g]", "CCC CCC"}};
    double day = 1;
    for (const auto& [mode, tier, isGolden, paid, cells] : cases) {
        SCOPED_TRACE(Format("{0} {1}", mode, tier));
        // Ten days further is another season, so each case begins without progress.
        Play(day += 10);
        const auto pass = Running();
        Earn(300);
        pass->TryUnlockTrack(golden);
        pass->TryClaimReward(Single, 2, free);
        pass->TryClaimReward(Single, 1, golden);
        EXPECT_EQ(TakePaid(), "4c2g");

        const PassTrackRef track = isGolden ? golden : nullptr;
        EXPECT_EQ(pass->TryClaimReward(mode, tier, track), !paid.empty());
        EXPECT_FALSE(pass->TryClaimReward(mode, tier, track));
        EXPECT_EQ(TakePaid(), paid);
        EXPECT_EQ(Cells(), cells);
        EXPECT_EQ(pass->GetNumberOfUnclaimedRewards(), std::ranges::count(cells, 'U'));
    }
}

TEST_F(BattlePass, ARefusedClaimChangesNothing) {
    Play();
    const auto pass = Running();
    Earn(350);
    pass->TierRewardClaimed().AddListener([](int, PassTrackRef) { ADD_FAILURE(); });
    // Golden isn't open, so the claimer isn't even asked: the notes below begin with 1c.
    EXPECT_FALSE(pass->TryClaimReward(UpToTier, 0, golden));
    claimer->isWilling = false;
    for (int round = 0; round < 2; ++round) {
        EXPECT_FALSE(pass->TryClaimReward(Single, 0, free));
        EXPECT_FALSE(pass->TryClaimReward(All, -1, nullptr));
        EXPECT_FALSE(pass->TryClaimBonusBankReward());
        // The first round meets a claimer that refuses, the second meets none. So the notes hold
        // one round: 1c, then 1 + 2 + 4 = 7c, then 100c for one bank tier.
        AGame::UnregisterService<IGlobalRewardClaimer>();
    }
    EXPECT_EQ(TakePaid(), "1c7c100c");
    EXPECT_EQ(Cells(), "UUU NNN");
    EXPECT_TRUE(pass->IsBonusBankClaimable());
}

// Only the claim of a chest finds out that it can't open.
TEST_F(BattlePass, WhatWasPaidInPartCountsAsPaid) {
    Play();
    Earn(350);
    // The claimer refuses, yet has marked the reward as claimed. If the pass went by the answer
    // alone, the cells would stay unclaimed and the same reward could be paid again.
    claimer->isWilling = false;
    claimer->paysAPart = true;
    EXPECT_TRUE(Running()->TryClaimReward(All, -1, nullptr));
    EXPECT_EQ(Cells(), "CCC NNN");
    EXPECT_TRUE(Running()->TryClaimBonusBankReward());
    EXPECT_FALSE(Running()->IsBonusBankClaimable());
}

TEST_F(BattlePass, WhatOnlyALaterVersionCanGiveWaitsForItAndHoldsUpNothingElse) {
    // Tier 0 and the bank name content that the game doesn't know. Tier 2 can be read, but the
    // claimer below can't give it. Both tiers show as locked, and only tier 1 pays.
    Play(1, R"({"seasons": {"fair": {"modules": {"pass": {"tracks": [{"trackDefinition": "free",
        "tiers": [{"Preset": {"$type": "RollTableRewPres", "Gen": "moon-table"}},
                  {"Preset": {"$type": "CrcRewPres", "Crc": "coins", "Amt": 2}},
                  {"Preset": {"$type": "CrcRewPres", "Crc": "coins", "Amt": 4}}],
        "bonusBankReward": {"$type": "RewPres_EqptRarity", "Rarity": "moonlit", "ItemCollection": "equipment"}}]}}}}})");
    game->TakeErrors();
    Earn(350);
    claimer->unknown = "4c";
    EXPECT_FALSE(Running()->TryClaimReward(Single, 0, free));
    EXPECT_FALSE(Running()->TryClaimBonusBankReward());
    EXPECT_TRUE(Running()->TryClaimReward(All, -1, nullptr));
    EXPECT_FALSE(Running()->TryClaimReward(All, -1, nullptr));
    EXPECT_EQ(TakePaid(), "2c");
    EXPECT_EQ(Cells(), "LCL NNN");
    EXPECT_FALSE(Running()->HasUnclaimedRewards());
    EXPECT_FALSE(Running()->IsBonusBankClaimable());

    // The claimer now gives everything and the remote data is gone, as after an update. Tier 1 was
    // paid before, so 1 + 4 = 5c are left, and the bank's tier has waited too.
    claimer->unknown.clear();
    Play(2);
    EXPECT_TRUE(Running()->TryClaimReward(All, -1, nullptr));
    EXPECT_TRUE(Running()->TryClaimBonusBankReward());
    EXPECT_EQ(TakePaid(), "5c100c");
}

TEST_F(BattlePass, AutoClaimsAtEachNewTierAndTrack) {
    modules = PassModule("pass", R"(, "DefaultClaimMode": "Auto")");
    Play(8);
    std::string story;
    // By the time the points are told, the level-up has been told and the claim made. 99 points
    // reach no new tier and pay nothing, though tier 0 is unclaimed. 100 points pay tiers 0 and 1,
    // 3c. 350 points reach the bank, which isn't claimed by itself, so only the 4c of tier 2 come.
    Running()->TierLevelUp().AddListener([&](int tier, int before) { story += Format("{0}>{1} ", before, tier); });
    Running()->ProgressPointsChanged().AddListener(
        [&](int total, int added) { story += Format("{0}+{1}={2} ", TakePaid(), added, total); });
    for (const int points : {99, 1, 250})
        Earn(points);
    // Opening golden pays its three tiers at once, 7g. The story shows them with the next points,
    // when the notes are taken.
    Running()->TryUnlockTrack(golden);
    Earn(50);
    EXPECT_EQ(story, "+99=99 0>1 3c+1=100 1>3 4c+250=350 3>4 7g+50=400 ");
}

TEST_F(BattlePass, PointsThatComeWithAnAutomaticClaimPayNoTierTwice) {
    modules = PassModule("pass", R"(, "DefaultClaimMode": "Auto")");
    Play();
    // These points arrive while the claimer is still busy with the 3c of tiers 0 and 1. They reach
    // tier 2, which must add just its 4c. If the first two tiers still counted as unclaimed, the
    // inner claim would ask for 7c.
    claimer->onNextClaim = [] { Earn(200); };
    Earn(100);
    EXPECT_EQ(TakePaid(), "3c4c");
}

TEST_F(BattlePass, TheBankPaysEachOfItsTiersOnceAtTheBestOpenTracksRate) {
    Play();
    const auto pass = Running();
    Earn(349);
    EXPECT_FALSE(pass->TryClaimBonusBankReward());
    Earn(71);
    EXPECT_TRUE(pass->TryClaimBonusBankReward());
    EXPECT_FALSE(pass->TryClaimBonusBankReward());
    EXPECT_EQ(TakePaid(), "200c");
    // The bank ends at five tiers, of which two are paid. The three left pay gems, though they
    // were reached while only free was open: the track counts at the claim.
    Earn(10'000);
    EXPECT_FALSE(pass->IsAnyTrackPurchased());
    pass->TryUnlockTrack(golden);
    EXPECT_TRUE(pass->IsAnyTrackPurchased());
    pass->TryClaimBonusBankReward();
    EXPECT_EQ(TakePaid(), "300g");
    EXPECT_EQ(PrintReward(pass->GetBonusBankReward()), "[]");
}

TEST_F(BattlePass, TheBankKeepsItsTiersUntilATrackIsOpen) {
    // The pass has golden alone, which isn't open at the start. The bank tier reached at 350
    // points waits and pays once the track opens.
    Play(1, R"({"seasons": {"fair": {"modules": {"pass": {"tracks": [{"trackDefinition": "golden",
        "bonusBankReward": {"$type": "CrcRewPres", "Crc": "gems", "Amt": 100}}]}}}}})");
    Earn(350);
    EXPECT_FALSE(Running()->TryClaimBonusBankReward());
    Running()->TryUnlockTrack(golden);
    EXPECT_TRUE(Running()->TryClaimBonusBankReward());
    EXPECT_EQ(TakePaid(), "100g");
}

TEST_F(BattlePass, ASkipAddsTheTiersWholeNeedThoughThePassIsLocked) {
    modules = MultiplierModule("boost", 5) + "," + PassModule("pass", R"(,
        "UnlockRequirement": {"$type": "ConstantBooleanRequirement", "ActivationRule": "IsFalse"})");
    Play();
    const auto pass = Running();
    // These count for nothing, as the requirement keeps the pass locked. AddProgressPoints asks
    // for no unlock and leaves out the factor of 5, so the total is then 150.
    Earn(1000);
    pass->AddProgressPoints(150);
    // Tier 1 needs 200 points at 0.5 each. The 50 already inside it don't lower the price, but
    // they stay: 150 + 200 = 350.
    EXPECT_EQ(pass->GetCurrentTierSkipCost().As<CurrencyAmount<int>>()->Value(), 100);
    EXPECT_TRUE(pass->TrySkipTier());
    EXPECT_EQ(pass->CumulativeProgressPoints(), 350);
    // 550 points are tier 7, the last of the bank, so there is nothing left to skip to.
    pass->AddProgressPoints(200);
    EXPECT_FALSE(pass->TrySkipTier());
}

TEST_F(BattlePass, MultipliersMultiplyEachOtherAndTheProductIsRoundedUp) {
    // One multiplier stands before the pass and one behind it, so the result mustn't hang on the
    // order of the modules. Each point counts 5 * 2 = 10 times for pass.
    modules = MultiplierModule("boost", 5) + "," + PassModule("pass") + "," + MultiplierModule("double-points", 2) +
              "," + PassModule("other", R"(, "PointsMultiplierVariable": {"BaseValue": 1.1})");
    Play(8);
    Earn(10);
    EXPECT_EQ(Running("other")->CumulativeProgressPoints(), 11);
    // 3 * 1.1 = 3.3 is rounded up to 4, and 11 + 4 = 15.
    Earn(3);
    EXPECT_EQ(Running("other")->CumulativeProgressPoints(), 15);
    const auto pass = Running();
    EXPECT_EQ(pass->CumulativeProgressPoints(), 130);
    WaitUntil(10);
    // The multipliers end with their season: the old pass is back at 1, while the new one has 10
    // from its own.
    EXPECT_EQ(pass->PointsMultiplierVariable().CurrentValue(), 1);
    EXPECT_EQ(Running()->PointsMultiplierVariable().CurrentValue(), 10);
}

TEST_F(BattlePass, ProgressOutlastsARestartAndAChangeOfTheRules) {
    Play();
    Earn(360);
    Running()->TryClaimReward(Single, 1, free);
    Running()->TryUnlockTrack(golden);
    Running()->TryClaimBonusBankReward();
    Running()->MarkAsSeen();
    game->RunFrames(2);
    // The list of tierStates reaches only as far as the last claimed tier: claiming tier 1 writes
    // false for tier 0 and nothing for tier 2.
    EXPECT_THAT(*ReadEntry("seasons"),
                HasSubstr(R"({"pass":{"$type":"BattlePassSeasonModuleSaveData","ProgressPoints":360,"TierData":{)"
                          R"("free":{"maxTierIndex":3,"tierStates":[false,true],"isUnlocked":true},)"
                          R"("golden":{"maxTierIndex":3,"tierStates":[],"isUnlocked":true}},)"
                          R"("TimesClaimedBonusBank":1,"HasSeen":true}})"));
    Play(2);
    EXPECT_EQ(Cells(), "UCU UUU");
    EXPECT_FALSE(Running()->IsBonusBankClaimable());

    // With one need left there are just the track tiers 0 and 1, and what is unclaimed there is
    // taken. Once the old rules return, tier 2 is still unclaimed on both tracks.
    Play(3, R"({"pass_templates": {"standard": {"requiredTierPoints": [100]}}})");
    Running()->TryClaimReward(All, -1, nullptr);
    EXPECT_EQ(Badges(), "");
    Play(4);
    EXPECT_EQ(Cells(), "CCU CCU");
}

TEST_F(BattlePass, RemoteDataReplacesTheRewardsAndABrokenPassIsPassedOver) {
    Play();
    // The new list takes the place of the old one: golden alone, with a reward on tier 0 only.
    // Tier 1 is reached but has none, which prints as a dash.
    Play(1, R"({"pass_tracks": {"golden": {"unlockedByDefault": true, "index": -1}},
                "seasons": {"fair": {"modules": {"pass": {"tracks": [{"trackDefinition": "golden",
                    "tiers": [{"Preset": {"$type": "CrcRewPres", "Crc": "gems", "Amt": 9}}]}]}}}}})");
    Earn(100);
    EXPECT_EQ(PrintReward(Running()->GetTierRewardsUpToTier(1, golden, ClaimedTiers::Skip)), "[9g -]");
    EXPECT_FALSE(Running()->GetTierReward(0, free));
    EXPECT_TRUE(Running()->TryClaimReward(All, -1, nullptr));
    EXPECT_FALSE(Running()->HasUnclaimedRewards()) << "The track that has left the pass doesn't count.";

    // A track without a definition breaks the module. The pass isn't started, so its listener
    // mustn't be either.
    Play(1, R"({"seasons": {"fair": {"modules": {"pass": {"tracks": [{}]}}}}})");
    EXPECT_THAT(game->TakeErrors(), testing::Each(HasSubstr("is broken")));
    EXPECT_FALSE(Running());
    EXPECT_EQ(DeedListener::subscriptions, 0);
}

TEST_F(BattlePass, OfSeveralOnlyTheChosenOneEarns) {
    modules = R"({"$type": "MultiBattlePassSeasonModule", "ID": "seasons/modules/multi", "BattlePassModules":
                  ["seasons/modules/pass", "seasons/modules/gone", "seasons/modules/other"]},)" +
              PassModule("pass") + "," + PassModule("other");
    Play();
    // Without a choice the first pass of the list earns. The ID gone has no module and is passed
    // over.
    Earn(1);
    Running<MultiBattlePassSeasonModule>("multi")->SetActiveBattlePassModule(ID("other"));
    Earn(10);
    // The choice is saved, so the 20 points go to other as well: 10 + 20 = 30.
    Play(2);
    Earn(20);
    EXPECT_EQ(Running()->CumulativeProgressPoints(), 1);
    EXPECT_EQ(Running("other")->CumulativeProgressPoints(), 30);
    EXPECT_THAT(*ReadEntry("seasons"), HasSubstr(R"("MultiBattlePassSeasonModuleSaveData","ProgressPoints":"other")"));

    const auto multi = Running<MultiBattlePassSeasonModule>("multi");
    // Tier 0 has a reward from the start, also in the pass that isn't chosen. The answer may turn
    // false only after both are claimed.
    for (const auto& pass : multi->GetBattlePassModules()) {
        EXPECT_TRUE(multi->HasUnclaimedRewards());
        pass->TryClaimReward(All, -1, nullptr);
    }
    EXPECT_FALSE(multi->HasUnclaimedRewards());
}

TEST_F(BattlePass, ItsRewardOpensATrackOnceAndTheRequirementFollows) {
    Play(8);
    // Puts out both badges, so the one lit below comes from golden's unclaimed tier 0.
    Running()->TryClaimReward(All, -1, nullptr);
    Running()->MarkAsSeen();
    Assets::Define("test/is-golden", R"({"$type": "SharedRequirementDefinition", "Requirement": {
        "$type": "BattlePassUnlockedRequirement", "BattlePassID": "seasons/modules/pass",
        "BattlePassTrack": "pass/tracks/golden"}})");
    const auto requirement = Assets::Load<SharedRequirementDefinition>("test/is-golden")->Requirement();
    std::string answers;
    Watch(requirement, [&] { answers += requirement->Evaluate() ? "+" : "-"; });

    const auto unlock = [&](const std::string& passID) {
        return New<BattlePassRewardClaimer>()->TryClaim(New<BattlePassRewardInstance>(ID(passID), golden));
    };
    EXPECT_TRUE(unlock("pass"));
    EXPECT_EQ(Badges(), "rewards ");
    EXPECT_FALSE(unlock("pass"));
    EXPECT_FALSE(unlock("gone"));
    EXPECT_EQ(answers, "+");
    WaitUntil(10);
    // Golden is closed in the new season. Only the last answer is checked, as the change may ask
    // more than once.
    EXPECT_THAT(answers, testing::EndsWith("-"));

    requirement->UnregisterListeners();
    answers.clear();
    EXPECT_TRUE(unlock("pass"));
    WaitUntil(20);
    EXPECT_EQ(answers, "");
    DestroyNow(seasons);
    EXPECT_FALSE(unlock("pass"));
    // One error for each refusal, in order: a track that is open already, a pass that no season
    // has, and no manager.
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("Track couldn't be unlocked"), HasSubstr("Module not found"),
                                                HasSubstr("Manager not found")));
}

TEST_F(BattlePass, ItsRewardIsClaimedThoughListenersFail) {
    modules = PassModule("pass", R"(, "DefaultClaimMode": "Auto")");
    Play();
    // With Auto, opening golden also claims its tier 0, so both listeners throw. Each failure is
    // reported, and the unlock still counts as done.
    const auto fail = [](auto&&...) { throw InvalidOperationException("A faulty view."); };
    Running()->TrackUnlocked().AddListener(fail);
    Running()->TierRewardClaimed().AddListener(fail);
    EXPECT_TRUE(New<BattlePassRewardClaimer>()->TryClaim(New<BattlePassRewardInstance>(ID("pass"), golden)));
    EXPECT_EQ(game->TakeErrors().size(), 2u);
}

TEST_F(BattlePass, AnalyticsHearsOfEachClaimAndSkipOnce) {
    Play(8);
    const auto pass = Running();
    // Tier 1 isn't reached yet, so this leaves no event. The skip adds 100 points and makes it
    // claimable.
    pass->TryClaimReward(Single, 1, free);
    pass->TrySkipTier();
    pass->TryClaimReward(Single, 1, free);
    // Tier 1 is claimed by now, and the event expected for this call has no rewards.
    pass->TryClaimReward(Single, 1, free);
    pass->TryClaimReward(All, -1, nullptr);
    Earn(300);
    pass->TryClaimBonusBankReward();
    const std::string where = " season_name=fair bp_type=pass ";
    EXPECT_THAT(
        analytics->Take(),
        ElementsAre("bp_tier_skipped" + where + "bp_tier_old=0 bp_tier_new=1",
                    "bp_reward_claimed" + where + R"(bp_track=["free"] bp_tier=1 claim_type=Single rewards="coins:2")",
                    "bp_reward_claimed" + where + R"(bp_track=["free"] bp_tier=1 claim_type=Single rewards="")",
                    "bp_reward_claimed" + where + R"(bp_track=[] bp_tier=-1 claim_type=All rewards="coins:1")",
                    "bp_bb_claimed" + where + R"(rewards="coins:200")"));
}

TEST_F(BattlePass, ASaleLastsWhileAnySeasonHoldsIt) {
    // The sale runs from a day before its season until two days into it: up to day 2 for the first
    // season, and from day 9 to 12 for the next.
    modules = R"({"$type": "SaleTriggerSeasonModule", "ID": "seasons/modules/boost",
                  "Start": {"TimeSpan": "-1.00:00:00"}, "End": {"TimeSpan": "2.00:00:00"},
                  "Records": [{"OfferProvider": "offers/pass/golden", "SaleTrigger": "test/trigger"}]})";
    const auto isOnSale = [&] {
        const SaleTriggerDefinition::MetadataSet* owners = nullptr;
        return Assets::Load<SaleTriggerDefinition>("test/trigger")->TryGet(golden->Offer(), owners);
    };
    Play(3);
    EXPECT_FALSE(isOnSale());
    Play(1);
    EXPECT_TRUE(isOnSale());
    WaitUntil(9.5);
    // The first season ends here. That mustn't take away the sale, which the second one holds.
    WaitUntil(10);
    EXPECT_TRUE(isOnSale());
    DestroyNow(seasons);
    EXPECT_FALSE(isOnSale());
}

TEST_F(BattlePass, ComponentsShowTheFactorAndTheLookOrNothingWithoutTheirModules) {
    // Each call builds a new view whose texts start as a question mark, so one that stays was left
    // alone.
    const auto show = [&] {
        const auto view = game->Build(R"({"rect": {}, "components": [{"$type": "SeasonController", "Components": [
            {"$type": "BattlePassPointsMultiplierComponent", "ID": "seasons/modules/boost", "MultiplierText": "#Factor",
             "NumberFormatter": "formatters/factor"},
            {"$type": "VisualPresetSeasonComponent", "SwitcherBundle": {"strings": {"#Name": "visuals/ids/title"}}}]}],
            "children": [{"name": "Factor", "components": [{"$type": "Text", "text": "?"}]},
                         {"name": "Name", "components": [{"$type": "Text", "text": "?"}]}]})");
        view->GetComponent<SeasonController>()->SetSeason(seasons->GetSeasons().front());
        std::string shown;
        for (const auto& text : view->GetComponentsInChildren<TextBlock>())
            shown += "[" + text->Content() + "]";
        return shown;
    };
    Play();
    // Without its module the multiplier component empties the text, while the one for the look
    // doesn't touch it.
    EXPECT_EQ(show(), "[][?]");
    modules = MultiplierModule("boost", 5) + R"(, {"$type": "VisualPresetSeasonModule", "ID": "seasons/modules/look",
                                                   "Presets": {"strings": {"visuals/ids/title": "Fair"}}})";
    Play();
    EXPECT_EQ(show(), "[x5][Fair]");
}

} // namespace
} // namespace Qorv
