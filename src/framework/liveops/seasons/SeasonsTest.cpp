/*
 * Plays whole sessions of a game against a stopped clock and checks what the seasons do. Play ends
 * one session and starts the next on a given day, so that the second finds what the first saved;
 * WaitUntil moves the clock within a session. The diary module and a listener on the manager write
 * what they hear into one story string, whose order the tests compare. Later tests add views on
 * top, and the last one runs the game's own content. Days are counted from the start of January
 * 2030 in UTC, save in that last test.
 */
#include "engine/text/TextBlock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/ICondition.h"
#include "framework/liveops/notifications/SeasonNotificationSchedulers.h"
#include "framework/liveops/seasons/SeasonDefinition.h"
#include "framework/liveops/seasons/SeasonFilters.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/liveops/seasons/modules/TitleSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"
#include "framework/liveops/seasons/view/DisplayIfTimedModuleActive.h"
#include "framework/liveops/seasons/view/SeasonController.h"
#include "framework/persistence/remote/ADataParser.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "testing/BootedGame.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// What the modules and the service have told since it was last taken.
std::string story;

std::string TakeStory() {
    return std::exchange(story, {});
}

struct DiaryModuleData : ASeasonModuleSaveData {
    static void Describe(TypeBuilder<DiaryModuleData>& type) {
        type.Base<ASeasonModuleSaveData>();
        type.Saved("pages", &DiaryModuleData::pages);
    }

    int pages = 0;
};
REGISTER_TYPE_AS("DiaryModuleData", DiaryModuleData);

struct OtherDiaryModuleData : ASeasonModuleSaveData {};
REGISTER_TYPE(OtherDiaryModuleData);

// Writes "+" and its name on Initialize, "-" and its name on Terminate, and name and state on a
// change, so "d:Upcoming +d " reads as a change to Upcoming followed by the start.
struct DiaryModule : UniqueSeasonModule {
    static void Describe(TypeBuilder<DiaryModule>& type) {
        type.Base<UniqueSeasonModule>();
        type.Field("Name", &DiaryModule::name);
        type.Field("Priority", &DiaryModule::priority).Saved();
    }

    int InitPriority() const override { return priority; }
    void Initialize() override { story += "+" + name + " "; }
    void Terminate() override { story += "-" + name + " "; }
    void OnSeasonStateChanged(SeasonState state) override { story += Format("{0}:{1} ", name, state); }

    std::string name;
    int priority = 0;
};
REGISTER_TYPE_AS("DiaryModule", DiaryModule);

// Day 1 is midnight on the 1st, and fractions are parts of a day: 7.99 is the 7th at 23:45:36, and
// 50 runs on to 19 February.
DateTime January(double day) {
    return DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind::Utc).AddDays(day - 1);
}

const std::string Diary = R"({"$type": "DiaryModule", "ID": "test/diary", "Name": "d"})";
// Its window opens on the 8th. No End is given, and the first test expects it to close as the
// season starts, on the 10th.
const std::string Teaser = R"({"$type": "TimedSeasonModule", "ID": "test/sale", "Start": {"TimeSpan": "-2.00:00:00"}})";
const std::string Encore = R"({"$type": "TimedSeasonModule", "ID": "test/encore", "Start": {"Anchor": "End"},
                               "End": {"Anchor": "End", "TimeSpan": "1.00:00:00"}})";
const std::string Sale = R"({"$type": "TimedSeasonModule", "ID": "test/sale", "End": {"Anchor": "End"}})";

// The season "fair" runs from the 10th to the 20th of January, with the modules that the test gives it.
struct Seasons : testing::Test {
    // Ends the session before, and starts the next with that remote data.
    void Play(double day, const std::string& remoteData = "{}") {
        // Replacing the game destroys the old one, so the story is cleared after it, to leave out
        // what the old modules write as they go.
        game.emplace();
        story.clear();
        // With a local zone nine hours off UTC, a date taken as local time would miss the expected
        // steps.
        Clock::UseZone(TimeSpan::FromHours(9));
        Clock::StopAt(January(day));
        DefineAssets();
        LoadGlobalData(*game);
        JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
        DataParserDefinitionsProvider::ImportDataBundle(serializer,
                                                        RemoteDataBundle::FromJson(JsonValue::Parse(remoteData)));
        game->Add<LocalTimerManager>();
        // The settings land right after a value, so they have to begin with a comma; the closing
        // brackets are added here.
        manager = game->Build(R"({"components": [{"$type": "SeasonalityManager", "SaveDataContainer": "seasons/save")" +
                              settings + "}]}")
                      ->GetComponent<SeasonalityManager>();
        game->Finish(manager->Load({}));
        manager->SeasonStateChanged().AddListener(
            [](Ref<SeasonInstance> season, SeasonState state) { story += Format("{0}! ", state); });
        // Changes are saved at the end of a frame, so frames have to pass before a next session
        // can read them.
        game->RunFrames(2);
    }

    void DefineAssets() const {
        for (const std::string id : {"diary", "sale", "encore"})
            Assets::Define("test/" + id, R"({"$type": "SeasonModuleID", "UniqueID": ")" + id + "\"}");
        Assets::Define("test/fair", R"({"$type": "SeasonDefinition", "UniqueID": "fair", "ModulesTemplates": [)" +
                                        modules + R"(], "Presets": [{"$type": "UniqueSeasonPreset", "ID": "fair",
                                        "StartDate": "2030-01-10", "Duration": "10.00:00:00"}]})");
        Assets::Define("global/seasons", R"({"$type": "SeasonDefinitionTranslator", "Definitions": ["test/fair"]})");
        Assets::Define("global/season-modules", R"({"$type": "SeasonModuleIDTranslator",
            "Definitions": ["test/diary", "test/sale", "test/encore"]})");
        Assets::Define("seasons/calendar", R"({"$type": "SeasonGenerator", "UniqueID": "calendar"})");
    }

    void WaitUntil(double day) {
        Clock::StopAt(January(day));
        // The timers need some running time to notice that they have run out.
        game->RunSeconds(1.1);
    }

    std::string List() const {
        std::string list;
        for (const Ref<SeasonInstance>& season : manager->GetSeasons())
            list += Format("[{0} {1} {2}]", season->ID(), season->Definition()->UniqueID(), season->CurrentState());
        return list;
    }
    Ref<SeasonInstance> Fair() const { return manager->GetSeasons().at(0); }
    Ref<DiaryModuleData> DiaryData() const {
        Ref<DiaryModule> diary;
        Fair()->TryGetModule(diary);
        return diary->GetOrCreateSaveData<DiaryModuleData>();
    }
    // Setting a field doesn't mark the save by itself, hence SetDirty and the frames after it.
    void Write(int pages) {
        DiaryData()->pages = pages;
        DiaryData()->SetDirty(DirtyFlag::OnEndOfFrame);
        game->RunFrames(2);
    }
    static bool IsActive(const std::string& moduleID) {
        const std::string condition = R"({"$type": "IsUniqueSeasonActiveCond", "_ModuleID": ")" + moduleID + "\"}";
        return JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<ICondition>>(condition)->Evaluate();
    }

    std::string modules = Diary;
    std::string settings;
    std::optional<TestGame> game;
    Ref<SeasonalityManager> manager;
};

// The teaser opens the frame on the 8th and the encore closes it on the 21st, so the season passes
// through all five states from Upcoming to Ended. The diary counts as active in the three between,
// the timed modules only within their windows.
TEST_F(Seasons, TheTimerTakesASeasonThroughTheStatesThatItsTimedModulesAdd) {
    modules = Diary + "," + Teaser + "," + Encore;
    Play(7);
    EXPECT_EQ(TakeStory(), "d:Upcoming +d ");
    const std::pair<double, std::string> steps[] = {{7.99, ""},
                                                    {8, "d:Announced Announced! diary sale "},
                                                    {10, "d:InProgress InProgress! diary "},
                                                    {20, "d:Overtime Overtime! diary encore "},
                                                    {21, "d:Ended Ended! "}};
    for (const auto& [day, expected] : steps) {
        WaitUntil(day);
        for (const std::string id : {"diary", "sale", "encore"})
            if (IsActive(id)) story += id + " ";
        EXPECT_EQ(TakeStory(), expected) << day;
    }
    // The end by timer left the diary initialised: only the removal of the manager terminates it.
    DestroyNow(manager);
    EXPECT_EQ(TakeStory(), "-d ");
    EXPECT_FALSE(IsActive("diary"));
}

// Each session compares the saved state with the clock's. On the 11th it has moved on, on the 12th
// it is the same, and on the 9th the clock has gone back. Day 50 is exactly 30 days after the end,
// so the modules hear of it and are terminated unstarted; at 50.1 the limit is passed and they
// aren't created.
TEST_F(Seasons, ModulesHearInTheirOrderWhatChangedWhileTheGameWasClosed) {
    modules = Diary + R"(, {"$type": "DiaryModule", "Name": "early", "Priority": -1})";
    Play(7);
    const std::pair<double, std::string> sessions[] = {{11, "early:InProgress d:InProgress +early +d "},
                                                       {12, "+early +d "},
                                                       {9, "early:Upcoming d:Upcoming +early +d "},
                                                       {50, "early:Ended d:Ended -early -d "},
                                                       {50.1, ""}};
    for (const auto& [day, expected] : sessions) {
        Play(day);
        EXPECT_EQ(story, expected) << day;
    }
    EXPECT_EQ(List(), "[fair fair Ended]");
}

TEST_F(Seasons, AModuleKeepsItsDataInItsSeason) {
    Play(11);
    Write(3);
    // The state is written as a number: counting from Undefined as 0, InProgress is 3, so a state
    // added before it would change what existing saves mean.
    EXPECT_EQ(ReadEntry("seasons"),
              R"({"Seasons":[{"id":{"id":"fair"},"def":"fair","state":3,"start":"2030-01-10T00:00:00Z",)"
              R"("dur":"10.00:00:00","modData":{"diary":{"$type":"DiaryModuleData","pages":3}}}]})");
    Play(12);
    Write(DiaryData()->pages + 1);
    Play(13);
    EXPECT_EQ(DiaryData()->pages, 4);
    // The other class takes the place of the data with 4 pages; asking for the diary's class then
    // replaces that in turn with new data, which has 0.
    Fair()->GetOrCreateModuleData<OtherDiaryModuleData>("diary");
    EXPECT_EQ(DiaryData()->pages, 0);

    // A template of the definition belongs to no season, so there is nowhere to keep data: the
    // call gives null and logs one error.
    EXPECT_FALSE(Fair()->Definition()->GetModuleTemplates<DiaryModule>().at(0)->GetOrCreateSaveData<DiaryModuleData>());
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("Parent season is null")));
}

TEST_F(Seasons, StartUpDropsOldSeasonsAndMakesForcedOnesAnewWhileTheyAreUpcoming) {
    settings =
        R"(, "ClearOldSeasons": true, "ClearMaxAge": "7.00:00:00", "ForceRemoveSeasonWithIDs": [{"ID": "fair"}])";
    Play(7);
    Write(3);
    // The save still says Upcoming from the 7th, so the season is removed with its 3 pages and
    // made anew, although by the clock it has begun.
    Play(11);
    EXPECT_EQ(DiaryData()->pages, 0);
    Write(5);
    // Now the save says InProgress, so the forced removal passes it by.
    Play(12);
    EXPECT_EQ(DiaryData()->pages, 5);
    // The end has to be reached in play, as clearing goes by the saved state. Six days later the
    // season is kept, eight days later it is over the limit of seven.
    WaitUntil(20);
    Play(26);
    EXPECT_EQ(List(), "[fair fair Ended]");
    Play(28);
    EXPECT_EQ(List(), "");
}

TEST_F(Seasons, ADisabledSeasonRestsAndOneWhoseDefinitionWasAwayGoesOn) {
    const std::string disabled = R"({"seasons": {"fair": {"enabled": false})";
    const std::string extra = R"("extra": {"presets": [
        {"$type": "UniqueSeasonPreset", "id": "x", "Start": "2030-01-11", "Duration": "5.00:00:00"}]})";
    Play(11, R"({"seasons": {)" + extra + "}}");
    EXPECT_EQ(List(), "[fair fair InProgress][x extra InProgress]");
    manager->GetSeasons().at(1)->GetOrCreateModuleData<DiaryModuleData>("diary")->pages = 7;
    game->RunFrames(2);

    // On the 25th both seasons are past their ends, yet fair stays InProgress, as a disabled
    // season isn't initialised. The other has lost its definition and becomes Invalid without
    // telling anyone.
    Play(25, disabled + "}}");
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("'extra' not found")));
    EXPECT_EQ(story + List(), "[fair fair InProgress][x extra Invalid]");

    // With the definition back, Validate lifts the Invalid state and the clock puts the season
    // InProgress; its 7 pages have stayed in the save.
    Play(12, disabled + ", " + extra + "}}");
    EXPECT_EQ(story + List(), "[fair fair InProgress][x extra InProgress]");
    EXPECT_EQ(manager->GetSeasons().at(1)->GetOrCreateModuleData<DiaryModuleData>("diary")->pages, 7);
    DateTime reminder;
    EXPECT_TRUE(New<EndOfSeasonNotificationScheduler>()->GetNextNotificationTime(reminder));
    // x ends on the 16th, and its reminder comes two days earlier; fair would end on the 20th.
    EXPECT_EQ(reminder.ToUniversalTime(), January(14)) << "The disabled season's reminder is not the one.";
}

TEST_F(Seasons, RemoteDataChangesModulesInPlaceAndAddsOthersBehindThem) {
    modules = Diary + "," + Encore;
    // The new module opens three days before the 10th, so on the 7th the season is Announced from
    // the start. The diary's entry gives only a priority, and its name and place are kept.
    Play(7, R"({"season_modules": {"new": {}}, "seasons": {"fair": {"modules": {
        "new": {"$type": "TimedSeasonModule", "ID": "new", "Start": {"TimeSpan": "-3.00:00:00"}},
        "diary": {"Priority": 4}}}}})");
    EXPECT_EQ(story, "d:Announced +d ");
    EXPECT_TRUE(IsActive("new"));
    EXPECT_THAT(Fair()->Definition()->ModulesTemplatesDictionary().Keys(), ElementsAre("diary", "encore", "new"));
    EXPECT_TRUE(Fair()->HasModule<DiaryModule>([](DiaryModule& diary) { return diary.priority == 4; }));
}

TEST_F(Seasons, AChangedRotationReachesOnlyTheSeasonThatHasNotBegun) {
    const auto rotation = [](const std::string& definition) {
        return R"({"seasons": {"fair": {"presets": []}, "b": {}}, "season_generators": {"calendar": {"records": [
            {"$type": "IndexedSeasonGeneratorRecord",
             "resolver": {"$type": "SequenceDefinitionResolver", "definitions": [")" +
               definition + R"("]},
             "presets": [{"$type": "PeriodicSeasonPreset", "id": "day", "Start": "2030-01-01"}]},
            {"$type": "UniqueSeasonGeneratorRecord", "definition": ")" +
               definition + R"(", "presets": [
                {"$type": "UniqueSeasonPreset", "id": "once", "Start": "2030-01-03", "Duration": "1:00:00"}]}]}}})";
    };
    // The second session names another definition half a day later. day:0 is running and keeps
    // fair; day:1 is Upcoming and takes b; once is Upcoming too, but its kind of record leaves the
    // definition as it was.
    Play(1, rotation("fair"));
    Play(1.5, rotation("b"));
    EXPECT_EQ(List(), "[day:0 fair InProgress][day:1 b Upcoming][once fair Upcoming]");
    EXPECT_THAT(*ReadEntry("seasons"), HasSubstr(R"({"$type":"IdxSeasonID","id":"day","idx":1})"));
}

TEST_F(Seasons, ABrokenRemoteSeasonCostsOneLineAndNoOtherSeason) {
    // In turn: a priority that isn't a number, a period of no length, an end past the last date
    // that DateTime holds, and an anchor that TimeAnchor doesn't have.
    const std::string broken[] = {
        R"("fair": {"enabled": false, "modules": {"diary": {"Priority": "high"}}})",
        R"("bad": {"presets": [{"$type": "PeriodicSeasonPreset", "id": "bad", "Duration": "0:00:00"}]})",
        R"("bad": {"presets": [{"$type": "UniqueSeasonPreset", "id": "bad", "Start": "9999-12-31", "Duration": "9"}]})",
        R"("bad": {"presets": [{"$type": "PeriodicSeasonPreset", "id": "bad", "Duration": "100.00:00:00"}],
                   "modules": {"sale": {"$type": "TimedSeasonModule", "ID": "sale", "End": {"Anchor": 7}}}})"};
    for (const std::string& season : broken) {
        Play(11, R"({"seasons": {)" + season + "}}");
        EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("is broken"))) << season;
        // The first case also disables fair, yet its diary is active: a broken entry is dropped as
        // a whole.
        EXPECT_TRUE(IsActive("diary"));
        Ref<TimedSeasonModule> sale;
        EXPECT_FALSE(manager->TryGetModule(nullptr, nullptr, sale));
    }
    Play(
        11,
        R"({"season_generators": {"calendar": {"records": [{"$type": "UniqueSeasonGeneratorRecord", "definition": "fair",
        "presets": [{"$type": "PeriodicSeasonPreset", "id": "none", "Duration": "0:00:00"},
                    {"$type": "UniqueSeasonPreset", "id": "good", "Start": "2030-01-11", "Duration": "1:00:00"}]}]}}})");
    EXPECT_THAT(game->TakeErrors(), testing::Contains(HasSubstr("'none' is broken")));
    EXPECT_THAT(List(), HasSubstr("[good fair InProgress]"));
}

// The sale runs from the 11th to the 12th. Each step crosses one change, of season, sale, sale and
// season in turn, and so costs one logged failure, while the state behind it still moves on.
TEST_F(Seasons, ASeasonAndItsSaleEndThoughAListenerOfTheirStartsHasFailed) {
    modules = R"({"$type": "TimedSeasonModule", "ID": "test/sale", "Start": {"TimeSpan": "1.00:00:00"},
                  "End": {"TimeSpan": "2.00:00:00"}})";
    Play(9);
    Ref<TimedSeasonModule> sale;
    ASSERT_TRUE(Fair()->TryGetModule(sale));
    const auto fail = [](auto&&...) { throw InvalidOperationException("A faulty view."); };
    Fair()->StateChanged().AddListener(fail);
    sale->StateChanged().AddListener(fail);
    for (const double day : {10.5, 11.5, 12.5, 20.5}) {
        WaitUntil(day);
        EXPECT_EQ(sale->IsActive(), day == 11.5);
        EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("A faulty view")));
    }
    EXPECT_EQ(Fair()->CurrentState(), SeasonState::Ended);
}

struct SeasonViews : Seasons {
    // The controller's components act on children of these names.
    void Show(const std::string& controller) {
        view = game->Build(R"({"components": [{"$type": "ParentViewBehaviour"}, )" + controller + R"(],
            "children": [
            {"name": "Available", "components": [{"$type": "ToggleStagel"}]},
            {"name": "Sale", "components": [{"$type": "ToggleStagel"}]},
            {"name": "State", "components": [{"$type": "MultiStateStagelBehaviour", "CurrentState": "None",
                                              "StatePresets": {"None": [], "InProgress": [], "Ended": []}}]},
            {"name": "Timer", "components": [{"$type": "SimpleTimerView"}]},
            {"name": "Title", "rect": {}, "components": [{"$type": "Text"}, {"$type": "TextBinder"}]}]})");
    }
    template <class T> Ref<T> Part(const std::string& name) const {
        return view->GetTransform().Find(name)->GetObject().GetComponent<T>();
    }
    bool IsOn(const std::string& name) const { return Part<AToggleableBehaviour>(name)->State(); }
    std::string Shown() const {
        return Format("{0} {1} {2} '{3}'", IsOn("Available") ? "on" : "off",
                      Part<AMultiStateBehaviour>("State")->CurrentState(), Part<SimpleTimerView>("Timer")->TimerID(),
                      Part<TextBlock>("Title")->Content());
    }

    Ref<SceneObject> view;
};

struct SaleSeasonComponent : AUniqueSeasonModuleComponent<TimedSeasonModule> {};
REGISTER_TYPE(SaleSeasonComponent);

// fair lasts from the 10th to the 20th, next from the 12th to the 21st. While both run, fair is
// shown; at its end the controller turns to next, and when that ends too it stays on display with
// the toggle off. Only fair has a sale.
TEST_F(SeasonViews, AResolverFollowsFromSeasonToSeasonAndKeepsTheLast) {
    modules = Sale + R"(, {"$type": "TitleSeasonModule", "Title": "seasons/frost_fair"})";
    Play(9, R"({"seasons": {"next": {
        "presets": [{"$type": "UniqueSeasonPreset", "id": "next", "Start": "2030-01-12", "Duration": "9.00:00:00"}],
        "modules": {"TitleModule": {"$type": "TitleSeasonModule", "title": {"Term": "seasons/harvest_moon"}}}}}})");
    Show(R"({"$type": "ResolverSeasonController", "AvailabilityToggle": "#Available", "Components": [
        {"$type": "StateSeasonComponent", "State": "#State"}, null, {"$type": "TimerSeasonComponent", "Timer": "#Timer"},
        {"$type": "TitleSeasonComponent", "TitleText": "#Title"},
        {"$type": "SaleSeasonComponent", "ID": "test/sale", "ModuleToggle": "#Sale"}]})");
    const std::tuple<double, std::string, bool> steps[] = {{9, "off None  ''", false},
                                                           {12, "on InProgress SeasonEvent_fair 'Frost Fair'", true},
                                                           {20, "on InProgress SeasonEvent_next 'Harvest Moon'", false},
                                                           {21, "off Ended SeasonEvent_next 'Harvest Moon'", false}};
    for (const auto& [day, shown, isSaleOn] : steps) {
        WaitUntil(day);
        EXPECT_EQ(Shown(), shown);
        EXPECT_EQ(IsOn("Sale"), isSaleOn) << day;
    }
}

TEST_F(SeasonViews, AModuleComponentFollowsItsModuleUntilItLosesItsSeason) {
    modules = Sale;
    Play(11);
    Show(R"({"$type": "SeasonController", "Components": [
        {"$type": "SaleSeasonComponent", "ID": "test/sale", "ModuleToggle": "#Sale"},
        {"$type": "ToggleUniqueModuleComponent", "ID": "test/encore", "ModuleToggle": "#Available"}]})");
    // Switched on first, so that finding it off shows the component at work: the season has no
    // encore.
    Part<AToggleableBehaviour>("Available")->State(true);
    view->GetComponent<SeasonController>()->SetSeason(Fair());
    EXPECT_FALSE(IsOn("Available"));

    Ref<TimedSeasonModule> sale;
    ASSERT_TRUE(manager->TryGetActiveModule(sale));
    // Switched off by hand, so only the module's signal can bring it back on.
    Part<AToggleableBehaviour>("Sale")->State(false);
    sale->DispatchStateChanged();
    EXPECT_TRUE(IsOn("Sale"));
    // Without its season the component no longer listens, so the end of the sale on the 20th
    // leaves the toggle on.
    view->GetComponent<SeasonController>()->SetSeason(nullptr);
    WaitUntil(20);
    EXPECT_TRUE(IsOn("Sale"));
}

TEST_F(SeasonViews, FiltersChooseByTheModulesOfASeason) {
    Play(11);
    const std::string hasDiary = R"({"$type": "UniqueModuleSeasonFilter", "ModuleID": "test/diary"})";
    const std::string hasSale = R"({"$type": "UniqueModuleSeasonFilter", "ModuleID": "test/sale"})";
    // The season has a diary and no sale. A compound passes if all its filters do, so an empty one
    // passes, and IsFalse turns that round.
    const std::pair<std::string, bool> cases[] = {
        {hasDiary, true},
        {hasSale, false},
        {R"({"$type": "UniqueModuleSeasonFilter", "ModuleID": "test/sale", "ActivationRule": "NotContains"})", true},
        {R"({"$type": "CompoundSeasonFilter", "Filters": [)" + hasDiary + "," + hasSale + "]}", false},
        {R"({"$type": "CompoundSeasonFilter"})", true},
        {R"({"$type": "CompoundSeasonFilter", "ActivationRule": "IsFalse"})", false}};
    for (const auto& [filter, passes] : cases) {
        Show(R"({"$type": "ResolverSeasonController", "AvailabilityToggle": "#Available", "SeasonFilter": )" + filter +
             "}");
        EXPECT_EQ(IsOn("Available"), passes) << filter;
    }
}

TEST_F(SeasonViews, ATimedModuleIsDisplayedWhileItsSeasonIsInProgressAlsoInAGameThatStaysOpen) {
    const auto show = [&] {
        Show(R"({"$type": "DisplayIfTimedModuleActive", "ModuleID": "test/sale", "IsActiveToggle": "#Sale"})");
        view->GetComponent<DisplayIfTimedModuleActive>()->OnShowView(nullptr);
    };
    // Both windows close on the 12th. The first opens on the 8th, before the season, but the
    // toggle waits for the 10th; the second opens within the season, on the 11th.
    const std::pair<std::string, std::vector<std::pair<double, bool>>> windows[] = {
        {"-2.00:00:00", {{9, false}, {10, true}, {12, false}}}, {"1.00:00:00", {{10, false}, {11, true}, {12, false}}}};
    for (const auto& [start, steps] : windows) {
        modules = R"({"$type": "TimedSeasonModule", "ID": "test/sale", "End": {"TimeSpan": "2.00:00:00"},
                      "Start": {"TimeSpan": ")" +
                  start + "\"}}";
        Play(steps.front().first);
        show();
        for (const auto& [day, isOn] : steps) {
            WaitUntil(day);
            EXPECT_EQ(IsOn("Sale"), isOn) << start << " " << day;
        }
        Play(11);
        show();
        EXPECT_TRUE(IsOn("Sale"));
    }
}

// Boots the real game in place of the fixture's. The 2nd of January 1970 falls in one season; 24
// days on is Monday the 26th, and the other theme has taken over without a restart. The date in
// 2099 is a Wednesday, within a season that began on a Monday.
TEST(SeasonCalendar, HasASeasonOnAnyDateAndTurnsToTheOtherThemeByItself) {
    const auto running = [] {
        Ref<TitleSeasonModule> title;
        AGame::Service<SeasonalityManager>()->TryGetActiveModule(title);
        return title;
    };
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Clock::StopAt(DateTime::UnixEpoch.AddDays(1));
    game.Start();
    game.FinishLoading();
    EXPECT_EQ(running()->Title().ToString(), "Harvest Moon");
    Clock::Advance(TimeSpan::FromDays(24));
    game.RunFrames(12);
    EXPECT_EQ(running()->Title().ToString(), "Frost Fair");

    Clock::StopAt(DateTime(2099, 6, 17));
    game.Reboot();
    EXPECT_EQ(running()->ParentSeason()->StartDate().DayOfWeek(), DayOfWeek::Monday);
    EXPECT_EQ(running()->ParentSeason()->Duration(), TimeSpan::FromDays(28));
}

} // namespace
} // namespace Qorv
