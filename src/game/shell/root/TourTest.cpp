// A tour of the real game as a player of the second timeline. Each screen and each window that the assets define opens,
// takes a tap on its main button, and lets the player back to the menu, without an error in the log. On the way, all
// that it shows has to fit. A new one joins by itself; only if it needs a context, or waits for a moment of its own,
// does it need a road in the table below.

#include "engine/app/DebugCommands.h"
#include "engine/canvas/Image.h"
#include "engine/device/Screen.h"
#include "engine/localization/Localization.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/ads/banner/BannerUtil.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/view/AQuestDisplayController.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/backend/BackendRecords.h"
#include "framework/online/core/ZelErrorWindow.h"
#include "framework/startup/updates/ClientUpdateContext.h"
#include "framework/view/bubbles/InfoBubbleButtons.h"
#include "framework/view/bubbles/InfoBubbleManager.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/components/CloseWindowButton.h"
#include "framework/view/windows/components/OpenWindowButton.h"
#include "game/battle/world/LevelWorld.h"
#include "game/common/navigation/Tabs.h"
#include "game/heroequip/merging/ItemMergeResultContext.h"
#include "game/progression/codes/PromotionCodeDefinition.h"
#include "game/shop/claiming/ClaimMetaData.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "game/shop/rewards/ChestReward.h"
#include "game/shop/upsell/UpsellingDataConfig.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"
#include "testing/Misfits.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::HasSubstr;

// A booted game that has been turned into the veteran's, with the moves that the tests share:
// opening windows, walking along buttons, pressing the main button and finding the way back.
class Tour : public BootedGame {
public:
    Tour() {
        Do("veteran");
        // The veteran command reboots the game. Finishing the loading before that reboot is over
        // would wait for the wrong session.
        RunUntil([] { return !GameRebootUtility::IsRebooting(); });
        FinishLoading();
        // Whoever has no name is asked for one in front of the ranks. None is wider than this.
        Finish(AGame::Service<AuthenticationManager>()->ChangePlayerName(std::string(30, 'W')));
        RunSeconds(1);
    }

    void Do(const std::string& command) { DebugCommands::Parse(command)(); }
    void Open(const std::string& window, const Any& context = {}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(window), context);
    }
    // The second after each tap gives a window or screen time to appear, since the next path is
    // looked up in what is there by then.
    void Walk(std::initializer_list<const char*> taps) {
        for (const char* path : taps)
            TapAndWait(path, 1);
    }
    void EndTheBattle(int loser) {
        // Outside a battle nothing happens, so ReturnsToTheMenu can call this at each step without
        // asking first.
        if (!LevelWorld::IsGameInProgress().Value()) return;
        for (const Ref<LevelWorld>& world : Scene::FindAllComponents<LevelWorld>())
            Defeat(*world, loser);
    }

    // Null means that no window is open, which ReturnsToTheMenu takes as one half of being back in
    // the menu.
    static Ref<BaseWindowController> TopWindow() {
        const Ref<WindowDetail> top = AGame::Service<WindowManager>()->GetTopWindow();
        return top ? top->GetWindowController() : nullptr;
    }
    // False if something lies over the button.
    bool PressMainButtonOf(const SceneObject& view) {
        const Ref<Selectable> main = MainButtonOf(view);
        // A view without a button to press can't have one covered, so it counts as reached.
        if (!main) return true;
        // The press goes to a point on the screen and not to the button itself, so anything lying
        // over it takes the touch. The state has to be read before the release, because the button
        // is in the pressed state only while the finger is down.
        Press(*this, ScreenPointOf(main->GetObject()));
        const bool isReached = main->State() == SelectionState::Pressed;
        Release(*this);
        RunSeconds(1.5);
        return isReached;
    }
    // By the back key, and by the main button where that doesn't lead on.
    bool ReturnsToTheMenu() {
        // The limit turns a window that can't be left into a failed test, where an open loop would
        // hang.
        constexpr int MostSteps = 40;
        for (int step = 0; step < MostSteps; ++step) {
            // An earlier tap may have set off a new load, and nothing can be pressed until that is
            // over.
            if (!AGame::IsLoaded()) FinishLoading();
            const Ref<BaseWindowController> top = TopWindow();
            if (!top && Find("Menu/Play")) return true;
            EndTheBattle(Teams::Player);
            PressBackKey(*this);
            RunSeconds(1);
            // After a battle, NoThanks is the way on. Otherwise the main button is pressed only if
            // the same window is still on top, which means that the back key didn't close it.
            if (Find("NoThanks"))
                TapAndWait("NoThanks");
            else if (top && top == TopWindow())
                PressMainButtonOf(top->GetObject());
        }
        return false;
    }

private:
    // The gold one, or else the largest blue one, or else the largest of all.
    static Ref<Selectable> MainButtonOf(const SceneObject& view) {
        // Tuples are compared from left to right, so colour decides before size. A gold button of
        // 100 by 50 gives (true, false, 5000) and beats a blue one of 300 by 100 with (false,
        // true, 30000).
        const auto rank = [](const Selectable& button) {
            const Ref<Image> face = button.GetComponent<Image>();
            const bool isGold = face && face->GetSprite() == Assets::Load<Sprite>("ui/button-primary");
            const bool isBlue = face && face->GetSprite() == Assets::Load<Sprite>("ui/button-secondary");
            const Vector2 size = RectTransform::Of(button.GetTransform())->Size();
            return std::tuple(isGold, isBlue, size.x * size.y);
        };
        std::vector<Ref<Selectable>> buttons = view.GetComponentsInChildren<Selectable>();
        // This drops what a player couldn't tap or what would just close the view: disabled
        // buttons, those whose graphic lets touches through, and the one named Close. A button
        // without a graphic stays in.
        std::erase_if(buttons, [](const Ref<Selectable>& button) {
            const Ref<Graphic> face = button->GetComponent<Graphic>();
            return !button->IsInteractable() || (face && !face->RaycastTarget()) || button->Name() == "Close";
        });
        // If no button is left, max_element returns the end, which becomes null. Among equals the
        // first one wins.
        const auto main = std::ranges::max_element(buttons, {}, [&](const auto& button) { return rank(*button); });
        return main == buttons.end() ? nullptr : *main;
    }
};

// The window for special codes needs an action as its context, and this one stands in with a claim
// that succeeds at once.
class Surprise : public ASpecialPromoCodeAction {
public:
    bool TryClaimReward() override { return true; }
};

// Three equal pieces give the merge something to work on, whatever the veteran already owns.
void MergeAll(Tour& tour) {
    for (int piece = 0; piece < 3; ++piece)
        TestGear::GiveGear("star-lance");
    tour.Walk({"ArmouryTab", "HeroBanner", "EquipmentWindow/Merge", "MergeAll"});
}

// The key is the window's ID, and a window that isn't listed is opened directly from "windows/"
// and its ID. A road starts in the menu and must end with its window on top, because the tests
// take whatever is on top a second later. The functions are plain pointers and get all they need
// from the Tour.
const std::map<std::string, void (*)(Tour&)> Roads = {
    {"abilities", [](Tour& tour) { tour.Do("ability-level-up"); }},
    {"account-notice", [](Tour& tour) { tour.Open("windows/account-notice", PlayerNotification()); }},
    {"after-level",
     [](Tour& tour) {
         tour.Walk({"Menu/Play"});
         // The enemy loses, so the window shows a victory. It comes by itself some time after the
         // battle, which is why the road waits for it and doesn't open it.
         tour.EndTheBattle(Teams::Enemy);
         tour.WaitFor("AfterLevelWindow");
     }},
    {"artefact",
     [](Tour& tour) {
         tour.Walk({"ArmouryTab", "ListedArtefact"});
     }},
    {"backend-error",
     [](Tour& tour) { tour.Open("windows/backend-error", New<ZelErrorWindowContext>(New<ZelError>("No sheep"))); }},
    {"change-name",
     [](Tour& tour) {
         tour.Walk({"TopPanel/Settings", "AccountRow/Account", "Player/Rename"});
     }},
    {"claim", [](Tour& tour) { tour.Do("chest:chests/kinds/royal"); }},
    {"claim-overlay",
     [](Tour&) {
         AGame::Service<GlobalRewardClaimer>()->TryClaim(
             New<ChestRewardInstance>(Assets::Load<ChestDefinition>("chests/kinds/royal")),
             New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowSimpleClaimSummary));
     }},
    {"client-update", [](Tour& tour) { tour.Open("windows/client-update", ClientUpdateContext()); }},
    {"confirmation", [](Tour& tour) { tour.Do("ask:dialogs/quit"); }},
    {"dialog", [](Tour& tour) { tour.Do("ask:dialogs/choice"); }},
    {"dismantle",
     [](Tour& tour) {
         tour.Walk({"ArmouryTab", "HeroBanner", "WeaponSlot", "GearWindow/Dismantle"});
     }},
    {"dungeon",
     [](Tour& tour) {
         tour.Walk({"DungeonsTab", "Dungeon"});
     }},
    {"dungeon-pause",
     [](Tour& tour) {
         tour.Walk({"DungeonsTab", "Dungeon", "Enter", "Hud/Pause"});
     }},
    {"error", [](Tour& tour) { tour.Do("error:No sheep"); }},
    {"fake-feature",
     [](Tour& tour) {
         tour.Walk({"DungeonsTab"});
         // The context belongs to a button on the dungeons screen, so that tab has to be open
         // before the button can be found.
         tour.Open("windows/fake-feature", tour.ComponentOf<OpenWindowButton>("Dungeons/More")->Context());
     }},
    {"gear",
     [](Tour& tour) {
         tour.Walk({"ArmouryTab", "HeroBanner", "WeaponSlot"});
     }},
    {"item",
     [](Tour& tour) {
         tour.Open("windows/item", New<InventoryWindowContext<>>(TestGear::GiveGear("star-lance"), false));
     }},
    {"merge-all", MergeAll},
    {"merge-all-complete", MergeAll}, // It follows by itself.
    {"merge-complete",
     [](Tour& tour) {
         const auto merged = New<ItemMergeResultContext>(TestGear::GiveGear("star-lance"), ItemList(),
                                                         TestGear::GiveGear("star-lance", "fine"));
         tour.Open("windows/merge-complete", merged);
         tour.RunSeconds(2); // The show comes first.
     }},
    {"news-item",
     [](Tour& tour) {
         tour.Walk({"Menu/News", "NewsWindow/Card"});
     }},
    {"offer-wall", [](Tour& tour) { tour.Do("offer-wall"); }},
    {"pass-skip",
     [](Tour& tour) {
         tour.Walk({"PassStrip", "PassWindow/Skip"});
     }},
    {"pass-unlock",
     [](Tour& tour) {
         tour.Walk({"PassStrip", "PassWindow/Unlock"});
     }},
    {"pause",
     [](Tour& tour) {
         tour.Walk({"Menu/Play", "Hud/Pause"});
     }},
    {"skill",
     [](Tour& tour) {
         tour.Walk({"ArmouryTab", "SkillsTab", "Slot1"});
     }},
    {"special-code", [](Tour& tour) { tour.Open("windows/special-code", New<Surprise>()); }},
    {"upsell",
     [](Tour& tour) {
         // The first offer serves as context, so the config must list at least one.
         tour.Open("windows/upsell", Assets::Load<UpsellingDataConfig>("upsell/config")->CooldownOffers.front());
     }},
};

// What is logged on a road for good reason.
const std::multimap<std::string, std::string> ExpectedErrors = {
    // The prize that waits is invented, so the board has no past week for it.
    {"ranks", "Couldn't find version history for Leaderboard weekly-coins"},
    // The phone's platform has no player here.
    {"sign-up", "LinkResponse: successful: False"},
    {"sign-up", "Link failure reason: Nobody is signed in."},
    {"sign-up", "Access token is invalid/expired"},
};

// The errors must be listed above in the order in which they are logged: a multimap keeps equal
// keys in the order of insertion, and the caller compares element by element. An ID without an
// entry gives an empty list, so its road may log nothing.
std::vector<testing::Matcher<std::string>> ErrorsOf(const std::string& id) {
    std::vector<testing::Matcher<std::string>> errors;
    const auto [first, last] = ExpectedErrors.equal_range(id);
    for (auto error = first; error != last; ++error)
        errors.push_back(HasSubstr(error->second));
    return errors;
}

TEST(Tour, EachWindowOpensTakesATapAndLeadsBackToTheMenu) {
    Tour tour;
    std::set<std::string> unseen;
    // Every defined window starts as unseen, and the listener below strikes it off when it opens,
    // by whatever road.
    for (const Ref<WindowDefinition>& definition : WindowDefinitionsProvider::Instance()->Definitions())
        unseen.insert(definition->ID());
    AGame::Service<WindowManager>()->WindowEventSignal().AddListener(
        [&](WindowEventType type, const Ref<WindowDetail>& window) {
            if (type == WindowEventType::Open) unseen.erase(window->GetWindowDefinition()->ID());
        });

    // The loop runs over a copy, since the listener erases from the set while windows open. A
    // window that already appeared on another's road still gets its own turn.
    for (const std::string& id : std::set(unseen)) {
        const auto road = Roads.find(id);
        road == Roads.end() ? tour.Open("windows/" + id) : road->second(tour);
        tour.RunSeconds(1);
        const Ref<BaseWindowController> window = Tour::TopWindow();
        EXPECT_TRUE(window && tour.PressMainButtonOf(window->GetObject())) << id;
        // An ASSERT, because the next road starts from the menu and would fail for no reason of
        // its own.
        ASSERT_TRUE(tour.ReturnsToTheMenu()) << id;
        // Taking the errors in each round empties the list, so an error is charged to the window
        // that caused it.
        EXPECT_THAT(tour.TakeErrors(), testing::ElementsAreArray(ErrorsOf(id))) << id;
    }
    // A road that led to some other window would pass the checks above, but leaves its own ID in
    // the set.
    EXPECT_THAT(unseen, testing::IsEmpty());
}

TEST(Tour, EachScreenOpensTakesATapAndLeadsBackToTheMenu) {
    Tour tour;
    const Ref<ScreenManager> screens = AGame::Service<ScreenManager>();
    for (const Ref<ScreenDefinition>& definition : ScreenDefinitionsProvider::Instance()->Definitions()) {
        const std::string& id = definition->ID();
        // The battle in a dungeon needs a dungeon to have been chosen, so it is entered by
        // tapping. The main screen is already open, and the others can be changed to directly.
        if (id == "dungeon-battle")
            tour.Walk({"DungeonsTab", "Dungeon", "Enter"});
        else if (id != "main")
            tour.Finish(screens->ChangeScreenAsync(definition));
        tour.RunSeconds(1);
        EXPECT_EQ(screens->CurrentScreenID(), id);
        // The screen's own controller is the view here, so the main button is sought on that
        // screen alone.
        EXPECT_TRUE(tour.PressMainButtonOf(screens->ActiveSceneController()->GetObject())) << id;
        ASSERT_TRUE(tour.ReturnsToTheMenu()) << id;
        EXPECT_THAT(tour.TakeErrors(), testing::IsEmpty()) << id;
    }
}

const ScreenMetrics ShortScreen{.width = 720, .height = 1280};
// The insets take 88 + 48 = 136 off the height, so 1544 of the 1680 remain for the view.
const ScreenMetrics LongScreen{.width = 720, .height = 1680, .insets = {.bottom = 48, .top = 88}};

// In each language, on a short screen and a long one with a notch, with and without the banner.
std::set<std::string> MisfitsOnAllScreens(Tour& tour, const SceneObject& view) {
    // The metrics and the language are global, so they are kept here and put back at the end. The
    // caller's later taps depend on the usual layout.
    const ScreenMetrics usual = Screen::Metrics();
    const Ref<Locale> language = Localization::SelectedLocale();
    const Ref<IAds> ads = AGame::Service<IAds>();
    std::set<std::string> misfits;
    // The loops multiply: with 10 languages, a view is laid out 2 * 2 * 10 = 40 times. The set
    // keeps a misfit that shows up in several of them once.
    for (const bool hasBanner : {false, true}) {
        if (hasBanner)
            EXPECT_TRUE(ads->ShowBannerIfReady(BannerPosition::Bottom, BannerSize::Normal));
        else
            ads->HideBanner(BannerPosition::Bottom);
        for (const ScreenMetrics& screen : {ShortScreen, LongScreen}) {
            Screen::Metrics(screen);
            for (const Ref<Locale>& locale : Localization::AvailableLocales()) {
                Localization::SelectedLocale(locale);
                // A few frames let the new texts and the new size reach the layout before it is
                // measured.
                tour.RunFrames(4);
                // The height is asked for anew in each pass, as the screen and the banner change
                // between passes. It is taken off the bottom of the area that the notch leaves.
                const float banner = BannerUtil::GetReservedHeight();
                misfits.merge(MisfitsIn(view, Screen::SafeArea().Inset({.bottom = banner})));
            }
        }
    }
    Localization::SelectedLocale(language);
    Screen::Metrics(usual);
    tour.RunFrames(4);
    return misfits;
}

// With each of its tabs and one bubble of each kind.
void ExpectToFit(Tour& tour, const SceneObject& view, const std::string& name) {
    EXPECT_THAT(MisfitsOnAllScreens(tour, view), testing::IsEmpty()) << name;
    for (const Ref<TabController>& tab : view.GetComponentsInChildren<TabController>()) {
        // A tab that isn't shown can't be tapped.
        if (!tab->IsActiveAndEnabled()) continue;
        Tap(tour, *tab);
        tour.RunSeconds(0.5);
        EXPECT_THAT(MisfitsOnAllScreens(tour, view), testing::IsEmpty()) << name << ", " << tab->Name();
    }
    std::set<std::string> seen;
    for (const Ref<AInfoBubbleButton>& button : view.GetComponentsInChildren<AInfoBubbleButton>()) {
        // Rows of a list repeat buttons of the same name, so only the first of each name is tried.
        if (!seen.insert(button->Name()).second) continue;
        // The bubble is shown by a direct call, so a button that is scrolled out of sight gets its
        // turn as well.
        button->TryShowBubble();
        tour.RunSeconds(0.5);
        for (const Ref<ABaseInfoBubbleController>& bubble : Scene::FindAllComponents<ABaseInfoBubbleController>())
            if (bubble->IsVisible())
                EXPECT_THAT(MisfitsOnAllScreens(tour, bubble->GetObject()), testing::IsEmpty())
                    << name << ", the bubble of " << button->Name();
        // The bubbles are hidden before the next button, so that one left open isn't measured
        // under the wrong name.
        AGame::Service<InfoBubbleManager>()->HideAllBubbles();
        tour.RunSeconds(0.5);
    }
}

TEST(Tour, EverythingFitsInEachLanguageOnEachScreen) {
    Tour tour;
    for (const Ref<WindowDefinition>& definition : WindowDefinitionsProvider::Instance()->Definitions()) {
        const std::string& id = definition->ID();
        const auto road = Roads.find(id);
        road == Roads.end() ? tour.Open("windows/" + id) : road->second(tour);
        tour.RunSeconds(1);
        const Ref<BaseWindowController> window = Tour::TopWindow();
        // An ASSERT, since the next line takes the window's object.
        ASSERT_TRUE(window) << id;
        ExpectToFit(tour, window->GetObject(), "ui/windows/" + id);
        ASSERT_TRUE(tour.ReturnsToTheMenu()) << id;
        // The errors are dropped here because the test of the windows above already judges them.
        tour.TakeErrors();
    }
    // The order is a path: each button must be within reach on the screen that the one before has
    // opened. The last one starts a battle, so its screen is measured too.
    for (const char* button : {"ShopTab", "ArmouryTab", "SkillsTab", "UpgradesTab", "Banner/Pulse/Open", "DungeonsTab",
                               "BattleTab", "Menu/Play"}) {
        tour.TapAndWait(button, 1.5);
        ExpectToFit(tour, AGame::Service<ScreenManager>()->ActiveSceneController()->GetObject(), button);
    }
}

// The tour sees only those that are drawn.
TEST(Tour, EachQuestFitsIntoItsRow) {
    Tour tour;
    const auto expectToFit = [&](const char* path, const char* folder) {
        // One row that is already on screen is filled with each quest in turn, so quests that the
        // game hasn't drawn are measured as well.
        const auto row = tour.ComponentOf<AQuestDisplayController>(path);
        for (const Ref<AQuestDefinition>& definition : Assets::LoadAll<AQuestDefinition>(folder)) {
            row->Initialize(definition->CreateInstance());
            EXPECT_THAT(MisfitsOnAllScreens(tour, row->GetObject()), testing::IsEmpty())
                << folder << "/" << definition->Name();
        }
    };
    // The menu's row comes first, while no window is open. The daily and the weekly quests then
    // share a row in the quest window, which must be open before that row can be found.
    expectToFit("QuestRow", "quests/menu");
    tour.Open("windows/quests");
    tour.RunSeconds(1);
    expectToFit("DailyPage/QuestRow", "quests/daily");
    expectToFit("DailyPage/QuestRow", "quests/weekly");
}

} // namespace
} // namespace Entities
