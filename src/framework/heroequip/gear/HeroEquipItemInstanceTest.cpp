/*
 * Tests single pieces of hero equipment: the limits on level and rarity, what a copy leaves out,
 * and which modifiers, attributes and attachments a piece draws from its definition. Each test
 * builds a TestGear first, since the assets and services belong to that game. Pieces come either
 * from GiveGear, which uses a stock definition, or from MakeWand, which writes a definition with
 * the fields under test.
 */
#include "framework/heroequip/gear/HeroEquipItemInstance.h"

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/heroequip/gear/HeroModifierConstraint.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "testing/TestGear.h"
#include "testing/TestStats.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// A weapon whose definition has these further fields.
Ref<HeroEquipItemInstance> MakeWand(std::string_view fields, std::string_view rarity = "common", int level = 1) {
    // Format turns the doubled braces into single ones and puts the fields in place of {0}. A
    // comma stands before them, so there must be at least one. Each call defines the same asset ID
    // again.
    Assets::Define("test/wand", Format(R"({{"$type": "HeroEquipItemDefinition", "UniqueID": "wand",
                                            "Type": "inventory/types/weapon", {0}}})",
                                       fields));
    return New<HeroEquipItemInstance>(Assets::Load<HeroEquipItemDefinition>("test/wand"), GearRarity(rarity), level);
}

TEST(HeroEquipItem, TheRarityCapsLevelsButNeverTakesThemAway) {
    TestGear game;
    // The cap of "fine" is 20, so 20 is accepted and 21 is not. Level 0 lies below the first
    // level. A missing rarity and one from outside the gear rarities are both refused.
    const auto lance = game.GiveGear("star-lance", "fine");
    EXPECT_FALSE(lance->TrySetLevel(0));
    EXPECT_FALSE(lance->TrySetLevel(21));
    EXPECT_TRUE(lance->TrySetLevel(20));
    EXPECT_FALSE(lance->TrySetRarity(nullptr));
    EXPECT_FALSE(lance->TrySetRarity(TestRarity("gold")));

    game.RunFrames(2);
    // The cap of "common" is 10, yet the lance stays at 20 and counts as being at its maximum.
    // Setting it to 11 fails although that is lower than 20, because the new level is measured
    // against the cap. The reboot shows that a level above the cap also survives saving and
    // loading.
    EXPECT_TRUE(lance->TrySetRarity(GearRarity("common")));
    EXPECT_TRUE(lance->IsMaxLevel());
    EXPECT_FALSE(lance->TrySetLevel(11));
    game.Reboot();
    EXPECT_EQ(PrintItem(game.Gear()->GetAllItems().back()), "star-lance:common:20");
}

TEST(HeroEquipItem, ALevelBelowTheFirstIsTheFirstAndHasAPrice) {
    TestGear game;
    const auto lance = game.GiveGear("star-lance", "common", -1);
    // PrintItem leaves out the level when it is 1, so this text shows that -1 has become 1.
    EXPECT_EQ(PrintItem(lance), "star-lance:common");
    EXPECT_FALSE(game.Levels()->GetLevelUpPricing(lance).empty());
}

TEST(HeroEquipItem, ACopyHasNeitherTheIDNorTheFlags) {
    TestGear game;
    const auto lance = game.GiveGear("star-lance", "rare", 4);
    // Both flags are set to something other than their default, or the checks on the copy would
    // prove nothing.
    lance->IsEquipped(true);
    lance->ReadyForMergeState(ReadyForMergeStates::Ready);
    AGame::UnregisterService<IHeroEquipMergeModule>(game.Merging());
    EXPECT_TRUE(lance->RefreshReadyToMergeState({})) << "without a merge module the last answer stands";

    const auto copy = lance->GetCopyAs<HeroEquipItemInstance>();
    EXPECT_EQ(PrintItem(copy), "star-lance:rare:4");
    EXPECT_FALSE(copy->IsEquipped());
    EXPECT_EQ(copy->ReadyForMergeState(), ReadyForMergeStates::Unknown);
    EXPECT_NE(copy->UniqueID(), lance->UniqueID());
}

TEST(HeroEquipItem, GivesOneModifierOfEachClassForEveryRarityThatItHasReached) {
    TestGear game;
    // The wand is rare, so the epic preset is out of reach, and the preset without an UnlockRarity
    // gives nothing. Within the rare preset the null is skipped, and 3 is dropped because 2 is of
    // the same class and comes first.
    const auto wand =
        MakeWand(R"("DefaultModifierConstraint": {"$type": "HeroModifierConstraint"}, "RarityUnlockPresets": [
        {"$type": "RarityUnlockPreset", "UnlockRarity": "inventory/rarities/fine",
         "Modifiers": [{"$type": "TestPowerBonus", "Value": 1}]},
        {"$type": "RarityUnlockPreset", "UnlockRarity": "inventory/rarities/rare", "Modifiers": [
          {"$type": "TestPowerBonus", "Value": 2}, null, {"$type": "TestPowerBonus", "Value": 3},
          {"$type": "TestSpeedBonus", "Value": 4}]},
        {"$type": "RarityUnlockPreset", "Modifiers": [{"$type": "TestPowerBonus", "Value": 5}]},
        {"$type": "RarityUnlockPreset", "UnlockRarity": "inventory/rarities/epic",
         "Modifiers": [{"$type": "TestPowerBonus", "Value": 6}]}])",
                 "rare");

    std::vector<std::string> given;
    for (const auto& modifier : wand->GetCurrentModifiers()) {
        given.push_back(modifier->ID() + "=" + modifier->GetStringValue());
        EXPECT_EQ(modifier->Provider(), wand);
        EXPECT_TRUE(modifier->Constraint()->Equals(HeroModifierConstraint()));
    }
    // The wand's own rarity comes before the lower one. The power bonus of "fine" stays beside
    // that of "rare", since one per class is the rule within a preset and not across them. Both
    // rare modifiers share an ID, which is made of the definition and the unlock rarity.
    EXPECT_THAT(given, testing::ElementsAre("It_wand_rare=2", "It_wand_rare=4", "It_wand_fine=1"));

    game.Gear()->AddItem(wand);
    EXPECT_EQ(game.Gear()->GetCurrentModifiers().size(), 3u);
}

TEST(HeroModifierConstraint, LetsAModifierReachOnlyMarkedReceivers) {
    // Soldier can receive modifiers but lacks the hero marker. Hero adds just that marker, so the
    // different answers below can come from nothing else.
    struct Soldier : TestStatsOwner, IModifierReceiver {
        ModifiableVariableList GetAllModifiableVariables() override { return {}; }
    } soldier;
    struct Hero : Soldier, IHeroModifierReceiver {
    } hero;
    const auto bonus = TestPowerBonus().GetCopy("id", New<HeroModifierConstraint>(), nullptr);
    EXPECT_FALSE(bonus->CanConstraintOwner(soldier));
    EXPECT_TRUE(bonus->CanConstraintOwner(hero));
    // Carrying a constraint is not enough to make this true.
    EXPECT_FALSE(bonus->HasApplicableConstraint());
}

TEST(HeroEquipItem, SumsThePresetsOfAnAttributeAndLacksOneThatComesToZero) {
    TestGear game;
    const auto luck = DefineAttribute<int>("luck"), doom = DefineAttribute<int>("doom");
    const auto wand = MakeWand(R"("Attributes": [
        {"$type": "IntAttributePreset", "AttributeDefinition": "test/attributes/luck", "CustomBaseValue": 2},
        {"$type": "IntAttributePreset", "AttributeDefinition": "test/attributes/doom", "CustomBaseValue": 7},
        {"$type": "FloatAttributePreset", "AttributeDefinition": "inventory/attributes/hero-attack",
         "ValueGrowthPreset": {"Source": "RefPreset", "Reference": {"$type": "LinearValueFloatGrowthPreset",
                               "DefaultLevelGrowthPreset": {"BaseValue": 10, "LevelIncrement": 0.5}}}},
        {"$type": "IntAttributePreset", "AttributeDefinition": "test/attributes/luck", "CustomBaseValue": 3},
        {"$type": "IntAttributePreset", "AttributeDefinition": "test/attributes/doom", "CustomBaseValue": -7}])",
                               "common", 4);

    // Starts at a value that no preset gives, so the 5 must have been written by the call: 2 + 3
    // from the two luck presets.
    int whole = 99;
    EXPECT_TRUE(wand->TryGetAttributeValue(luck, whole));
    EXPECT_EQ(whole, 5);
    // 7 and -7 cancel out, which counts as not having the attribute. The output is still
    // overwritten, here from 5 to 0.
    EXPECT_FALSE(wand->TryGetAttributeValue(doom, whole));
    EXPECT_EQ(whole, 0);
    float real = 0;
    EXPECT_TRUE(wand->TryGetAttributeValue(
        Assets::Load<BaseAttributeDefinition<float>>("inventory/attributes/hero-attack"), real));
    // Growth starts from level 1, so level 4 adds three increments: 10 + 3 * 0.5 = 11.5.
    EXPECT_EQ(real, 11.5f);
}

TEST(HeroEquipItem, FindsItsLookForAPoint) {
    TestGear game;
    Assets::Define("test/small-wand", R"({"name": "Small"})");
    // The hat entry comes first, so the lookup has to compare points and can't just take the first
    // entry.
    const auto wand = MakeWand(R"("Attachments": [{"AttachmentPoint": "inventory/attachment-points/hat"},
        {"AttachmentPoint": "inventory/attachment-points/weapon", "TembrelIngame": "test/small-wand"}])");
    const auto point = [](const char* id) {
        return Assets::Load<EquipmentAttachmentPointDefinition>(Format("inventory/attachment-points/{0}", id));
    };
    Ref<EquipmentAttachmentEntry> entry;
    ASSERT_TRUE(wand->TryGetAttachment(point("weapon"), entry));
    EXPECT_EQ(entry->GetTembrel(AttachmentVariant::Ingame)->Name(), "Small");
    // The entry names a look for the game alone, and the UI variant gets null instead of falling
    // back to it.
    EXPECT_FALSE(entry->GetTembrel(AttachmentVariant::UI));
    EXPECT_FALSE(wand->TryGetAttachment(point("back"), entry));
    // A failed lookup clears the entry found before, so a caller can't go on with the old one.
    EXPECT_FALSE(entry);
}

TEST(HeroEquipItem, WhoseDefinitionHasLeftTheGameGivesNothing) {
    TestGear game;
    // A save can outlive a definition. Loading still gives an object, not null, and the calls
    // below must cope with the definition that it lacks.
    const auto item = JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<HeroEquipItemInstance>>(
        R"({"Id": 5, "ItmDef": "retired", "Rrt": "legendary"})");
    float attack = 1;
    EXPECT_FALSE(item->IsValid());
    EXPECT_FALSE(item->TryGetAttributeValue(
        Assets::Load<BaseAttributeDefinition<float>>("inventory/attributes/hero-attack"), attack));
    EXPECT_TRUE(item->GetCurrentModifiers().empty());
    EXPECT_TRUE(item->GetAttachments().empty());
    game.TakeErrors();
}

TEST(RarityUnlockPreset, FillsItsDescriptionWithTheValuesOfItsModifiers) {
    TestGear game;
    Assets::Define("texts/wand",
                   R"({"$type": "StringTable", "entries": {"bonus": {"en": "{MOD_DMG} {MOD_HP} {VALUE}"}}})");
    // The text has a placeholder for each of the two kinds of modifier, and {VALUE}, which ends up
    // with the value of the last modifier, 8.
    const auto wand = MakeWand(R"("RarityUnlockPresets": [{"$type": "RarityUnlockPreset",
        "DescriptionLocalized": "wand/bonus",
        "Modifiers": [{"$type": "DamageMultiplierModifier", "Value": 5}, {"$type": "HitPointsModifier", "Value": 8}]}])");
    const auto preset = wand->Definition()->RarityUnlockPresets().at(0).As<RarityUnlockPreset>();
    // Each value gets its own colour tag. The pattern fixes the colour of the first one, the red
    // that is passed in, and accepts any colour for the other two.
    EXPECT_THAT(preset->GetDescriptionLocalized(Color(1, 0, 0)).ToString(),
                testing::MatchesRegex("<color=#FF0000.*>5</color> <color=.*>8</color> <color=.*>8</color>"));
    // Without a colour the values go in bare, with no tags.
    EXPECT_EQ(preset->GetDescriptionLocalized().ToString(), "5 8 8");
}

} // namespace
} // namespace Qorv
