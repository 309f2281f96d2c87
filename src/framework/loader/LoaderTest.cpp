/*
 * Tests the loader by booting small scenes whose assets are written as JSON in each case. A
 * HandLoadable notes its start in one shared list and leaves its report action and its end in a
 * shared map, through which the case then drives the load. What has started after each End thus
 * shows who waited for whom. The cases after the fixture's cover runtime defines and the splash
 * scene's loader.
 */
#include "engine/app/Application.h"
#include "engine/app/Player.h"
#include "engine/assets/SceneLoader.h"
#include "engine/device/CrashReport.h"
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/core/services/AService.h"
#include "framework/loader/BaseLoaderController.h"
#include "framework/loader/LoadItemKinds.h"
#include "framework/loader/LoaderUtils.h"
#include "framework/loader/defines/RuntimeDefineCondition.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// What a case needs to drive a load under way: the action that reports progress and the source
// that ends its task.
struct RunningLoad {
    Action<float> report;
    TaskSource<> end;
};

std::vector<std::string> started;
// By object name. A second load of the same name replaces the entry, while the list of starts
// keeps both.
std::map<std::string, RunningLoad> running;

// Loads until the test says otherwise.
class HandLoadable : public Component, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<HandLoadable>& type) { type.Base<Component>(); }

    Task<> Load(Action<float> progress) override {
        started.push_back(Name());
        running[Name()] = {progress, {}};
        // The task is taken from the source in the map, since that is the one End sets.
        return running[Name()].end.GetTask();
    }
};
REGISTER_TYPE(HandLoadable);

class Well : public AService<Well> {};
REGISTER_TYPE(Well);

// Fails as soon as it loads and says that it needs Well. The failure case uses the first, the
// asset checks the second.
class Mill : public ALoadableServiceManager<Mill> {
    Task<> LoadRoutine(Action<float>) override { throw IOException("No wind."); }
    void PopulateDependencies(TypeSet& dependencies) const override { dependencies.Add<Well>(); }
};
REGISTER_TYPE(Mill);

class Loader : public testing::Test {
protected:
    void SetUp() override { started.clear(); }
    // The fixture's game still exists at this point, so the held actions and tasks go before it
    // does.
    void TearDown() override { running.clear(); }

    // Defines two assets: an object with one component of the given type, and an item under the
    // plain name that points to it. The keys are raw JSON for the item, and the comma is written
    // only if there are some.
    static void Item(const std::string& name, const std::string& keys = {}, const std::string& type = "HandLoadable") {
        Assets::Define("test/objects/" + name,
                       R"({"name": ")" + name + R"(", "components": [{"$type": ")" + type + R"("}]})");
        Assets::Define(name, R"({"$type": "TembrelLoadItemDefinition", "Tembrel": "test/objects/)" + name + '"' +
                                 (keys.empty() ? "" : ", ") + keys + "}");
    }

    // The keys can't be empty, as the comma before them is already written.
    static void Group(const std::string& name, const std::string& keys) {
        Assets::Define(name, R"({"$type": "LoadGroupDefinition", )" + keys + "}");
    }

    // Defines the boot scene as well, so a case that wants its own has to define it after this
    // call.
    static void Groups(const std::string& list) {
        Assets::Define("test/setup", R"({"$type": "LoadSetupDefinition", "Groups": )" + list + "}");
        Assets::Define("test/boot", R"({"objects": [{"components": [{"$type": "DefaultGame"}]},
            {"components": [{"$type": "BaseLoaderController", "Setup": "test/setup"}]}]})");
    }

    void Boot() {
        // The scene brings its own game, so the one from the fixture has to go first.
        DestroyNow(Ref(&AGame::Instance()->GetObject()));
        SceneLoader::Load("test/boot");
        // Looked up before the frames run, because a loader that finishes is destroyed.
        loader = Scene::FindComponent<BaseLoaderController>();
        game.RunFrames();
    }

    // Throws if no load of that name has started, so a case can't end one too early.
    static void End(const std::string& name) { running.at(name).end.TrySetResult(); }

    // Checks the setup without booting it. Taking the errors also removes them, so they don't
    // count again later.
    std::vector<std::string> Mistakes() {
        Assets::Load<LoadSetupDefinition>("test/setup")->Check(Location("setup"));
        return game.TakeErrors();
    }

    TestGame game;
    Ref<BaseLoaderController> loader;
};

TEST_F(Loader, ItemsStartTogetherUnlessTheyOrTheirGroupsWait) {
    Item("a", R"("Dependencies": ["b"])");
    for (const char* name : {"b", "c", "d", "e"})
        Item(name);
    Group("first", R"("LoadItems": ["a", "b", "c"])");
    Group("second", R"("LoadItems": ["d"], "Dependencies": ["first"])");
    Group("off", R"("LoadItems": ["e"], "Disabled": true)");
    // The dependent group comes first in the list, to show that the waits decide and not the
    // order.
    Groups(R"(["second", "off", "first"])");
    Boot();
    // Of the first group only a has to wait, for b. The item d waits for the whole group, and e is
    // in a group that is switched off.
    EXPECT_THAT(started, ElementsAre("b", "c"));
    End("b");
    End("a");
    EXPECT_THAT(started, ElementsAre("b", "c", "a"));
    End("c");
    // The end of c completed the first group and started d, which is now the one load still open.
    EXPECT_FALSE(AGame::IsLoaded());
    End("d");
    EXPECT_TRUE(AGame::IsLoaded());

    game.RunFrames();
    // Once the game is loaded, the controller and its service are gone after the next frames.
    EXPECT_FALSE(loader);
    EXPECT_FALSE(AGame::IsServiceRegistered<IGameLoader>());
    EXPECT_EQ(Scene::Find("Managers")->Roots().size(), 5);
    EXPECT_EQ(CrashReport::GetKey("LoadingProgress"), "100");
}

TEST_F(Loader, TheSwitchLoadsOneByOneInSortedOrder) {
    LoaderUtils::DisableParallelLoad(true);
    Item("a", R"("Dependencies": ["b"])");
    // The two items wait for each other, yet the sort must still give an order: b, then a. The
    // item c comes last although its group is listed first.
    Item("b", R"("Dependencies": ["a"])");
    Item("c");
    Group("first", R"("LoadItems": ["a", "b"])");
    Group("second", R"("LoadItems": ["c"], "Dependencies": ["first"])");
    Groups(R"(["second", "first"])");
    Boot();
    for (const char* name : {"b", "a", "c"}) {
        // The exchange empties the list, so each round sees just what has started since the last
        // End: one item.
        EXPECT_THAT(std::exchange(started, {}), ElementsAre(name));
        End(name);
    }
    EXPECT_TRUE(AGame::IsLoaded());
}

TEST_F(Loader, ProgressFollowsTheWeightsAndNeverGoesBack) {
    Item("light");
    Item("heavy", R"("LoadWeight": 3)");
    Group("all", R"("LoadItems": ["light", "heavy"])");
    Groups(R"(["all"])");
    Boot();
    End("light");
    running["heavy"].report(0.5f);
    running["heavy"].report(0.2f);
    // The light item counts 1 and the heavy one 3, so this is (1 + 3 * 0.5) / 4 = 0.625. The later
    // report of 0.2 is below 0.5 and changes nothing.
    EXPECT_FLOAT_EQ(loader->GetLoadingProgress(), 0.625f);
    EXPECT_EQ(Assets::Load<ALoadItemDefinition>("heavy")->GetLoadingDetail(),
              "<color=#ffff00ff>L</color> 50% - <color=#ffff00ff>heavy</color>");

    running["heavy"].report(1);
    // Each report is full, but heavy hasn't ended, so progress stops at 0.99. Only the end brings
    // 1.
    EXPECT_FLOAT_EQ(loader->GetLoadingProgress(), 0.99f);
    End("heavy");
    EXPECT_EQ(loader->GetLoadingProgress(), 1);
}

TEST_F(Loader, ATemplatesProgressIsTheMeanOfTheLoadablesThatHaveReported) {
    Item("tree");
    // The provider names one child twice and has an empty entry; the child must load once. The
    // other child has a loadable too, but isn't named and must not start.
    Assets::Define("test/objects/tree", R"({"name": "root", "components": [{"$type": "HandLoadable"},
        {"$type": "TembrelChildLoadableProvider", "LoadableObjects": ["#listed", "#listed", null]}], "children": [
        {"name": "listed", "components": [{"$type": "HandLoadable"}]},
        {"name": "unlisted", "components": [{"$type": "HandLoadable"}]}]})");
    Group("all", R"("LoadItems": ["tree"])");
    Groups(R"(["all"])");
    Boot();
    EXPECT_THAT(started, ElementsAre("root", "listed"));
    running["root"].report(0.3f);
    // Only the root has reported, so its 0.3 is the whole mean. With 0.6 from the child it becomes
    // (0.3 + 0.6) / 2 = 0.45.
    EXPECT_FLOAT_EQ(loader->GetLoadingProgress(), 0.3f);
    running["listed"].report(0.6f);
    EXPECT_FLOAT_EQ(loader->GetLoadingProgress(), 0.45f);
}

TEST_F(Loader, FakeProgressGoesOnFromEachReportAndKeepsItsDeadline) {
    Item("slow", R"("FakeLoadingTime": true)");
    Group("all", R"("LoadItems": ["slow"])");
    Groups(R"(["all"])");
    Boot();
    for (const float report : {0.6f, 0.8f}) {
        game.RunSeconds(0.4);
        running["slow"].report(report);
        game.RunFrames();
        // Allows from the report itself up to 0.02 above it: progress goes on from there and
        // doesn't jump.
        EXPECT_NEAR(loader->GetLoadingProgress(), report + 0.01f, 0.01f);
    }
    game.RunSeconds(1.2);
    // After 0.4 + 0.4 + 1.2 = 2 seconds of running time the fake progress has come to 0.9, though
    // the last report was 0.8 and the load is still open.
    EXPECT_FLOAT_EQ(loader->GetLoadingProgress(), 0.9f);
}

TEST_F(Loader, TheDisplayRoundsToEvenAndListsTheItemsOnRequest) {
    Item("late", R"("LoadWeight": 7, "Dependencies": ["early"])");
    Item("early");
    Group("all", R"("LoadItems": ["late", "early"])");
    Groups(R"(["all"])");
    // Replaces the scene that Groups has just defined. One object carries the controller, the
    // slider, the percentage and the display, while the report sits on a child that can be
    // switched off.
    Assets::Define("test/boot", R"({"objects": [{"components": [{"$type": "DefaultGame"}]},
        {"name": "L", "rect": {}, "components": [{"$type": "BaseLoaderController", "Setup": "test/setup"}, {"$type": "Slider"},
            {"$type": "Text"}, {"$type": "LoaderDisplay", "LoaderController": "#L", "ProgressSlider": "#L",
             "LoadPercentageText": "#L", "LoadReportToggle": "#Switch", "LoadReportRoot": "#Report",
             "LoadReportTextArea": "#Report"}],
         "children": [{"name": "Switch", "rect": {}, "components": [{"$type": "Toggle"}]},
                      {"name": "Report", "rect": {}, "components": [{"$type": "Text"}]}]}]})");
    Boot();
    End("early");
    game.RunFrames();
    // The toggle starts off, so the report object is inactive and its text isn't found.
    ASSERT_EQ(Scene::FindAllComponents<Text>().size(), 1);
    // The early item counts 1 of 8, which is 12.5 percent, and the half is rounded to the even 12.
    EXPECT_EQ(loader->GetComponent<Text>()->Content(), "12%");

    Scene::FindComponent<Toggle>()->IsOn(true);
    game.RunFrames();
    // The report lists early first, though the group lists late first, because the display takes
    // the sorted items.
    EXPECT_THAT(Scene::FindAllComponents<Text>().back()->Content(),
                testing::MatchesRegex(".*100%.*early.*00%.*late.*"));
}

TEST_F(Loader, WaitsThatCouldNeverEndAreNamedAndLeftOut) {
    Item("early", R"("Dependencies": ["late", "absent"])");
    Item("late");
    Item("absent");
    Group("first", R"("LoadItems": ["early"], "Dependencies": ["off"])");
    Group("second", R"("LoadItems": ["late"], "Dependencies": ["first"])");
    Group("off", R"("LoadItems": ["absent"], "Disabled": true)");
    Groups(R"(["first", "second", "off"])");
    // The reports follow the passes of the order: groups first, then items. The circle closes
    // because early asks for late, late's group waits for the first group, and that group can't
    // end before its own item early.
    const auto named =
        ElementsAre(HasSubstr("'first' depends on 'off'"), HasSubstr("'early' -> 'late' -> 'first' -> 'early'"),
                    HasSubstr("'early' depends on 'absent'"));
    EXPECT_THAT(Mistakes(), named);

    // With the impossible waits left out, early starts at once and late after the first group.
    // Booting builds the order again, so the same three messages are expected.
    Boot();
    End("early");
    End("late");
    EXPECT_TRUE(AGame::IsLoaded());
    EXPECT_THAT(game.TakeErrors(), named);
}

TEST_F(Loader, TheAssetCheckNamesWhatAServiceNeedsAndDoesNotWaitFor) {
    Item("well", "", "Well");
    Item("hasty", "", "Mill");
    Item("patient", R"("Dependencies": ["well"])", "Mill");
    Item("later", "", "Mill");
    Group("first", R"("LoadItems": ["well", "hasty", "patient"])");
    Group("second", R"("LoadItems": ["later"], "Dependencies": ["first"])");
    Groups(R"(["first", "second"])");
    // One mistake for three mills: patient waits for the well itself, and later waits through its
    // group, which depends on the well's. Only hasty might start before it.
    EXPECT_EQ(Assets::Check(), 1);
    EXPECT_THAT(game.TakeErrors(), ElementsAre("test/setup: 'hasty' needs Well, but doesn't wait for 'well'."));
}

TEST_F(Loader, TheAssetCheckNamesADoubledItemAndANeedThatNobodyMeets) {
    Item("mill", "", "Mill");
    Group("all", R"("LoadItems": ["mill", "mill"])");
    Groups(R"(["all"])");
    // The doubled item is reported while the order is built, so it comes first. Its need is
    // reported once, because the order keeps the item once.
    EXPECT_THAT(Mistakes(), ElementsAre(HasSubstr("'mill' is listed twice"), HasSubstr("no item provides it")));
}

TEST_F(Loader, ALoadFromBeforeARebootDoesNotCountForTheNext) {
    Item("slow");
    Item("after", R"("Dependencies": ["slow"])");
    Group("all", R"("LoadItems": ["slow", "after"])");
    Groups(R"(["all"])");
    Boot();
    // A copy is kept because the load after the reboot replaces the entry under the same name.
    const TaskSource<> overtaken = running.at("slow").end;
    game.Finish(GameRebootUtility::RebootAsync());
    game.RunFrames();

    overtaken.TrySetResult();
    // The item has started once for each boot. The end of the old load must not release the one
    // that waits in the new boot.
    EXPECT_THAT(started, ElementsAre("slow", "slow"));
    End("slow");
    End("after");
    EXPECT_THAT(started, ElementsAre("slow", "slow", "after"));
    EXPECT_TRUE(AGame::IsLoaded());
}

TEST_F(Loader, AFailedItemIsNamedAndEndsAHeadlessRun) {
    Item("mill", "", "Mill");
    Item("after", R"("Dependencies": ["mill"])");
    Group("all", R"("LoadItems": ["after", "mill"])");
    Groups(R"(["all"])");
    DestroyNow(Ref(&AGame::Instance()->GetObject()));
    // Noted to show that the run stops after one frame, although the options allow 100.
    const int firstFrame = Time::FrameCount();

    Player player(Options::Parse(std::vector<std::string>{"--headless", "--scene", "test/boot", "--frames", "100"}));
    player.Play();
    EXPECT_TRUE(Application::HasFailed());
    EXPECT_EQ(Time::FrameCount(), firstFrame + 1);
    // The mill isn't a HandLoadable and leaves no note here; the item that waits for it must never
    // start.
    EXPECT_THAT(started, ElementsAre());
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Load item 'mill' failed: No wind.")));
}

TEST(RuntimeDefines, AnyConditionThatFailsDisables) {
    // A must be defined, B must not be, and the blank name is passed over. So A with B disables,
    // and so does a small a, because case counts.
    const std::vector<ScriptingDefineCondition> conditions{{"A", false}, {"B", true}, {" ", false}};
    const std::pair<std::vector<std::string>, bool> cases[] = {
        {{"A"}, false}, {{"A", "C"}, false}, {{"A", "B"}, true}, {{"a"}, true}, {{}, true}};
    for (const auto& [defines, isDisabled] : cases)
        EXPECT_EQ(RuntimeDefineUtils::ResolveState(conditions, defines), isDisabled);
}

TEST(RuntimeDefines, AConditionAsksTheBuildsSymbolsAndPassesOverEmptyEntries) {
    TestGame game;
    Assets::Define("global/defines", R"({"$type": "GlobalRuntimeDefines", "CurrentDefines": ["A"]})");
    LoadGlobalData(game);
    // With Op 0 each named symbol has to be defined, with Op 1 one is enough. Empty entries don't
    // count, so a list of nothing else fails under Op 1.
    const std::pair<std::string, bool> cases[] = {{R"("Op": 0, "Defs": ["A", ""])", true},
                                                  {R"("Op": 0, "Defs": ["A", "a"])", false},
                                                  {R"("Op": 1, "Defs": ["B", "A"])", true},
                                                  {R"("Op": 1, "Defs": [""])", false}};
    for (const auto& [keys, holds] : cases) {
        const std::string json = R"({"$type": "RuntimeDefineCondition", )" + keys + "}";
        EXPECT_EQ(JsonSerializer().Deserialize<Ref<ICondition>>(json)->Evaluate(), holds) << keys;
    }
}

TEST(AwakeAsyncSceneLoader, LetsItsOwnSceneBeSeenAndThenReplacesIt) {
    TestWorld world;
    Assets::Define("test/next", R"({"objects": []})");
    const auto splash =
        world.Build(R"({"components": [{"$type": "AwakeAsyncSceneLoader", "SceneToLoad": "test/next"}]})");
    world.RunFrames();
    // The splash must outlast the first run of frames, so that it can be seen before the next
    // scene takes its place.
    EXPECT_TRUE(splash);
    world.RunFrames(3);
    EXPECT_FALSE(splash);
    EXPECT_TRUE(Scene::Find("next"));
}

} // namespace
} // namespace Qorv
