// Every red dot of the real game leads to something that can be done, and goes when it is done. A new dot joins by
// itself: it fails the test if the player below never gets it, or doesn't know how to answer it.

#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/heroequip/merging/MergePattern.h"
#include "framework/liveops/news/view/NewsInstancePreviewButtonController.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/inventory/ItemTagsInventoryModule.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"
#include "testing/Gestures.h"
#include "testing/MetaGame.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// The slash at the end matters, since AllDots cuts off exactly this prefix: "badges/daily" becomes
// "daily".
const std::string Badges = "badges/";

// Asks for the dot's own state. A dot that is lit only because it adds up others doesn't count as
// calling.
bool IsCalling(const std::string& dot) {
    return Assets::Load<GlobalNotificationHolder>(Badges + dot)->OwnNotificationEnabled();
}

std::vector<std::string> AllDots() {
    std::vector<std::string> dots = Assets::List(Badges);
    for (std::string& dot : dots)
        dot.erase(0, Badges.size());
    return dots;
}

std::vector<std::string> CallingDots() {
    std::vector<std::string> dots = AllDots();
    std::erase_if(dots, std::not_fn(IsCalling));
    return dots;
}

// A veteran who knows an answer to each dot. The steps leave no window open and end on the battle
// tab where they have switched tabs, so that the next step finds its buttons.
class DiligentPlayer : public BootedGame {
public:
    DiligentPlayer() {
        DebugCommands::Parse("veteran")();
        // The command can reboot the game, so nothing may be tapped until that and the loading are
        // over.
        RunUntil([] { return !GameRebootUtility::IsRebooting(); });
        FinishLoading();
        RunSeconds(1);
    }

    // An answer can bring something new, such as a reward that pays for a pack.
    void AnswerAllDots() {
        // The limit keeps dots that light each other from running forever. Whatever is still
        // calling after the last round is left for the test to report.
        constexpr int MostRounds = 8;
        for (int round = 0; round < MostRounds && !CallingDots().empty(); ++round)
            AnswerDots();
    }

    void VisitAllScreens() {
        for (const char* tab : {"ShopTab", "ArmouryTab", "UpgradesTab", "DungeonsTab", "BattleTab"})
            TapAndWait(tab, 1);
    }

private:
    void AnswerDots() {
        collection_.Tend();
        MergeByHand();
        TapNewItems();
        BuyUpgrades();
        EnterDungeons();
        ReadNews();
        LookInto("Menu/Quests");
        LookInto("PassStrip");
        ClaimPrizesOfRanks();
        LookThroughShop();
    }

    // It gives up after a while, so that a dot that stays on doesn't hold the test.
    void WhileCalled(const std::string& dot, const std::function<void()>& answer) {
        constexpr int MostSteps = 60;
        // The dot is asked again before each answer, so one that is off costs no step, and one
        // that stays on gets 60 answers at most.
        for (int step = 0; step < MostSteps && IsCalling(dot); ++step)
            answer();
    }

    // Merging all leaves the precious pieces alone, and takes no materials.
    void MergeByHand() {
        const auto merging = TestGear::Merging();
        // This walks over a copy, because merging changes the list of the gear.
        for (const auto& piece : std::vector(TestGear::Gear()->GetAllItems())) {
            Ref<IMergePattern> pattern;
            ItemList offer;
            RewardList refunds;
            // An earlier merge may have used up this piece as material, so it must still be owned.
            // The order of the conditions matters too: the pattern is filled in by the second and
            // used by the third.
            if (TestGear::Gear()->HasItem(piece) && merging->TryGetMergePattern(piece, pattern) &&
                pattern->TrySelectMergeItems(piece, AGame::Service<IInventoryManager>()->GetAllItems(), offer))
                merging->TryMergeItems(piece, offer, refunds);
        }
        RunFrames(2);
    }

    // Without the window that each tap opens.
    void TapNewItems() {
        for (const auto& tags : Scene::FindAllComponents<ItemTagsInventoryModule>())
            tags->RemoveAllTags(DirtyFlag::OnEndOfFrame);
    }

    void BuyUpgrades() {
        TapAndWait("UpgradesTab", 1);
        // An upgrade can be bought again and again, so its button is tapped until the coins no
        // longer cover the next price.
        for (const auto& [dot, button] : {std::pair{"upgrades/unit-2", "Unit2/Unlock"},
                                          {"upgrades/unit-3", "Unit3/Unlock"},
                                          {"upgrades/production", "Food/Buy"},
                                          {"upgrades/base", "Base/Buy"}})
            WhileCalled(dot, [&] { TapAndWait(button, 0.1); });
        TapAndWait("BattleTab", 1);
    }

    void EnterDungeons() {
        for (const std::string dungeon : {"bone-cave", "sunken-forge", "rune-tower"})
            WhileCalled("dungeons/" + dungeon, [&] {
                const auto entry = Assets::Load<ABaseOfferDefinitionProvider<>>("offers/dungeons/" + dungeon);
                // The offer is fetched anew for each purchase, since buying one entry may change
                // which offer is current.
                collection_.TryBuy(entry->GetCurrentBaseOffer());
            });
    }

    void ReadNews() {
        CloseWindows(); // An offer may greet the player on the menu.
        TapAndWait("Menu/News", 1);
        for (const auto& card : WaitFor("NewsWindow")->GetComponentsInChildren<NewsInstancePreviewButtonController>()) {
            Engine::Tap(*this, *card);
            RunSeconds(1);
            // The back key closes only what the card has opened. The news window has to stay for
            // the next card.
            PressBackKey(*this);
            RunSeconds(1);
        }
        CloseWindows();
    }

    void LookInto(const char* window) {
        TapAndWait(window, 1);
        CloseWindows();
    }

    void ClaimPrizesOfRanks() {
        TapAndWait("Menu/Ranks", 1);
        for (const char* board : {"WeeklyBoards/Coins", "WeeklyBoards/Enemies", "WeeklyBoards/Quests"}) {
            TapAndWait(board, 1);
            // A board without a prize from last week has no such button, and then there is no
            // reward to close either.
            if (!Find("LastWeek/Claim")) continue;
            TapAndWait("LastWeek/Claim", 1);
            PressBackKey(*this);
            RunSeconds(1);
        }
        CloseWindows();
    }

    void LookThroughShop() {
        TapAndWait("ShopTab", 1);
        // The first pack is already on the screen, so 5 packs need 4 taps at most. It ends sooner
        // if there is no way further back.
        for (std::size_t pack = 1; pack < Assets::List("offers/packs/").size() && Find("Packs/Previous"); ++pack)
            TapAndWait("Packs/Previous");
        TapAndWait("BattleTab", 1);
    }

    void CloseWindows() {
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
        RunSeconds(0.5);
    }

    // This is built after the booted game but before the constructor's body, so the veteran
    // command hasn't run yet at that point.
    MetaGame collection_{*this, MetaGame::Videos::Watched};
};

// The test answers all dots, looks at every tab, restarts, and then moves on to the next season
// and answers them again. After each of these answers nothing may be calling.
TEST(RedDots, EachGoesWhenItIsAnsweredAndStaysAwayAtTheNextStart) {
    // The listeners below keep a reference to this set, so it is declared before the game and
    // outlives it.
    std::set<std::string> silent;
    DiligentPlayer game;
    for (const std::string& dot : AllDots()) {
        // Each dot counts as silent until it is first seen calling. It is never put back, so a dot
        // that is answered later still counts as having called.
        silent.insert(dot);
        const auto holder = Assets::Load<GlobalNotificationHolder>(Badges + dot);
        holder->StateUpdatedSignal().AddListener([&silent, dot] {
            if (IsCalling(dot)) silent.erase(dot);
        });
        // A dot that is already on would send no update by itself, so the listener is run once by
        // hand.
        holder->StateUpdatedSignal().Dispatch();
    }
    // This unit is locked again and two boards get a prize, so that their dots have a reason to
    // call.
    CurrentCampaign().IsUnit2Unlocked(false);
    for (const char* command : {"rank-prize:weekly-enemies=8", "rank-prize:weekly-quests=8"})
        DebugCommands::Parse(command)();

    game.AnswerAllDots();
    // A set is sorted, so the names must stand in alphabetical order here. A new dot that never
    // calls shows up as an extra name.
    EXPECT_THAT(silent, testing::ElementsAre("armoury", "armoury/artefacts", "armoury/hero", "armoury/skills",
                                             "dungeons", "pass", "quests", "ranks", "shop", "upgrades"))
        << "Only those that add up others never call for themselves.";

    EXPECT_THAT(CallingDots(), testing::IsEmpty());
    // Merely looking around must not light a dot again.
    game.VisitAllScreens();
    EXPECT_THAT(CallingDots(), testing::IsEmpty());
    // The answers have to survive a restart, so a dot whose answer wasn't saved would come back
    // here.
    game.Reboot();
    game.RunSeconds(1);
    EXPECT_THAT(CallingDots(), testing::IsEmpty());

    // The next season also brings a new week and a new day.
    Clock::Advance(TimeSpan::FromDays(28));
    game.RunSeconds(2);
    // Other dots may light up as well after so long, so only these are required. The round of
    // answers below has to put out the others too.
    EXPECT_THAT(CallingDots(), testing::IsSupersetOf({"daily", "pass/new-season", "quests/weekly", "ranks/new-week"}));
    game.AnswerAllDots();
    EXPECT_THAT(CallingDots(), testing::IsEmpty());
}

} // namespace
} // namespace Entities
