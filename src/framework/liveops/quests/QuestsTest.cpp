/*
 * Plays the quest system through a whole test game, with saves, timers and services. The fixture
 * holds a category's settings as JSON; Play defines the assets from them, stops the clock at a
 * given day and boots. A test then triggers chores, claims quests or moves the clock, and compares
 * the category's lists as short strings. A further Play is a restart over the same save, so a
 * setting must be changed before the Play that is to use it. Errors that a test provokes are taken
 * from the game and compared.
 */
#include "engine/base/Clock.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/liveops/quests/QuestDataSOOld.h"
#include "framework/liveops/quests/QuestManager.h"
#include "framework/liveops/quests/QuestTranslators.h"
#include "framework/liveops/quests/groups/QuestRequirements.h"
#include "framework/persistence/remote/ADataParser.h"
#include "framework/persistence/storage/SaveFile.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "testing/TestAnalytics.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

struct ChoreDone : IEvent {
    std::string id;
};

// It is completed when the chore with its definition's ID has been done twice.
struct ChoreQuest : AQuestInstance<PrimitiveQuestSaveData<int>> {
    // Quests read from a save start from this constructor. The other is for new ones, which also
    // get their reward from the definition.
    ChoreQuest() = default;
    explicit ChoreQuest(AQuestDefinition& definition) : AQuestInstance(&definition, definition.GenerateReward()) {}

    int Count() const { return SaveData().CurrentValue(); }
    // Nothing here caps the count. Tests that expect a2 after three chores show that a completed
    // quest has stopped listening.
    bool IsCompleted() const override { return Count() >= 2; }
    float CurrentProgress() const override { return Count() / 2.0f; }
    std::string GetProgressText() const override { return ToText(Count()); }
    // The title's VALUE shows the count, which is how a test finds "just 1" in it.
    void PopulateLocalizeParams(LocalizedString& title) const override { title.Variables().Set("VALUE", Count()); }

    void RegisterListeners() override {
        AGame::GlobalEventAggregator()->Register<ChoreDone>(Bind<&ChoreQuest::OnChore>(this));
    }
    // The event aggregator may be gone already when a quest is let go during shutdown.
    void UnRegisterListeners() override {
        if (const auto& bus = AGame::GlobalEventAggregator())
            bus->Unregister<ChoreDone>(Bind<&ChoreQuest::OnChore>(this));
    }
    // The count is raised before the announcement, so that listeners see the new value. A chore
    // with another ID changes nothing.
    void OnChore(ChoreDone chore) {
        if (chore.id != Definition()->UniqueID()) return;
        SaveData().CurrentValue(Count() + 1);
        InvokeStateUpdated();
        SetDirty();
    }
};
// This name stands as the $type of a chore in the save, as in the handwritten save further down.
REGISTER_TYPE_AS("Chore", ChoreQuest);

struct ChoreDefinition : InvalidatedQuestDefinition {
    const OrmunLocalizedString* TitleLocalized() const override { return &title; }
    QuestRef CreateInstance() override { return New<ChoreQuest>(*this); }
    // This text parses to five gems, which the analytics test expects in its event.
    Ref<IRewardInstance> GenerateReward() const override { return ParseReward("5g"); }

    OrmunLocalizedString title{"after-level/no-thanks"};
};
REGISTER_TYPE(ChoreDefinition);

// Stands in for the time played. Tests set the seconds, so that the times at which a quest is
// received and completed can be told apart.
struct ChoreClock : Object, virtual IEngagementTimeTracker {
    bool IsUserEligibleForTracking() const override { return true; }
    std::optional<std::int64_t> TotalUserEngagement() const override { return seconds; }
    std::int64_t TrackingStartTimestamp() const override { return 0; }
    std::int64_t GetCurrentTimestamp() const override { return 0; }
    int GetCurrentRetentionDays() const override { return 0; }
    DirtyFlag SavingDirtyFlag() const override { return DirtyFlag::NoChange; }
    void SavingDirtyFlag(DirtyFlag) override {}

    std::int64_t seconds = 100;
};

// A requirement the test opens by hand. Assets create it, so the test reaches it through the
// static reference, which is set while the gate has its listeners registered.
struct ChoreGate : ABoolRequirement {
    static inline WeakRef<ChoreGate> watched;

    void RegisterListeners() override { watched = this; }
    void UnregisterListeners() override { watched = nullptr; }
    bool GetValue() const override { return isOpen; }

    bool isOpen = false;
};
REGISTER_TYPE(ChoreGate);

const std::string All = R"({"$type": "AllQuestGenerateStrategy"})";
const std::string Unique = R"({"$type": "UniqueRandomQuestGenerateStrategy"})";
// Leaves out c, which the category does list, so that a swap has just one quest to draw.
const std::string OnlyAB = R"({"$type": "SpecificQuestGenerateStrategy", "Quests": ["test/a", "test/b"]})";

// One category, "daily", of the chores a, b and c. Day 1 is a Monday, and all times are local.
struct Quests : testing::Test {
    // A category without a strategy logs an error, so the tests start from the one that draws all
    // its quests.
    Quests() { Set("GenerateStrategy", All); }

    // Changes only the JSON; a running category does not notice.
    void Set(const std::string& key, const std::string& json) { settings.Set(key, JsonValue::Parse(json)); }

    // Ends the session before, and starts the next.
    void Play(double day = 1.5, const std::string& remoteData = "{}") {
        // The old game is destroyed before the new one is built. The default day, 1.5, is noon of
        // day 1.
        game.emplace();
        Clock::UseZone(TimeSpan::FromHours(9));
        // The clock is set before the boot, because categories compare their periods with it as
        // they start.
        SetClock(day);
        DefineAssets();
        Boot(remoteData);
    }

    void DefineAssets() const {
        for (const std::string id : {"a", "b", "c"})
            Assets::Define("test/" + id, R"({"$type": "ChoreDefinition", "UniqueID": ")" + id + "\"}");
        // The closed and barren quests are known to the translator but are not in the default
        // category. The test of the strategies lists them to show that they are not drawn.
        Assets::Define("test/closed", R"({"$type": "ChoreDefinition", "UniqueID": "closed",
            "Condition": {"$type": "QuestAmountLimitCondition"}})");
        Assets::Define("test/barren", R"({"$type": "InvalidatedQuestDefinition", "UniqueID": "barren"})");
        Assets::Define("test/daily", settings.ToString());
        // The group holds a null on purpose, which its users must pass over.
        Assets::Define("test/group", R"({"$type": "QuestCategoryGroup", "Categories": [null, "test/daily"]})");
        Assets::Define("global/quests", R"({"$type": "QuestDefinitionsTranslator",
            "Definitions": ["test/a", "test/b", "test/c", "test/closed", "test/barren"]})");
        Assets::Define("global/quest-categories",
                       R"({"$type": "QuestCategoryDefinitionsTranslator", "Definitions": ["test/daily"]})");
    }

    void Boot(const std::string& remoteData = "{}") {
        LoadGlobalData(*game);
        JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
        // Remote data is imported after the global definitions are loaded and before the manager
        // starts, so the category already starts with the changed settings.
        DataParserDefinitionsProvider::ImportDataBundle(serializer,
                                                        RemoteDataBundle::FromJson(JsonValue::Parse(remoteData)));
        // The timers and the time played have to be there before the manager loads.
        game->Add<LocalTimerManager>();
        AGame::RegisterService<IEngagementTimeTracker>(played);
        daily = Assets::Load<ATimedQuestCategoryDefinition>("test/daily");
        manager = game->Build(R"({"components": [{"$type": "QuestManager", "QuestCategories": ["test/daily"],
                                  "QuestsDataVariable": "quests/save"}]})")
                      ->GetComponent<QuestManager>();
        // Loading takes a frame for each category, so it is run to its end before a test looks at
        // any quest.
        game->Finish(manager->Load({}));
        game->RunFrames(2);
    }

    // Days are local and the zone is nine hours ahead, so the hours are taken off for UTC: day 1.5
    // is 03:00 UTC and noon local. The ticks allow offsets too fine for a fraction of a day.
    static void SetClock(double day, std::int64_t ticks = 0) {
        Clock::StopAt(DateTime(2029, 1, 1, 0, 0, 0, DateTimeKind::Utc).AddDays(day - 1).AddHours(-9).AddTicks(ticks));
    }
    // Jumps straight to the time and then gives the timers some frames to notice it.
    void WaitUntil(double day) {
        SetClock(day);
        game->RunFrames(12);
    }

    // Does one chore for each letter.
    void Do(std::string_view chores) {
        for (const char id : chores)
            AGame::GlobalEventAggregator()->Trigger(ChoreDone{{}, std::string(1, id)});
        // The frames let work that waits for the end of a frame, such as saving, take place.
        game->RunFrames(2);
    }
    QuestRef Quest(int index) const { return daily->GetCurrentQuests().at(index); }
    // Two chores for each letter complete all three quests.
    void ClaimAll() {
        Do("aabbcc");
        // Loops over a copy, because a claim can take a quest out of the category's own list or
        // set off a reset.
        for (const QuestRef& quest : QuestList(daily->GetCurrentQuests()))
            quest->SetClaimed();
        game->RunFrames(6);
    }

    // "a2* b1 | c0" are the current quests and the archive, with their counts. A star marks a claimed one.
    std::string List() const {
        std::string list;
        // Each entry brings a blank in front, so the first character is cut off at the end. Two
        // empty lists give just the bar.
        const auto add = [&](const QuestList& quests) {
            for (const QuestRef& quest : quests)
                list += Format(" {0}{1}{2}", quest->Definition()->UniqueID(), quest->GetProgressText(),
                               quest->IsClaimed() ? "*" : "");
        };
        add(daily->GetCurrentQuests());
        list += " |";
        add(daily->GetArchivedQuests());
        return list.substr(1);
    }
    // Random strategies draw in no fixed order, so a draw of c, a, b is compared as abc.
    std::string SortedIDs() const {
        std::string ids;
        for (const QuestRef& quest : daily->GetCurrentQuests())
            ids += quest->Definition()->UniqueID();
        std::ranges::sort(ids);
        return ids;
    }

    JsonValue settings = JsonValue::Parse(R"({"$type": "PeriodicTimedQuestCategoryDefinition", "UniqueID": "daily",
        "ExpirationTimer": {"TimerID": "daily"}, "Quests": ["test/a", "test/b", "test/c"]})");
    // Members are destroyed in reverse order: the references below go first, then the game, and
    // last the clock that the game used.
    Ref<ChoreClock> played = New<ChoreClock>();
    std::optional<TestGame> game;
    Ref<ATimedQuestCategoryDefinition> daily;
    Ref<QuestManager> manager;
};

TEST_F(Quests, AQuestCountsCompletesOnceAndIsClaimedOverRestarts) {
    Play();
    Do("a");
    // The second quest has been shown, and this must survive the restart as well as the count
    // does.
    Quest(1)->IsNew(false);
    Play();
    EXPECT_EQ(List(), "a1 b0 c0 |");
    EXPECT_FALSE(Quest(1)->IsNew());
    EXPECT_THAT(Quest(0)->GetLocalizedTitle(), HasSubstr("just 1"));
    EXPECT_FALSE(manager->HasAnyClaimableRewards());

    QuestList completed;
    manager->QuestCompletedSignal().AddListener([&](QuestRef quest, auto) { completed.push_back(quest); });
    // Completion comes 60 seconds after receipt, so that the two saved times differ.
    played->seconds = 160;
    // The count is 1 from the session before, so the first chore completes the quest and the
    // second is ignored.
    Do("aa");
    // A later change to a completed quest must not announce its completion again.
    Quest(0)->IsNew(false);
    EXPECT_THAT(completed, ElementsAre(Quest(0)));
    EXPECT_TRUE(manager->HasAnyClaimableRewards());

    Quest(0)->SetClaimed();
    Play();
    // A claimed quest does not listen after a restart either.
    Do("a");
    EXPECT_EQ(List(), "a2* b0 c0 |");
    EXPECT_EQ(Quest(0)->TimeReceived(), 100);
    EXPECT_EQ(Quest(0)->TimeCompleted(), 160);
    EXPECT_FALSE(manager->HasAnyClaimableRewards());
}

TEST_F(Quests, AQuestIsCompletedAndClaimedThoughItsListenersFail) {
    Play();
    // Each of the three signals gets a listener that throws.
    for (Signal<>* signal :
         {&Quest(0)->StateUpdatedSignal(), &Quest(0)->CompletedSignal(), &Quest(0)->RewardClaimedSignal()})
        signal->AddListener([] { throw InvalidOperationException("A faulty view."); });
    Do("aaa");
    Quest(0)->SetClaimed();
    // The third chore is not counted. The five errors come from the signals of two counted chores,
    // one completion and one claim.
    EXPECT_EQ(game->TakeErrors().size(), 5u);
    Play();
    EXPECT_EQ(List(), "a2* b0 c0 |");
}

TEST_F(Quests, AQuestWorksWithoutTheTimePlayed) {
    Set("Quests", R"(["test/a"])");
    Play();
    // The first quest is drawn while the service is still there. The reset then draws another
    // without it, and that one logs an error for each of its two times.
    AGame::UnregisterService<IEngagementTimeTracker>();
    daily->ResetQuests();
    Do("aaa");
    EXPECT_EQ(List(), "a2 | a0");
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("[a] Failed to record TimeReceived"),
                                                HasSubstr("[ChoreQuest] Failed to record TimeCompleted")));
}

TEST_F(Quests, TheSaveKeepsWhatItCannotUse) {
    const std::string lost = R"({"$type":"Chore","def":"gone","rew":null,"new":false,"tRec":7,"tCom":null)";
    // The list holds a null, a quest of unknown type and one whose definition is gone. Another
    // category's count and the migrated flag stand beside it.
    const std::string saved =
        R"({"currQuests":{"daily":[null,{"$type":"Unknown"},)" + lost + R"(}]},"rsts":{"other":4},"migrated":true})";
    // With nothing to draw and nothing to clear, the list shows just what came from the save.
    Set("Quests", "[]");
    Set("ClearingStrategy", R"("None")");
    WriteEntry("quests", saved);
    Play();
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("Unable to bind type"), HasSubstr("'gone' not found")));
    // Of the three entries one is left, and it still gives the ID of its lost definition.
    EXPECT_EQ(List(), "gone0 |");
    EXPECT_EQ(Quest(0)->GetLocalizedTitle(), "Undefined Term");

    // Sets the time it already has, which is enough to get the save written.
    Quest(0)->TimeReceived(7);
    game->RunFrames(2);
    // The lost quest is written back with its old members, and the foreign count and the flag are
    // kept.
    EXPECT_EQ(ReadEntry("quests"), R"({"archive":{},"currQuests":{"daily":[)" + lost +
                                       R"(,"saveData":{"val":0}}]},"rsts":{"other":4},"catData":{},"migrated":true})");

    // The text also reads as the older form, since the keys are the same.
    const auto old =
        JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<QuestDataSOOld>>(*ReadEntry("quests"));
    EXPECT_THAT(old->CurrentQuests["daily"], SizeIs(1));
    EXPECT_EQ(old->CategoryResetsCount["other"], 4);
}

TEST_F(Quests, TheSaveFindsAQuestWithoutItsCategory) {
    Play();
    const Ref<QuestDataSO> save = manager->QuestDataSO();
    const QuestRef first = Quest(0);
    // No category is named, yet the quest must land in the archive of the one that held it.
    save->ArchiveQuest(first);
    // Does nothing, because the quest to be replaced is no longer current.
    save->ReplaceQuest(first, Quest(0), *daily);
    EXPECT_EQ(List(), "b0 c0 | a0");
    save->ClearQuest(first, *daily);
    // The null is passed over and the quest goes to the end of the current list.
    save->AddQuests({nullptr, first}, *daily);
    EXPECT_EQ(List(), "b0 c0 a0 |");

    manager->QuestChangedDirtyFlag(DirtyFlag::OnApplicationPause);
    // Lets the pending save for the end of the frame go out first, so that the flag checked below
    // comes from the chore alone.
    game->RunFrames(2);
    Do("b");
    EXPECT_EQ(save->DirtyFlagValue(), DirtyFlag::OnApplicationPause);
}

TEST_F(Quests, EachClearingStrategyTakesItsQuestsOutOfPlay) {
    using enum QuestClearingStrategy;
    // Before each strategy a is claimed, b is claimable and c is in progress. The lists show the
    // state after one more chore for c: c1 is still in play, while an archived c stays at 0.
    // Archived quests stand last first.
    const std::pair<QuestClearingStrategy, std::string> cases[] = {{None, "a2* b2 c1 |"},
                                                                   {ClearAll, "| c0 b2 a2*"},
                                                                   {KeepClaimable, "b2 | c0 a2*"},
                                                                   {ClearClaimed, "b2 c1 | a2*"},
                                                                   {ClearAllIncludingArchive, "|"}};
    // The gate stays shut, so this strategy draws nothing, and the test puts the quests in itself.
    Set("AllowNoQuests", "true");
    Set("GenerateStrategy", R"({"$type": "ConditionalQuestGenerateStrategy", "Strategies": [
        {"Condition": {"$type": "ChoreGate"}, "Strategy": {"$type": "AllQuestGenerateStrategy"}}]})");
    Play();
    for (const auto& [strategy, expected] : cases) {
        manager->ClearCurrentQuests();
        manager->ClearQuestArchive();
        for (const std::string id : {"a", "b", "c"})
            manager->QuestDataSO()->AddQuest(Assets::Load<AQuestDefinition>("test/" + id)->CreateInstance(), *daily);
        // Starting the category again makes it take up the quests that were put into the save
        // behind its back.
        daily->InitializeWhenUnlocked(manager->QuestDataSO());
        Do("aabb");
        Quest(0)->SetClaimed();

        daily->ReRunQuestGeneration(strategy);
        Do("c");
        EXPECT_EQ(List(), expected);
        // The one reset is from the first start; running the generation again does not count as a
        // reset.
        EXPECT_EQ(daily->ResetsCount(), 1);
    }
    // A value outside the enum must throw and not pass for one of the strategies.
    EXPECT_THROW(daily->ReRunQuestGeneration(QuestClearingStrategy(9)), ArgumentOutOfRangeException);
}

TEST_F(Quests, ClaimedQuestsCanLeaveAtOnceAndUnfinishedOnesBeDropped) {
    Set("RemoveQuestOnComplete", "true");
    Play();
    Do("aabbc");
    // Taken before the claim, which removes a quest and shifts the places of the others.
    const QuestRef unfinished = Quest(2);
    Quest(0)->SetClaimed();
    daily->ClearCurrentQuestsInProgress();
    // This would be the second chore for c, so c being incomplete afterwards shows that it stopped
    // listening when it was dropped.
    Do("c");
    EXPECT_EQ(List(), "b2 | a2*");
    EXPECT_FALSE(unfinished->IsCompleted());

    // The claimed quest loses its last owner in the middle of its claim.
    manager->QuestRewardClaimedSignal().AddListener([&](QuestRef, auto) { daily->ClearQuestArchive(); });
    daily->GetCurrentQuests().front()->SetClaimed();
    EXPECT_EQ(List(), "|");
    // An empty category does not count as completed and claimed.
    EXPECT_FALSE(daily->IsCompletedAndClaimed());
}

TEST_F(Quests, EveryPeriodRenewsOnce) {
    Play(1.5);
    Do("aab");
    // Just before midnight the first period still runs.
    WaitUntil(1.999);
    EXPECT_EQ(daily->ResetsCount(), 1);
    // Less than a second past midnight. The claimable a2 stays in front of the new quests, and the
    // unfinished b and c are archived last first.
    WaitUntil(2.00001);
    EXPECT_EQ(List(), "a2 a0 b0 c0 | c0 b1");

    // A start on the same day renews nothing, a week away counts as a single renewal, and a clock
    // set back from 9.5 to 5.5 gives none. Only 9.5 and 10.1 add one.
    const std::pair<double, int> starts[] = {{2.9, 2}, {9.5, 3}, {5.5, 3}, {9.9, 3}, {10.1, 4}};
    for (const auto& [day, resets] : starts) {
        Play(day);
        EXPECT_EQ(daily->ResetsCount(), resets) << day;
    }
    // A reset by hand counts as well, and the timers must not add another on the same day.
    manager->ResetAllCategories();
    WaitUntil(10.2);
    EXPECT_EQ(daily->ResetsCount(), 5);
    EXPECT_TRUE(Quest(0)->IsClaimable());
}

TEST_F(Quests, AGameThatDiesInTheFrameOfARenewalMakesUpForItAtTheNextStart) {
    Play(1.5);
    SetClock(2.1);
    // Refreshes the timers without running a frame, so the renewal happens but the save due at the
    // end of the frame is not written.
    AGame::Service<ITimerManager>()->RefreshAll();
    EXPECT_EQ(daily->ResetsCount(), 2);
    SaveFile::IsWritingStopped(true); // From here on it is dead.
    Play(2.2);
    // The saved count is still 1, so the renewal is made again. Had the timer been saved without
    // the quests, the count would have stayed at 1.
    EXPECT_EQ(daily->ResetsCount(), 2);
}

TEST_F(Quests, AWeekNeverEndsBeforeItsMonday) {
    Set("Duration", R"("7.00:00:00")");
    // This date is a Monday, so seven-day cycles counted from it turn on Mondays.
    Set("CyclesStartDate", R"("2024-01-01")");
    Play(1);
    const DateTime monday(2029, 1, 8, 0, 0, 0);
    // Offsets after midnight from a tenth of a microsecond to almost a second. Rounding the
    // remaining time may end the week up to a tenth of a second late, but not early.
    for (const std::int64_t ticks : {1, 4'000, 333'333, 9'876'543}) {
        SetClock(1, ticks);
        daily->ResetQuests();
        const TimeSpan lateness(daily->ExpirationTimer().CurrentTimerInfo()->ExpireTicks() - monday.Ticks());
        EXPECT_TRUE(lateness >= TimeSpan::Zero && lateness.TotalSeconds() < 0.1) << lateness.ToString();
    }
}

TEST_F(Quests, ARelativeCategoryCountsFromItsReset) {
    Set("$type", R"("RelativeTimedQuestCategoryDefinition")");
    // The override applies to the first period, which therefore ends at 1.75.
    Set("FirstTimeDurationOverride", R"({"IsToggled": true, "Field": "06:00:00"})");
    Play(1.5);
    EXPECT_EQ(daily->ExpirationTimer().GetRemainingTimeSpan(), TimeSpan::FromHours(6));
    // That period ended long ago, so the next counts its full day from this start and not from
    // 1.75.
    Play(3.25);
    EXPECT_EQ(daily->ExpirationTimer().GetRemainingTimeSpan(), TimeSpan::FromDays(1));

    daily->ClearCurrentQuests();
    // The period from 3.25 still runs at 3.5. The category stays empty if it may, and otherwise
    // draws in the middle of the period.
    Set("AllowNoQuests", "true");
    Play(3.5);
    EXPECT_EQ(SortedIDs(), "");
    Set("AllowNoQuests", "false");
    Play(3.5);
    EXPECT_EQ(SortedIDs(), "abc");
}

TEST_F(Quests, ABrokenCategoryLogsOneLineAndLetsTheServiceStart) {
    const std::string cases[][3] = {{"GenerateStrategy", "null", "Category daily has no generator strategy!"},
                                    {"ExpirationTimer", R"({"TimerID": " "})", "Invalid Timer ID!"},
                                    {"Duration", "0", "positive duration"}};
    // Each case begins from sound settings, so that it has a single fault.
    const JsonValue sound = settings;
    for (const auto& [key, value, error] : cases) {
        settings = sound;
        Set(key, value);
        Play();
        EXPECT_TRUE(AGame::Service<QuestManager>());
        EXPECT_NO_THROW(daily->ResetQuests());
        // Exactly one line is expected, though the category is both started and reset.
        EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr(error)));
    }
}

TEST_F(Quests, ALockedCategoryStartsWhenItsRequirementIsMet) {
    Set("UnlockRequirement", R"({"$type": "ChoreGate"})");
    Set("ClearingStrategy", R"("None")");
    Set("GenerateStrategy", OnlyAB);
    Play();
    EXPECT_EQ(List(), "|");
    // A reset draws quests even while the category is locked, but they do not listen, so the chore
    // is not counted.
    daily->ResetQuests();
    Do("a");
    // The gate announces a change while it is still shut, which must not start the category.
    ChoreGate::watched->DispatchStateChanged();
    EXPECT_EQ(List(), "a0 b0 |");

    ChoreGate::watched->isOpen = true;
    ChoreGate::watched->DispatchStateChanged();
    Do("a");
    // The start draws a second pair, and nothing is cleared. Both quests named a count the chore,
    // so the earlier pair listens now too.
    EXPECT_EQ(List(), "a1 b0 a1 b0 |");
    // Once the requirement is met, the category stops listening to the gate.
    EXPECT_FALSE(ChoreGate::watched);
}

TEST_F(Quests, OneSwapADay) {
    Set("GenerateStrategy", OnlyAB);
    Set("Duration", R"("7.00:00:00")");
    Set("KeepArchivedQuests", "false");
    Play(1.5);
    std::vector<bool> announced;
    daily->QuestSwapTimerUpdatedSignal().AddListener([&](bool canSwap) { announced.push_back(canSwap); });
    const QuestRef first = Quest(0);
    // With a and b current, c is the only quest left to draw. The second swap on the same day is
    // refused.
    daily->SwapQuest(first);
    daily->SwapQuest(Quest(1));
    Do("ac");
    // The new quest takes the first place and listens, while the swapped one has stopped and is
    // not archived.
    EXPECT_EQ(List(), "c1 b0 |");
    EXPECT_EQ(first->GetProgressText(), "0");
    EXPECT_FALSE(announced.back());

    WaitUntil(1.999);
    EXPECT_FALSE(daily->CanSwapQuest());
    WaitUntil(2.00001);
    EXPECT_TRUE(announced.back());
    // This quest left the list the day before, so the call changes nothing and the day's swap is
    // still free.
    daily->SwapQuest(first);
    EXPECT_TRUE(daily->CanSwapQuest());
    daily->SwapQuest(Quest(1));
    // The used swap is remembered over a restart on the same day.
    Play(2.5);
    EXPECT_EQ(List(), "c1 a0 |");
    EXPECT_FALSE(daily->CanSwapQuest());
}

TEST_F(Quests, ASwapWithoutAReplacementCostsNothing) {
    Set("GenerateStrategy", OnlyAB);
    Set("Duration", R"("7.00:00:00")");
    // Archived quests count as taken here. After a has been swapped for c, the next day leaves
    // nothing to draw.
    Set("SwapGenerateStrategy", R"({"$type": "UniqueRandomQuestGenerateStrategy", "IncludeArchivedQuests": true})");
    Play(1.5);
    daily->SwapQuest(Quest(0));
    WaitUntil(2.5);
    daily->SwapQuest(Quest(0));
    EXPECT_EQ(List(), "c0 b0 | a0");
    EXPECT_TRUE(daily->CanSwapQuest());
    EXPECT_THAT(game->TakeErrors(), ElementsAre("Not enough unique quest definitions!"));
}

TEST_F(Quests, StrategiesDrawOnlyWhatIsAvailable) {
    const std::string random = R"({"$type": "RandomQuestGenerateStrategy", "GenerateAmount": 3})";
    const auto amount = [](const std::string& kind, int count) {
        // The kind is put before the type's name, so an empty one gives the plain context.
        return R"({"$type": ")" + kind + R"(QuestAmountGenerateStrategyContext", "Amount": )" + ToText(count) + "}";
    };
    // A context's amount overrides the strategy's own: 6 gives each quest twice and 0 gives none.
    // A unique draw of 4 gives the three there are and logs it, and an unsupported context is
    // logged while the strategy's own 3 is used.
    const struct {
        std::string strategy, context, drawn, error;
    } cases[] = {
        {All, "null", "abc"},
        {OnlyAB, "null", "ab"},
        {random, "null", "abc"},
        {random, amount("", 6), "aabbcc"},
        {random, amount("", 0), ""},
        {Unique, amount("Unique", 3), "abc"},
        {Unique, amount("Unique", 4), "abc", "Not enough unique quest definitions!"},
        {R"({"$type": "UniqueRandomQuestGenerateStrategy", "GenerateAmount": 3})", amount("", 1), "abc",
         "does not support context of type QuestAmountGenerateStrategyContext"},
    };
    Set("Quests", R"(["test/closed", "test/a", "test/barren", null, "test/b", "test/c"])");
    Set("ClearingStrategy", R"("ClearAll")");
    double day = 1.5;
    for (const auto& [strategy, context, drawn, error] : cases) {
        Set("GenerateStrategy", strategy);
        Set("GenerateStrategyContext", context);
        // Each case starts on a new day, so that the quests of the case before are cleared and
        // drawn anew.
        Play(day++);
        EXPECT_EQ(SortedIDs(), drawn) << strategy << context;
        if (!error.empty()) {
            EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr(error)));
        }
    }

    Set("Quests", R"(["test/barren"])");
    Set("GenerateStrategy", random);
    Play(day);
    EXPECT_THAT(game->TakeErrors(), ElementsAre("Not enough quest definitions!"));
}

TEST_F(Quests, ConditionsLookAtTheCategory) {
    const std::string limit = R"("$type": "QuestAmountLimitCondition", )";
    const std::string total = R"("LimitTotalCount": true, "TotalCount": 3, "TotalActivationRule": "EqualsTo")";
    // The category holds b, completed, and c, in progress, with a archived after one reset. So one
    // quest is active, two are current, and three are found only if the archive is counted.
    const std::pair<std::string, bool> cases[] = {
        {R"("$type": "CategoryResetsCountCondition", "Count": 1)", true},
        {R"("$type": "CategoryResetsCountCondition", "Count": 2)", false},
        {R"("$type": "CurrentQuestsCondition", "Count": 2, "ActivationRule": "EqualsTo")", true},
        {limit + R"("LimitActiveCount": true, "ActiveCount": 1, "ActiveActivationRule": "EqualsTo")", true},
        {limit + R"("LimitActiveCount": true, "ActiveCount": 2)", false},
        {limit + total, false},
        {limit + total + R"(, "CountArchived": true)", true},
    };
    Play();
    Do("bb");
    daily->RemoveQuest(Quest(0), daily);
    int index = 0;
    for (const auto& [condition, isMet] : cases) {
        // Each condition goes into an asset with its own ID.
        const std::string id = "test/conditional" + ToText(index++);
        Assets::Define(id,
                       R"({"$type": "ChoreDefinition", "Condition": {"Category": "test/daily", )" + condition + "}}");
        EXPECT_EQ(Assets::Load<AQuestDefinition>(id)->EvaluateAvailabilityCondition(), isMet) << condition;
    }
}

TEST_F(Quests, AConditionalStrategyTopsUpItsOwnCategory) {
    Set("GenerateStrategy", R"({"$type": "ConditionalQuestGenerateStrategy",
        "Strategies": [{"Condition": {"$type": "CurrentQuestsCondition", "Category": "test/daily", "Count": 1},
                        "Strategy": {"$type": "NoneQuestGenerateStrategy"}}],
        "DefaultStrategy": {"$type": "SpecificQuestGenerateStrategy", "Quests": ["test/a"]}})");
    Play();
    // The unfinished quest stays, so the condition holds and nothing is added.
    daily->ReRunQuestGeneration(QuestClearingStrategy::ClearClaimed);
    ClaimAll();
    // Now the claimed quest is archived first. The category is empty when the condition is asked,
    // so the default strategy draws a again.
    daily->ReRunQuestGeneration(QuestClearingStrategy::ClearClaimed);
    EXPECT_EQ(List(), "a0 | a2*");
}

TEST_F(Quests, RemoteDataReshapesACategory) {
    Play(1.5, R"({"quest_categories": {"daily": {"quests": ["b", "c"], "gen_ctx": {"$type": "qCtx_amt", "amt": 4},
        "gen_strategy": {"$type": "qgen_conditional", "strategies": [{"strategy": {"$type": "qgen_random"}}]},
        "allow_swap": false}}})");
    // Four quests from the two that the remote data lists give each of them twice.
    EXPECT_EQ(SortedIDs(), "bbcc");
    EXPECT_FALSE(daily->CanSwapQuest());
}

TEST_F(Quests, AGroupIsResetUpToItsLimit) {
    Set("ClearingStrategy", R"("ClearAllIncludingArchive")");
    Play();
    Assets::Define(
        "test/resets",
        R"({"$type": "PersistentIntVariable", "SaveID": "resets", "DataContainerDefinition": "saves/game"})");
    game->Build(R"({"components": [{"$type": "QuestCategoryGroupResetController", "CategoryGroup": "test/group",
                    "MaxResetsCount": 2, "ResetsCountVariable": "test/resets"}]})");
    // The first two rounds of claims each bring a reset with an empty archive. The third has
    // reached the limit and stays claimed.
    for (const std::string expected : {"a0 b0 c0 |", "a0 b0 c0 |", "a2* b2* c2* |"}) {
        ClaimAll();
        EXPECT_EQ(List(), expected);
    }
    // One reset from the first start and two from the controller, which saves just its own.
    EXPECT_EQ(daily->ResetsCount(), 3);
    EXPECT_EQ(ReadEntry("resets"), "2");
}

TEST_F(Quests, ACategoryCanWaitForAnotherOrForAGroup) {
    Play();
    const auto follower = [&](const std::string& id, const std::string& requirement) {
        Assets::Define("test/" + id, R"({"$type": "RelativeTimedQuestCategoryDefinition", "Quests": ["test/a"],
            "ExpirationTimer": {"TimerID": ")" +
                                         id + R"("}, "UniqueID": ")" + id + R"(", "GenerateStrategy": )" + All +
                                         R"(, "UnlockRequirement": {)" + requirement + "}}");
        const auto category = Assets::Load<AQuestCategoryDefinition>("test/" + id);
        // The manager does not know these categories, so the test starts them itself and destroys
        // them at the end.
        category->InitializeWhenUnlocked(manager->QuestDataSO());
        return category;
    };
    const Ref<AQuestCategoryDefinition> followers[] = {
        follower("one", R"("$type": "IsQuestCategoryCompletedAndClaimedRequirement", "Category": "test/daily")"),
        follower("all",
                 R"("$type": "IsQuestCategoryGroupCompletedAndClaimedRequirement", "CategoryGroup": "test/group")")};
    // Completing all quests is not enough; the followers stay empty until these are claimed.
    Do("aabbcc");
    for (const auto& category : followers)
        EXPECT_THAT(category->GetCurrentQuests(), IsEmpty());
    ClaimAll();
    for (const auto& category : followers) {
        EXPECT_THAT(category->GetCurrentQuests(), SizeIs(1));
        category->Destroy();
    }
}

TEST_F(Quests, ARebootLeavesNothingListeningTwice) {
    Play();
    int completions = 0;
    const auto group = Assets::Load<QuestCategoryGroup>("test/group");
    // This listener stays on the group over the reboot and must then hear one completion, not two.
    group->QuestCompletedSignal().AddListener([&](QuestRef, auto) { ++completions; });
    Do("a");
    const WeakRef<AQuestInstance<>> before = Quest(0);
    game->Reboot();
    // No reference may keep a quest of the ended session alive.
    EXPECT_FALSE(before);
    EXPECT_EQ(List(), "|");

    Boot();
    // The saved count of 1 rises to 2. A listener left over from before would have counted the
    // chore again.
    Do("ab");
    EXPECT_EQ(List(), "a2 b1 c0 |");
    EXPECT_EQ(completions, 1);
    WaitUntil(2.5);
    EXPECT_EQ(daily->ResetsCount(), 2);
}

TEST_F(Quests, ClaimsAndSwapsReachTheAnalytics) {
    Set("GenerateStrategy", OnlyAB);
    Play();
    TestAnalytics analytics(*game);
    // Discards the events of the start.
    analytics.Take();
    Do("aa");
    Quest(0)->SetClaimed();
    daily->SwapQuest(Quest(1));
    // The order of the parameters is checked too, and the time in game is the 100 seconds of the
    // test's clock.
    EXPECT_THAT(
        analytics.Take(),
        ElementsAre(R"(quest_claimed quest_category=daily quest_id=a rewards="gems:5" gems_gained=5 time_in_game=100)",
                    "quest_replaced quest_category=daily quest_id=b time_in_game=100"));
}

} // namespace
} // namespace Qorv
