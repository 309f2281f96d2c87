/*
 * Plays the quests through a booted game: the tests tap through its menus, move the clock or
 * trigger events, and compare what is on the screen with the state of the quest categories.
 * Adventurer boots a game with a given number of battles behind it, and the helpers look up
 * categories, quests and dots by name. Claims, swaps and midnight replace quests, so a test looks
 * a quest up again by its index, or holds a reference where it needs the old one. The last test
 * needs no game and checks a layout component in a bare world.
 */
#include "engine/base/Clock.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/liveops/quests/QuestDataSO.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelWorld.h"
#include "game/progression/quests/KvoQuestsManager.h"
#include "game/progression/quests/PermanentQuestCategoryDefinition.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "game/progression/quests/view/QuestCategoryDisplays.h"
#include "game/progression/quests/view/QuestDisplayControllers.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::IsEmpty;
using testing::SizeIs;

// It is the asset that the running game uses too, so a change made through it shows in the menus.
AQuestCategoryDefinition& Category(const std::string& name) {
    return *Assets::Load<AQuestCategoryDefinition>("quests/categories/" + name);
}

Ref<ACountingQuestInstance> QuestOf(const std::string& category, int index = 0) {
    return Category(category).GetCurrentQuests().at(index).As<ACountingQuestInstance>();
}

// This is the number that the manager last wrote to the holder, so a recount that never came shows
// up as a wrong number.
int DotCount(const std::string& name) {
    return Assets::Load<GlobalNotificationHolder>("badges/quests/" + name)->OwnNotificationsCount();
}

class Adventurer : public BootedGame {
public:
    explicit Adventurer(int battlesPlayed) {
        CurrentCampaign().GamesPlayedCount(battlesPlayed);
        // Gives the game time to react to the new count before a test looks at the menus.
        RunSeconds(0.6);
    }

    // The window has to be open. Rows follow the order of the category's current quests, so row 4
    // shows the quest at index 4.
    Ref<ABaseQuestDisplayController> Row(int index) {
        return WaitFor("DailyPage/List")->GetComponentsInChildren<ABaseQuestDisplayController>().at(index);
    }
    std::string StateOfRow(int index) { return Row(index)->GetComponent<AMultiStateBehaviour>()->CurrentState(); }
};

// Follows one player from the first quest to the second, and then boots again to see that the
// progress was kept.
TEST(GameQuests, TheMenusQuestLeadsToTheUpgradesPaysAndMakesWayForTheNext) {
    {
        Adventurer game(0);
        // With no battles played and the upgrades locked, the menu has no quest to show.
        EXPECT_FALSE(game.Find("QuestStrip"));
        UnlockUpgrades();
        EXPECT_EQ(game.TextOf("QuestStrip/Title"), "Buy 1 food or gate upgrade");
        game.TapAndWait("QuestStrip");
        SetCoins(66);
        game.TapAndWait("Food/Buy");
        game.TapAndWait("BattleTab");

        const int gems = Gems();
        // The first tap on the strip led to the upgrades. The quest is complete now, so the same
        // tap claims it, pays 5 gems and puts the next quest in its place.
        game.TapAndWait("QuestStrip");
        EXPECT_EQ(Gems(), gems + 5);
        EXPECT_EQ(game.TextOf("QuestStrip/Title"), "Defeat 15 enemies");
        EXPECT_FALSE(game.Find("QuestStrip/Claim"));

        game.TapAndWait("Play");
        const auto world = game.ComponentOf<LevelWorld>("MainScreen");
        // Targets are not all units, as the cast below shows, so it waits for a third before it
        // looks for one to kill.
        ASSERT_TRUE(game.RunUntil([&] { return world->AttackTargets().size() > 2; }));
        // The loop runs over a copy, because a target that dies can leave the world's own list.
        for (const Ref<IAttackTarget>& target : std::vector(world->AttackTargets()))
            if (target.As<AUnitController>()) target->DealDamage(target->HitPoints());
        game.RunSeconds(1);
        Defeat(*world, Teams::Player);
        game.RunSeconds(7);
        game.TapAndWait("NoThanks");
        EXPECT_EQ(game.TextOf("QuestBar"), "1/15");
    }
    // The block above has ended the first game, so the 1 of 15 can come only from the save.
    Adventurer game(2);
    EXPECT_THAT(Category("menu").GetCurrentQuests(), SizeIs(1));
    EXPECT_EQ(game.TextOf("QuestBar"), "1/15");
}

// Claims all that the menu offers in three successive ages and checks how far the chain gets in
// each.
TEST(GameQuests, TheChainWaitsForLockedFeaturesAndEnds) {
    Adventurer game(1);
    const auto claimAll = [&] {
        // Coming back to the battle tab lets the category draw again, which it needs after a new
        // age has unlocked more.
        game.TapAndWait("UpgradesTab");
        game.TapAndWait("BattleTab");
        // A claim brings the next quest at once, so this ends when the chain is through or its
        // next quest has to wait.
        while (!Category("menu").GetCurrentQuests().empty()) {
            QuestOf("menu")->SetQuestComplete();
            // Completion has to come first, since a claim returns without effect while the quest
            // is not claimable, and the loop would then never end.
            QuestOf("menu")->ClaimQuestRewards();
        }
        EXPECT_FALSE(game.Find("QuestStrip"));
        return Category("menu").GetArchivedQuests().size();
    };
    // The archive keeps what was claimed before, so the sizes are running totals: 4 quests in the
    // first age, 5 more make 9, and another 11 make 20.
    EXPECT_EQ(claimAll(), 4u);
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    EXPECT_EQ(claimAll(), 9u);
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    EXPECT_EQ(claimAll(), 20u);
}

TEST(GameQuests, AnEvolutionMakesOnlyTheMenusUnfinishedQuestAnew) {
    Adventurer game(3);
    // The reference keeps the quest at hand after the category has dropped it, for the comparison
    // at the end.
    const QuestRef onMenu = QuestOf("menu");
    const QuestList daily = Category("daily").GetCurrentQuests();
    SetCoins(1'000'000);
    game.TapAndWait("UpgradesTab");
    game.TapAndWait("Banner/Pulse/Open");
    game.TapAndWait("Evolve/Go");
    EXPECT_THAT(Category("menu").GetCurrentQuests(), IsEmpty());
    // Compares the instances themselves, so daily quests drawn anew from the same definitions
    // would fail here.
    EXPECT_EQ(Category("daily").GetCurrentQuests(), daily);

    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    game.TapAndWait("BattleTab");
    // The category was empty after the evolution, so this is a new draw that has come to the same
    // definition.
    EXPECT_EQ(QuestOf("menu")->Definition(), onMenu->Definition());
}

// Goes through a daily claim, the swaps of both pages and the change of day, all in one open
// window.
TEST(GameQuests, TheWindowClaimsSwapsOnceADayAndFollowsMidnight) {
    Adventurer game(2);
    EXPECT_EQ(DotCount("daily"), 0);
    CurrentCampaign().GamesPlayedCount(3);
    QuestOf("daily", 1)->SetQuestComplete();
    // The third battle opens the daily quests, and all five are new. The one at index 1 is
    // claimable as well but counts once, so the dot says 5 and not 6.
    EXPECT_EQ(DotCount("daily"), 5);
    game.TapAndWait("QuestsPlace/Quests");
    // Seeing the quests in the window ends their being new, which leaves only the claimable one.
    EXPECT_EQ(std::pair(DotCount("daily"), DotCount("weekly")), std::pair(1, 0));

    game.TapAndWait("QuestRow/Claim");
    // A claimed daily quest keeps its place until the day is over, so index 1 still finds it.
    EXPECT_TRUE(QuestOf("daily", 1)->IsClaimed());
    EXPECT_EQ(game.StateOfRow(1), "Completed");
    EXPECT_EQ(DotCount("daily"), 0);

    // The second round shows that the swap comes back the next day.
    for (int day = 0; day < 2; ++day) {
        const QuestRef last = QuestOf("daily", 4);
        game.TapAndWait("DailyPage/Swap");
        EXPECT_NE(QuestOf("daily", 4)->Definition(), last->Definition());
        // The row has to follow the swap, or a claim on it would go to the quest that left.
        EXPECT_EQ(game.Row(4)->QuestInstance(), QuestOf("daily", 4));
        EXPECT_FALSE(game.Find("DailyPage/Swap"));
        Clock::Advance(TimeSpan::FromDays(1));
        game.RunSeconds(0.5);
        // Nothing was left unclaimed, so midnight replaces all five. Neither the claimed quest nor
        // the unfinished ones stay or go to the archive.
        EXPECT_THAT(Category("daily").GetCurrentQuests(), SizeIs(5));
        EXPECT_THAT(Category("daily").GetArchivedQuests(), IsEmpty());
        EXPECT_EQ(game.StateOfRow(1), "Normal");
    }

    game.TapAndWait("WeeklyTab");
    // The weekly page also gives one swap a day, and shows a timer in the meantime.
    for (int day = 0; day < 2; ++day) {
        game.TapAndWait("WeeklyPage/Swap");
        EXPECT_TRUE(game.Find("WeeklyPage/SwapTimer"));
        Clock::Advance(TimeSpan::FromDays(1));
        game.RunSeconds(0.5);
        EXPECT_FALSE(game.Find("WeeklyPage/SwapTimer"));
    }

    game.TapAndWait("DailyTab");
    game.TapAndWait("DailyPage/Go");
    EXPECT_FALSE(game.Find("QuestsWindow"));
}

// Tells the two speeds of saving apart by looking for the dirty flag one frame after a change.
TEST(GameQuests, AChangeIsSavedWithinASecondButWhatIsFinishedOrClaimedAtOnce) {
    Adventurer game(3);
    const auto isSaved = [&] {
        // An urgent save is due at the end of the frame, so one frame is enough for it and too
        // short for the delayed one.
        game.RunFrames(1);
        return !AGame::Service<QuestManager>()->QuestDataSO()->IsDirty();
    };
    const Ref<ACountingQuestInstance> quest = QuestOf("daily", 1);
    // Lets the changes from booting be saved first, so that the flag speaks only of what follows.
    game.RunSeconds(1.1);

    // This changes the quest without finishing it, so it may wait: it is unsaved after one frame
    // and saved after 1.1 seconds.
    quest->IsNew(false);
    EXPECT_FALSE(isSaved());
    game.RunSeconds(1.1);
    EXPECT_TRUE(isSaved());
    quest->SetQuestComplete();
    EXPECT_TRUE(isSaved());
    quest->ClaimQuestRewards();
    EXPECT_TRUE(isSaved());
}

TEST(GameQuests, AnArrowPointsToTheNewQuestsBelowYesterdaysFinishedOnes) {
    Adventurer game(3);
    game.TapAndWait("QuestsPlace/Quests");
    EXPECT_FALSE(game.Find("DailyPage/More"));
    for (int index = 0; index < 5; ++index)
        QuestOf("daily", index)->SetQuestComplete();
    Clock::Advance(TimeSpan::FromDays(1));
    game.RunSeconds(0.5);
    // Finished quests that were not claimed outlive midnight, so yesterday's 5 and today's 5 make
    // 10.
    EXPECT_THAT(Category("daily").GetCurrentQuests(), SizeIs(10));
    EXPECT_TRUE(game.Find("DailyPage/More"));
    // Zero is the lower end of the list, where no quest is left below for the arrow to point to.
    game.ComponentOf<ScrollView>("DailyPage/List")->NormalizedPosition({0, 0});
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.Find("DailyPage/More"));
}

// A claim follows its press after a short delay, and the test disturbs the row within that time.
TEST(GameQuests, ARowClaimsTheQuestThatWasPressedAndForgetsAPressThatWasCutShort) {
    Adventurer game(3);
    game.TapAndWait("QuestsPlace/Quests");
    const auto pressed = QuestOf("daily", 0), other = QuestOf("weekly", 0);
    pressed->SetQuestComplete();
    other->SetQuestComplete();
    game.RunFrames(2);

    // Tap does not wait, so the change of tab hides the row before the claim has gone through. The
    // press must then be dropped, not carried out later.
    game.Tap("QuestRow/Claim");
    game.TapAndWait("WeeklyTab");
    game.TapAndWait("DailyTab");
    EXPECT_TRUE(pressed->IsClaimable());

    game.Tap("QuestRow/Claim");
    // The row gets another quest while the press is still under way, and the claim must go to the
    // one that was pressed.
    game.Row(0)->Initialize(other);
    game.RunSeconds(0.5);
    EXPECT_TRUE(pressed->IsClaimed() && other->IsClaimable());

    Category("daily").RemoveQuest(pressed, nullptr);
    game.RunFrames(2);
    // With one quest removed, four fill the first four rows, and the fifth has none left to show.
    EXPECT_EQ(game.StateOfRow(4), "Expired");
}

TEST(GameQuests, APermanentCategoryDrawsOnlyOnceAndAPlainRowTellsItsProgress) {
    BootedGame game;
    // The strategy draws both quests at once, and a quest leaves the category when it is done
    // with.
    Assets::Define("test/for-good", R"({"$type": "PermanentQuestCategoryDefinition", "UniqueID": "for-good",
        "Quests": ["quests/daily/enemies", "quests/daily/battles"], "RemoveQuestOnComplete": true,
        "GenerateStrategy": {"$type": "AllQuestGenerateStrategy"}})");
    const auto category = Assets::Load<PermanentQuestCategoryDefinition>("test/for-good");
    category->InitializeWhenUnlocked(KvoQuestsManager::Find()->QuestDataSO());
    // One object is the category's display, its only row and the claim button together: "#" points
    // to the object itself, and "#Percent" to its child of that name.
    const auto list = game.Build(R"({"rect": {}, "components": [
        {"$type": "BaseQuestCategoryDisplay", "CategoryDefinition": "test/for-good", "QuestDisplays": ["#"]},
        {"$type": "BaseQuestDisplayController", "ProgressPercentageText": "#Percent", "StateBehaviour": "#",
         "ParamsManager": "#Count", "ClaimCompletedQuestButton": "#"}, {"$type": "Button"},
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "Claimed",
         "StatePresets": {"InProgress": [], "Claimable": [], "Claimed": []}}],
        "children": [{"name": "Percent", "components": [{"$type": "Text"}]},
                     {"name": "Count", "components": [{"$type": "TextBinder"}]}]})");
    list->GetComponent<BaseQuestCategoryDisplay>()->Initialize();
    const auto state = list->GetComponent<AMultiStateBehaviour>();

    for (int kills = 0; kills < 46; ++kills)
        AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{});
    EXPECT_EQ(game.TextOf("Percent"), "46%");
    EXPECT_EQ(state->CurrentState(), "InProgress");
    // The loop needs a copy, as each claim takes a quest out of the category. The single row then
    // moves on to the next one.
    for (const QuestRef& quest : QuestList(category->GetCurrentQuests())) {
        quest.As<IBaseQuestInstance>()->SetQuestComplete();
        game.RunFrames(2);
        EXPECT_EQ(state->CurrentState(), "Claimable");
        EXPECT_TRUE(category->IsAnyQuestClaimable());
        list->GetComponent<Button>()->OnClick().Invoke();
    }
    game.RunFrames(2);
    EXPECT_EQ(game.ComponentOf<TextBinder>("Count")->StringReference().Variables().Fill("{PROGRESS}"), "2 / 5");

    // Starting again on the same save must draw nothing, since both quests have been given out
    // already.
    category->Destroy();
    category->InitializeWhenUnlocked(KvoQuestsManager::Find()->QuestDataSO());
    EXPECT_THAT(category->GetCurrentQuests(), IsEmpty());
}

TEST(GameQuests, DestinationsAreVisitedInOrderAndAnAllowedWindowEndsAPendingNotification) {
    // The boot stops early so that the quest service and the shop's button can be replaced before
    // the game builds them.
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Assets::Define("services/quests", R"({"components": [{"$type": "KvoQuestsManager",
        "QuestsDataVariable": "quests/save", "NotificationsAllowedWindows": ["windows/timeline"]}]})");
    Assets::Define("test/far", R"({"$base": "quests/daily/enemies", "NavigationDestinations": [
        {"$type": "ScreenNavigationDestination", "ScreenDefinition": "screens/main", "CloseActiveWindows": true},
        {"$type": "WindowNavigationDestination", "WindowDefinition": "windows/timeline"}]})");
    // The plus of a counter listens to the windows too, and would come and go in the count.
    Assets::Define("ui/shop/plus-button",
                   R"({"children": [{"name": "Plus", "components": [{"$type": "OpenShopWindowByCurrencyButton"}]}]})");
    game.Start();
    game.FinishLoading();
    const auto windows = AGame::Service<WindowManager>();
    const auto definition = Assets::Load<ANavigatableQuestDefinition>("test/far");
    const auto quest = definition->CreateInstance().As<ACountingQuestInstance>();
    // A pending notification is one listener on this signal, so the count tells whether it is
    // still waiting.
    const int listeners = windows->WindowEventSignal().ListenerCount();

    quest->SetNotificationPending();
    windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/quests"));
    game.RunSeconds(0.5);
    // The quests window is not among the allowed ones, so the notification goes on waiting.
    EXPECT_EQ(windows->WindowEventSignal().ListenerCount(), listeners + 1);

    const Ref<SceneObject> screen = game.Find("MainScreen");
    windows->StartRoutine(definition->Navigate());
    game.RunSeconds(0.5);
    // The reference to the screen would be empty if the main screen had been built anew. The first
    // destination closed the quests window, and the second opened the timeline after it.
    EXPECT_TRUE(screen && game.Find("TimelineWindow") && !game.Find("QuestsWindow"));
    EXPECT_EQ(windows->WindowEventSignal().ListenerCount(), listeners);
}

TEST(TwoChildrenSizeChanger, FitsTheParentToTheChildThatStays) {
    TestWorld world;
    const auto parent = world
                            .Build(R"({"rect": {"size": [10, 50]}, "components": [
        {"$type": "TwoChildrenSizeChanger", "Parent": "#", "Child1": "#A", "Child2": "#B", "Padding": [4, 2]}],
        "children": [{"name": "A", "rect": {"size": [100, 9]}}, {"name": "B", "rect": {"size": [200, 9]}}]})")
                            ->GetComponent<RectTransform>();
    // The child that shrinks is left out, and the other's width plus the padding of 4 counts: 200
    // + 4 = 204, then 100 + 4 = 104. In the second round A is still at half scale, yet its full
    // 100 counts.
    for (const auto& [shrinking, width] : {std::pair("A", 204.f), std::pair("B", 104.f)}) {
        parent->Find(shrinking)->LocalScale(Vector3(0.5f, 1, 1));
        world.RunFrames(2);
        EXPECT_EQ(parent->Size(), Vector2(width, 52));
    }
}

} // namespace
} // namespace Entities
