/*
 * Checks what the player reads about bonuses: in the bonuses window, in the main stats, on a gear
 * piece's unlock rows and in the stats of a card. Most tests add modifiers through small test
 * charms and compare the visible words, joined by bars, with the expected text. They run in a
 * booted game with real assets, so a change to the sword's values or to a wording changes the
 * results here too.
 */
#include "engine/text/Text.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "framework/inventory/stats/InventoryLevelUtils.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/bonuses/MainStatsAggregateDisplay.h"
#include "game/battle/bonuses/ModifiedValueDefinitions.h"
#include "game/battle/bonuses/ModifierPresetDisplay.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"
#include "testing/TestStats.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// All words that are seen on and below the object, with a bar between two texts.
std::string WordsOf(const Ref<SceneObject>& object) {
    std::string words;
    for (const Ref<Text>& text : object->GetComponentsInChildren<Text>())
        words += (words.empty() ? "" : "|") + text->Content();
    return words;
}

// Each call registers a new provider and removes none, so bonuses add up within a test.
void AddBonus(std::string_view modifier, std::string_view type, float value) {
    const auto charm = New<TestCharm>();
    charm->Presets = {TestBonus(modifier, type, value, 0)};
    AGame::Service<ModifierManager>()->AddProvider(charm);
}

TEST(BonusDisplays, TheWindowListsAllPercentagesAndThoseOfTheEquipment) {
    BootedGame game;
    // Opens the window anew for each reading and closes it again, so each result shows the bonuses
    // at that moment.
    const auto look = [&] {
        const auto windows = AGame::Service<WindowManager>();
        windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/bonuses"));
        game.RunSeconds(0.5);
        const std::string words = WordsOf(game.WaitFor("BonusesWindow/Body"));
        game.TapAndWait("BonusesWindow/Close");
        return words;
    };
    // Neither a flat value nor a multiplier is a percentage, so the window still shows its text
    // for an empty list.
    AddBonus("HitPointsModifier", "Flat", 5);
    AddBonus("EarnCoinsModifier", "Multiplier", 2);
    EXPECT_EQ(look(), "Artefacts and equipment give your army bonuses.");

    // The two types use different scales: -5 as a percentage reads -5%, while 0.1 as a fraction
    // reads +10%.
    AddBonus("MoveSpeedModifier", "AdditivePercentage", -5);
    AddBonus("DamageMultiplierModifier", "AdditiveFraction", 0.1f);
    EXPECT_EQ(look(), "In total|Army attack|+10%|Army speed|-5%");

    CurrentCampaign().CurrentPlayerAgeIndex(2);
    // The sword adds 4 to the attack, so the total goes from 10 to 14, and brings 15 for the gate.
    // The second part lists the share of the equipment alone, without the charms.
    TestGear::Wear(TestGear::GiveGear("gatekeepers-sword", "rare"));
    EXPECT_EQ(look(), "In total|Army attack|+14%|Army speed|-5%|Gate health|+15%|"
                      "From equipment|Army attack|+4%|Gate health|+15%");
}

TEST(BonusDisplays, TheMainStatsFollowAtTheEndOfTheFrameWhileTheyAreShown) {
    BootedGame game;
    AddBonus("DamageMultiplierModifier", "AdditivePercentage", 25);
    const auto display = Instantiate(Assets::Load<MainStatsAggregateDisplay>("ui/items/army-bonuses"));
    const auto words = [&] { return WordsOf(&display->GetObject()); };
    display->OnShowView(nullptr);
    EXPECT_EQ(words(), "+25%|+0%");

    // The new bonus is read back before a frame has run, so the old text is still expected. After
    // the frames it is 25 + 10 = 35.
    AddBonus("DamageMultiplierModifier", "AdditiveFraction", 0.1f);
    EXPECT_EQ(words(), "+25%|+0%");
    game.RunFrames(2);
    EXPECT_EQ(words(), "+35%|+0%");

    // Counts changes of the damage value over frames in which no bonus is added, to show that it
    // is not worked out again each frame.
    int recomputations = 0;
    display->Damage().ValueChanged().AddListener([&] { ++recomputations; });
    game.RunFrames(3);
    EXPECT_EQ(recomputations, 0) << "Nothing has changed.";

    // While hidden, the display must not follow: the 8% for health stays unseen even after two
    // frames.
    display->ForceHide(true);
    AddBonus("HitPointsModifier", "AdditivePercentage", 8);
    game.RunFrames(2);
    EXPECT_EQ(words(), "+35%|+0%");
    // Showing it again brings the text up to date at once, with no frame run in between.
    display->ForceHide(false);
    EXPECT_EQ(words(), "+35%|+8%");
}

TEST(BonusDisplays, APiecesBonusHasItsNumberInColourOnlyOnceItIsUnlocked) {
    BootedGame game;
    const auto row = Instantiate(Assets::Load<ModifierPresetDisplay>("ui/items/unlock-row"));
    // The first preset is the Fine row with 4% attack, the second the Rare row with 15% gate
    // health.
    const auto presets = MakeGear("gatekeepers-sword")->HeroEquipItemDefinition()->RarityUnlockPresets();
    row->SetModifierPreset(presets[0].As<RarityUnlockPreset>(), /*unlocked=*/true);
    // The bar between the texts is escaped, as it would otherwise mean a choice in the pattern.
    // The colour itself is left open; only the number may stand inside the tag.
    EXPECT_THAT(WordsOf(&row->GetObject()), testing::MatchesRegex("Army attack \\+<color=.*>4</color>%\\|Fine"));
    row->SetModifierPreset(presets[1].As<RarityUnlockPreset>(), /*unlocked=*/false);
    EXPECT_EQ(WordsOf(&row->GetObject()), "Gate health +15%|Rare");
    row->SetVisible(false);
    EXPECT_FALSE(row->GetObject().ActiveInHierarchy());
}

TEST(BonusDisplays, EachKindOfModifierOfACardIsShownAsItsOwnStat) {
    BootedGame game;
    const auto stats = Assets::Load<ModifiedValueDefinitions>("inventory/card-stats");
    // The first entry spells out its pair so that the type of the list can be deduced; the others
    // follow it.
    for (const auto& [modifier, name] : {std::pair{"DamageMultiplierModifier", "attack"},
                                         {"HitPointsModifier", "health"},
                                         {"BaseHitPointsModifier", "gate"},
                                         {"EarnCoinsModifier", "coins"},
                                         {"FoodProductionModifier", "food"},
                                         {"TimeModifier", "duration"},
                                         {"PercentageIncrementModifier", "strength"}}) {
        const auto card = New<TestCharm>();
        card->Presets = {TestBonus(modifier, "Flat", 3, 1)};
        // Collects the ids of all stats that the card raises. A modifier that raised two stats
        // would give two ids in a row, and one that raised none an empty text, so both fail the
        // comparison.
        std::string raised;
        for (const auto& entry : InventoryLevelUtils::GetModifierValuesForItem(stats, card))
            if (entry.CurrentFlatValue > 0) raised += entry.ModifierDefinition()->UniqueID();
        EXPECT_EQ(raised, name);
    }
}

} // namespace
} // namespace Entities
