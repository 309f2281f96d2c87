/*
 * Plays the armoury by taps in a booted game and compares what the screen shows with the
 * inventory, the wallet and the campaign. Each test starts from an ArmouryVisit at a chosen age,
 * which also holds the artefact and skill modules, and cards go straight into those modules where
 * a test is not about buying packs. Taps that open or close something are followed by a wait,
 * because the next look-up counts on the new screen. The expected numbers come from the game's own
 * assets, so changed prices, tiers or bonuses have to be matched here.
 */
#include "engine/widgets/Button.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ClassicGameMode.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"
#include "testing/TestEquipment.h"
#include "testing/TestSkills.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

constexpr int BronzeAge = 1, CastleAge = 2, PowderAge = 3;

// The real game at some age of the first timeline.
class ArmouryVisit : public BootedGame {
public:
    // The base class and both module members are set up before this body runs, so the age changes
    // in a game that is already running.
    explicit ArmouryVisit(int age) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        RunSeconds(0.5); // The navigation bar slides in.
    }

    void Enter() { TapAndWait("ArmouryTab", 1); }
    void EnterSkills() {
        Enter();
        TapAndWait("SkillsTab");
    }

    Ref<PassiveCardItemInstance> GiveArtefact(const std::string& id, int copies = 1) {
        return Give<PassiveCardDefinition>(*artefacts, "inventory/items/artefacts/" + id, copies, /*level=*/1);
    }
    Ref<EquippedCardItemInstance> GiveSkill(const std::string& id, int copies = 1, int level = 1) {
        return Give<EquippedCardDefinition>(*skills, "inventory/items/skills/" + id, copies, level);
    }

    std::vector<Ref<AItemMasterDisplay>> Tiles() {
        return WaitFor("Grid/Content")->GetComponentsInChildren<AItemMasterDisplay>();
    }
    void TapTile(std::string_view id) {
        // Engine::Tap is spelled out because the inherited Tap, which takes a name, would hide it
        // here. An id that no tile carries leads to no tap, just the wait, so the caller has to
        // check the outcome.
        for (const auto& tile : Tiles())
            if (IdOf(*tile) == id) Engine::Tap(*this, *tile);
        RunSeconds(0.6);
    }
    // Goes through the skill's own window, so its tile must be one that opens it. With a slot free
    // the skill goes in; with the slots full the screen is left waiting in PickSlot.
    void PressEquipOf(std::string_view id) {
        TapTile(id);
        TapAndWait("SkillWindow/Equip", 0.6);
    }
    // An empty slot is left out: with gust in the second slot alone this reads
    // skill-2=1gust:skill, and with nothing equipped it is an empty string.
    std::string Slots() const { return PrintEquipped(skills->EquipController()); }

    static std::string IdOf(const AItemMasterDisplay& tile) {
        return tile.Item()->BaseDefinition().As<BaseItemDefinition>()->UniqueID();
    }

    const Ref<PassiveCardsInventoryItemsModule> artefacts = AGame::Service<PassiveCardsInventoryItemsModule>();
    const Ref<EquippedCardsInventoryItemsModule> skills = AGame::Service<EquippedCardsInventoryItemsModule>();

private:
    // Adds the copies one by one at the definition's own rarity, then returns the last card of the
    // module's list. The tests that keep the result give a single kind of card, so the last card
    // is theirs; copies must be at least 1.
    template <class TDefinition, class TModule>
    static Ref<typename TModule::Card> Give(TModule& module, const std::string& asset, int copies, int level) {
        const auto definition = Assets::Load<TDefinition>(asset);
        for (int copy = 0; copy < copies; ++copy)
            module.AddItem(definition->GenerateItemInstance(definition->ItemRarity(), level));
        return module.GetAllItems().back();
    }
};

// Copies of one definition can share a card, so the stacks are added up: stacks of 2 and 1 make 3
// copies, though the list holds 2 cards.
int CopiesIn(const auto& module) {
    int copies = 0;
    for (const auto& card : module->GetAllItems())
        copies += card->StackCount();
    return copies;
}

// Initialises a mode for each reading, so that a bonus gained between two calls shows in the
// second. The figure is copied out before Clear.
float DamageOfAFighter() {
    const auto mode = ClassicGameMode::GetModeForTimeline(0, BronzeAge, 0);
    mode->Initialize();
    const float damage = mode->PlayerUnits().Unit1Preset->AttackDamage();
    mode->Clear();
    return damage;
}

TEST(Armoury, ItOpensWithTheBronzeAgeAndTheHerosBannerWithTheCastleAge) {
    ArmouryVisit game(0);
    game.Enter();
    // At age 0 the tap on the tab must lead nowhere.
    EXPECT_FALSE(game.Find("ArmouryScreen"));

    for (const int age : {BronzeAge, CastleAge}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        game.Enter();
        EXPECT_TRUE(game.Find("Pages/Artefacts"));
        EXPECT_FALSE(game.Find("Pages/Skills"));
        EXPECT_EQ(game.ComponentOf<Button>("HeroBanner")->Interactable(), age == CastleAge);
        EXPECT_EQ(bool(game.Find("HeroBanner/Awaited")), age == BronzeAge);
        // Back to the battle, so that the next round opens the armoury afresh at its new age.
        game.TapAndWait("BattleTab", 1);
    }
}

TEST(Armoury, APackIsPaidOnceAndFillsTheGrid) {
    ArmouryVisit game(BronzeAge);
    const auto wallet = AGame::Service<ICurrencyManager>();
    const auto runes = Assets::Load<ABaseCurrencyDefinition>("currencies/runes");
    // An artefact pack takes 100 gems, so 199 pay for one and leave 99, one short of a second. The
    // 36 runes pay for four skill packs at 9 each.
    wallet->SetCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/gems"), 199);
    wallet->SetCurrency(runes, 9 * 4);
    const auto openPack = [&] {
        game.TapAndWait("Pack/Open", 1);
        // An attempt that cannot be paid for may open no window, and the back key would then act
        // on the screen itself.
        if (!AGame::Service<WindowManager>()->GetTopWindow()) return;
        PressBackKey(game);
        game.RunSeconds(0.6);
    };
    game.Enter();
    EXPECT_EQ(game.TextOf("Found/Count"), Format("0 of {0} found", game.artefacts->AllItemDefinitions().size()));

    openPack();
    openPack();
    EXPECT_EQ(Gems(), 99);
    EXPECT_EQ(CopiesIn(game.artefacts), 3);
    EXPECT_EQ(game.TextOf("TierBar"), "3/6");
    // The heading counts different artefacts, not copies, so the three cards of a pack may stand
    // for fewer than three finds. The number is therefore read from the module.
    const int found = static_cast<int>(game.artefacts->GetAllItems().size());
    EXPECT_EQ(game.TextOf("Found/Count"),
              Format("{0} of {1} found", found, game.artefacts->AllItemDefinitions().size()));

    game.TapAndWait("SkillsTab");
    // Five attempts, of which four can be paid: 4 packs of 3 cards make 12.
    for (int pack = 0; pack < 5; ++pack)
        openPack();
    EXPECT_EQ(CopiesIn(game.skills), 12);
    for (const auto& skill : game.skills->GetAllItems())
        EXPECT_THAT(skill->Definition()->UniqueID(), testing::AnyOf("mend", "war-cry", "frost"));
}

TEST(Armoury, AFoundArtefactTakesThePlaceOfItsSilhouette) {
    ArmouryVisit game(BronzeAge);
    game.Enter();
    game.GiveArtefact("flint");
    game.GiveArtefact("crown");
    // The grid is already open when the cards arrive, so it has to take them in by itself within
    // these frames.
    game.RunFrames(2);

    std::string cells;
    // There is a cell for each definition, owned or not: the two cards give XX at the front and
    // dots fill the rest.
    for (const auto& cell : game.WaitFor("Grid/Content")->GetComponentsInChildren<ItemDefinitionDisplay>())
        cells += cell->ItemInstance() ? "X" : ".";
    EXPECT_EQ(cells, "XX" + std::string(game.artefacts->AllItemDefinitions().size() - 2, '.'));
}

TEST(Armoury, TheTierFollowsTheArtefactsReceived) {
    ArmouryVisit game(BronzeAge);
    game.Enter();
    const struct {
        int received;
        const char *tier, *words;
        float fill;
    } cases[] = {{5, "1", "5/6", 5 / 7.f}, {500, "6", "", 1}, {6, "2", "0/12", 0}, {20, "3", "2/21", 2 / 22.f}};
    // The total is set anew for each case, and 500 comes before 6, so the display has to follow
    // downwards too. The third tier starts at 6 + 12 = 18 cards: with 20 received, 2 of the next
    // 21 are there and the bar stands at 2 / 22.
    for (const auto& [received, tier, words, fill] : cases) {
        SCOPED_TRACE(received);
        game.artefacts->ReceivedCards(received);
        EXPECT_EQ(game.TextOf("Heading/Tier"), tier);
        // The last tier has no label on show, which is compared as an empty string.
        EXPECT_EQ(game.Find("TierBar/Label") ? game.TextOf("TierBar/Label") : "", words);
        EXPECT_FLOAT_EQ(game.ComponentOf<AProgressBarController>("TierBar")->Progress(), fill);
    }
}

TEST(Armoury, TheChancesStartAtThePlayersTierAndStopAtBothEnds) {
    ArmouryVisit game(BronzeAge);
    // Six cards are just enough for the second tier, so the window has to open on page 2.
    game.artefacts->ReceivedCards(6);
    game.Enter();
    game.TapAndWait("Pack/Chances");
    // An empty arrow reads the page without a tap. The star stands for the mark on the player's
    // own tier.
    const auto pageAfter = [&](std::string_view arrow) {
        if (!arrow.empty()) game.Tap(arrow);
        std::string page = game.TextOf("Pager/Page") + (game.Find("Pager/Yours") ? "*" : "");
        for (const char* rarity : {"Common", "Rare", "Epic", "Legendary"})
            page += " " + game.TextOf(Format("Rows/{0}/Now", rarity));
        return page;
    };

    EXPECT_EQ(pageAfter(""), "2* 75% 22% 3% 0%");
    EXPECT_EQ(pageAfter("Lower"), "1 85% 15% 0% 0%");
    EXPECT_EQ(pageAfter("Lower"), "1 85% 15% 0% 0%");
    // Passes over page 2, which was checked on opening, so that the loop starts with page 3.
    game.Tap("Higher");
    for (const char* page : {"3 66% 27% 6% 1%", "4 56% 32% 10% 2%", "5 47% 35% 14% 4%", "6 40% 36% 18% 6%"})
        EXPECT_EQ(pageAfter("Higher"), page);
    EXPECT_FALSE(game.ComponentOf<Button>("Higher")->Interactable());
}

TEST(Armoury, ALevelUpInTheArtefactsWindowRaisesTheDamageByWhatItShows) {
    ArmouryVisit game(BronzeAge);
    // Measured before the drum is given, because an artefact works by being owned and is never
    // equipped here.
    const float plain = DamageOfAFighter();
    const auto drum = game.GiveArtefact("war-drum", 4);
    game.Enter();
    game.TapTile("war-drum");
    EXPECT_EQ(game.TextOf("FirstBonus/Now"), "+3%");
    EXPECT_FALSE(game.Find("SecondBonus"));

    // The first tap uses up two of the four copies. The next level asks for 4 and 2 are left, so
    // the second tap must change nothing.
    game.Tap("LevelUp");
    game.Tap("LevelUp");
    EXPECT_EQ(drum->Level(), 2);
    EXPECT_EQ(game.TextOf("ArtefactWindow/Copies"), "2/4");
    EXPECT_EQ(game.TextOf("FirstBonus/Now"), "+4%");
    EXPECT_FLOAT_EQ(DamageOfAFighter(), plain * 1.04f);
}

TEST(Armoury, EachSkillTellsItsOwnStrengthAndItsWindowCanDoWithoutButtons) {
    ArmouryVisit game(BronzeAge);
    const auto frost = game.GiveSkill("frost", 2);
    game.EnterSkills();
    game.TapTile("frost");
    EXPECT_EQ(game.TextOf("SkillWindow/Description"), "Freezes all enemies for 3 seconds.");
    game.Tap("LevelUp");
    EXPECT_EQ(game.TextOf("SkillWindow/Description"), "Freezes all enemies for 3.3 seconds.");
    game.TapAndWait("SkillWindow/Close");
    EXPECT_EQ(game.Slots(), "");

    const auto look = [&](const char* window, const Ref<IItemInstance>& skill) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(window),
                                                          New<InventoryWindowContext<>>(skill, /*showButtons=*/false));
        game.RunSeconds(0.6);
    };
    // This is another card than the levelled frost in the inventory, so it must still tell the 3
    // seconds of level 1.
    look("windows/item", SkillCard("frost"));
    EXPECT_EQ(game.TextOf("ItemInfoWindow/Description"), "Freezes all enemies for 3 seconds.");
    game.TapAndWait("ItemInfoWindow/Close");
    look("windows/skill", frost);
    EXPECT_EQ(game.TextOf("SkillWindow/Description"), "Freezes all enemies for 3.3 seconds.");
    EXPECT_FALSE(game.Find("SkillWindow/Buttons"));
}

TEST(Armoury, OwnedSkillsComeFirstAndOnlyTheyOpenAWindow) {
    ArmouryVisit game(CastleAge);
    game.GiveSkill("war-cry");
    // Gust is given last and expected first, so the order of receipt does not decide the order of
    // the tiles.
    game.GiveSkill("gust", 1, /*level=*/4);
    game.EnterSkills();

    std::string listed;
    for (const auto& tile : game.Tiles())
        listed += Format("{0}:{1} ", game.IdOf(*tile), tile->GetComponent<AMultiStateBehaviour>()->CurrentState());
    // Checking the two ends leaves the middle of the list free to change.
    EXPECT_THAT(listed, testing::StartsWith("gust:Unlocked war-cry:Unlocked mend:Available frost:Available "
                                            "bulwark:Available quick-march:Locked "));
    EXPECT_THAT(listed, testing::EndsWith("scarecrow:Locked giant:Locked "));
    EXPECT_EQ(game.TextOf("Found/Count"), Format("2 of {0} found", game.skills->AllItemDefinitions().size()));

    for (const char* placeholder : {"mend", "mire"}) {
        game.TapTile(placeholder);
        EXPECT_FALSE(game.Find("SkillWindow")) << placeholder;
    }
}

TEST(Armoury, SkillsFillTheOpenSlotsAndThenThePlayerPicksOne) {
    ArmouryVisit game(PowderAge);
    for (const char* id : {"mend", "frost", "gust"})
        game.GiveSkill(id);
    game.EnterSkills();
    game.PressEquipOf("mend");
    game.PressEquipOf("frost");
    const std::string full = "skill-1=1mend:skill skill-2=1frost:skill";
    EXPECT_EQ(game.Slots(), full);
    EXPECT_FALSE(game.Find("PickSlot"));

    // Both open slots are taken, so Equip leads to PickSlot. Until one of them is picked, taps on
    // the third slot or on another tab must have no effect.
    game.PressEquipOf("gust");
    for (const char* elsewhere : {"Slot3", "ArtefactsTab"})
        game.TapAndWait(elsewhere);
    EXPECT_TRUE(game.Find("PickSlot"));
    EXPECT_EQ(game.Slots(), full);

    game.TapAndWait("Slot2");
    EXPECT_EQ(game.Slots(), "skill-1=1mend:skill skill-2=1gust:skill");
    EXPECT_EQ(game.TextOf("Slot2/SkillName"), "Gust");
    EXPECT_FALSE(game.Find("PickSlot") || game.Find("SkillWindow"));

    // A filled slot opens its skill's window, where the same button now empties it. Gust must stay
    // in the second slot and not move up into the gap.
    game.TapAndWait("Slot1", 0.6);
    EXPECT_EQ(game.TextOf("SkillWindow/Equip"), "Take out");
    game.TapAndWait("SkillWindow/Equip", 0.6);
    EXPECT_EQ(game.Slots(), "skill-2=1gust:skill");
}

TEST(Armoury, LeavingWhileASlotIsToBePickedSetsTheTapsFreeAndSoDoesAWindow) {
    ArmouryVisit game(BronzeAge);
    game.GiveSkill("mend");
    game.GiveSkill("frost");
    game.EnterSkills();
    game.PressEquipOf("mend");
    game.PressEquipOf("frost");
    // An ASSERT, since the steps below prove nothing unless a pick is pending.
    ASSERT_TRUE(game.Find("PickSlot"));

    PressBackKey(game);
    game.RunSeconds(1);
    // Entering again takes taps on two tabs, so it fails if leaving has not ended the pick that
    // held the taps back.
    game.EnterSkills();
    EXPECT_TRUE(game.Find("Slot1"));
    EXPECT_FALSE(game.Find("PickSlot"));

    game.PressEquipOf("frost");
    ASSERT_TRUE(game.Find("PickSlot"));
    // Opened from code, since a pick in progress would swallow a tap. The window must end the
    // pick: frost is not equipped and mend keeps the slot.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/bonuses"));
    game.RunSeconds(0.6);
    game.TapAndWait("BonusesWindow/Close", 0.6);
    EXPECT_FALSE(game.Find("BonusesWindow") || game.Find("PickSlot"));
    EXPECT_EQ(game.Slots(), "skill-1=1mend:skill");
}

} // namespace
} // namespace Entities
