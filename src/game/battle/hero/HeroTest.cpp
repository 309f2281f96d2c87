// The real game's hero, from her slot and what she wears to her button and her numbers on the lane.

#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/inventory/stats/IAttributesManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hero/EquippedHero.h"
#include "game/battle/hero/HeroItemDefinition.h"
#include "game/battle/hero/HeroItemInstance.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "game/inventory/AttributeDefinitionsTranslator.h"
#include "game/inventory/EquipmentGlobalData.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// Ages count from 0, so this is the third.
constexpr int CastleAge = 2;

// The player's presets of a battle in that age, with all bonuses on them.
UnitPresets<PlayerUnitPreset> ArmyIn(int age) {
    // The first argument stays 0 even for the case after a travel, so there the campaign's own
    // state has to tell that the hero is unlocked.
    const auto mode = ClassicGameMode::GetModeForTimeline(0, age, 0);
    mode->Initialize();
    return mode->PlayerUnits();
}

// The item goes into the inventory first and then into the slot, where it takes the place of the
// hero before it.
void PutIntoHeroSlot(const Ref<HeroEquipItemInstance>& item) {
    TestGear::Gear()->AddItem(item);
    EXPECT_TRUE(TestGear::Gear()->EquipController()->TrySetEquippedItem(
        EquipmentGlobalData::Instance()->HeroSlotDefinition(), item, DirtyFlag::OnEndOfFrame));
}

TEST(Hero, JoinsInTheCastleAgeAndStaysAfterATravel) {
    BootedGame game;
    // The last case is the travel: age 0 of timeline 1 comes before the Castle Age, yet she still
    // fights.
    for (const auto& [timeline, age, fights] : {std::tuple{0, 0, false}, {0, 1, false}, {0, 2, true}, {1, 0, true}}) {
        CurrentCampaign().CurrentTimelineIndex(timeline);
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        const auto army = ArmyIn(age);
        EXPECT_EQ(army.HeroUnlocked, fights) << timeline << ' ' << age;
        EXPECT_EQ(bool(army.HeroPreset), fights);
    }
}

TEST(Hero, OnlyAHeroItemOfAHeroDefinitionFights) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    const auto gatekeeper = Assets::Load<HeroItemDefinition>("inventory/items/heroes/gatekeeper");
    // The right definition in an item of the base class: the cast in EquippedHero fails.
    PutIntoHeroSlot(New<HeroEquipItemInstance>(gatekeeper, GearRarity("rare"), 1));
    EXPECT_FALSE(EquippedHero());

    // Goes through both GenerateItemInstance and GetCopy, so it would fail if either gave back an
    // item of the base class.
    PutIntoHeroSlot(gatekeeper->GenerateItemInstance(GearRarity("rare"), 1)->GetCopy().As<HeroEquipItemInstance>());
    EXPECT_EQ(EquippedHero(), gatekeeper->UnitDefinition());

    const auto lance = MakeGear("star-lance")->HeroEquipItemDefinition().As<HeroEquipItemDefinition>();
    // The reverse case: the item has the hero's class, but its definition is a lance, so there is
    // no unit.
    EXPECT_FALSE(New<HeroItemInstance>(lance, GearRarity("rare"), 1)->UnitDefinition());
}

TEST(Hero, IsSavedUnderHerLongNameAndFightsInTheNextSession) {
    {
        // The end of this scope closes the first session. The game booted after it has to find the
        // hero in the save.
        BootedGame game;
        CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    }
    BootedGame game;
    EXPECT_TRUE(EquippedHero());
    // One entry also shows that the second start did not give her to the player again.
    EXPECT_EQ(PrintItems(TestGear::Gear()->GetAllItems()), "gatekeeper:legendary");
    EXPECT_THAT(ReadEntry("heroEquipment").value_or(""),
                testing::HasSubstr(R"("$type":"Entities.Inventory.HeroEquip.Scripts.HeroItemInstance, Entities")"));
}

TEST(Hero, AttributesMultiplyHerAloneAndBonusesReachEverybodyOnce) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    // Builds the army anew on each call, so the numbers include what is worn at that moment. Unit1
    // stands for the rest of the army.
    const auto numbers = [] {
        const auto army = ArmyIn(CastleAge);
        return std::array{army.HeroPreset->AttackDamage(), float(army.HeroPreset->MaxHitPoints()),
                          army.Unit1Preset->AttackDamage()};
    };
    const auto bare = numbers();
    const auto expectFactors = [&](float heroDamage, float heroHealth, float armyDamage) {
        // Hit points get a wider tolerance of 0.5, which leaves room for rounding to whole
        // numbers.
        const auto now = numbers();
        EXPECT_NEAR(now[0], bare[0] * heroDamage, 0.01);
        EXPECT_NEAR(now[1], bare[1] * heroHealth, 0.5);
        EXPECT_NEAR(now[2], bare[2] * armyDamage, 0.01);
    };

    const auto sword = TestGear::GiveGear("gatekeepers-sword");
    // Owning the sword without wearing it changes nothing.
    expectFactors(1, 1, 1);
    for (const auto& piece : {sword, TestGear::GiveGear("wolf-pelt"), TestGear::GiveGear("fur-vest")})
        TestGear::Wear(piece);
    // The sword gives 10 % at level 1 and the other pieces add 5 %. Shares of one attribute are
    // summed before they multiply: 1 + 0.1 + 0.05 = 1.15.
    expectFactors(1.15f, 1.1f, 1);
    sword->TrySetLevel(6);
    // Five more levels at 1 % each raise the sum from 15 % to 20 %.
    expectFactors(1.2f, 1.1f, 1);
    // A merge raises the attribute, and unlocks 4 % for the army.
    sword->TrySetRarity(GearRarity("fine"));
    // The attribute's sum, now 27.5 %, is multiplied by the army's bonus: 1.275 * 1.04 = 1.326 for
    // her. Unit1 gets the 1.04 alone, and a bonus applied twice would show up as 1.0816.
    expectFactors(1.275f * 1.04f, 1.1f, 1.04f);
    TestGear::Wear(TestGear::GiveGear("mammoth-club"));
    // The club takes the sword's place, so the sword's 4 % must vanish from the whole army along
    // with its attribute.
    expectFactors(1.15f, 1.1f, 1);
}

TEST(Hero, EveryChangeOfWhatIsWornRefreshesTheAttributes) {
    BootedGame game;
    const auto attributes = AGame::Service<IAttributesManager>();
    const auto attack = AttributeDefinitionsTranslator::HeroStartingUnitDamageAttribute();
    std::string shown;
    // The text is written nowhere else, so the expectations below fail if a change raises no
    // refresh.
    attributes->OnVariablesRefreshed().AddListener([&] {
        float total = 0;
        attributes->TryGetModifiedAttributeValue(attack, total);
        // The attribute's own base value is taken off, which leaves what the sword contributes.
        shown = attack->GetFormattedTotalValue(total - attack->BaseValue());
    });
    const auto sword = TestGear::GiveGear("gatekeepers-sword");
    TestGear::Wear(sword);
    EXPECT_EQ(shown, "+10%");
    sword->TrySetLevel(2);
    EXPECT_EQ(shown, "+11%");
    // The listener refers to local variables of this test, so it has to go before they do.
    attributes->OnVariablesRefreshed().RemoveAllListeners();
}

TEST(Hero, HerButtonSendsHerOnceForFreeAndHerShotsHurtByWhatSheWears) {
    {
        // The first session shows that there is no button before the Castle Age, then saves the
        // age and the worn sword for the second.
        BootedGame game;
        game.RunSeconds(0.6);
        game.TapAndWait("Play");
        EXPECT_FALSE(game.Find("Units/Hero"));
        CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(CastleAge);
        TestGear::Wear(TestGear::GiveGear("gatekeepers-sword"));
    }
    BootedGame game;
    game.RunSeconds(0.6);
    game.TapAndWait("Play");
    EXPECT_TRUE(game.Find("Hero/New"));
    game.Tap("Units/Hero");
    // The second tap must have no effect: the count below expects a single unit of the player.
    game.Tap("Units/Hero");
    EXPECT_FALSE(game.Find("Hero/New"));
    const Ref<LevelWorld> world = game.ComponentOf<LevelWorld>("MainScreen");
    const auto isOurs = [](const Ref<AUnitController>& unit) { return unit->Team() == Teams::Player; };
    ASSERT_EQ(std::ranges::count_if(world->ActiveUnits(), isOurs), 1);

    const auto hero = world->GameMode()->PlayerUnits().HeroPreset;
    // The sword raises her damage and must leave her speed at the attribute's base value.
    EXPECT_EQ(hero->UnitMovementSpeed(), AttributeDefinitionsTranslator::HeroMoveSpeedAttribute()->BaseValue());
    EXPECT_EQ(hero.As<IRangedUnitPreset>()->Range(), EquippedHero()->Range());

    float wound = 0;
    // Stops at the first moment an enemy has lost hit points, so that the wound is that of one
    // shot and not a sum of several.
    ASSERT_TRUE(game.RunUntil(
        [&] {
            for (const auto& unit : world->ActiveUnits())
                if (!isOurs(unit)) wound = std::max(wound, unit->MaxHitPoints() - unit->HitPoints());
            return wound > 0;
        },
        30));
    // Her damage without gear is that of a ranged Unit1 of the Castle Age, read from the
    // campaign's table and so free of bonuses.
    const UnitStats bare = CurrentCampaign().Definition()->UnitStatsForTimelines().GetStatsForUnit(
        0, CastleAge, UnitType::Unit1, /*isRanged=*/true, /*isPlayer=*/true);
    // The sword's 10 % must arrive in the shot itself: bare damage of 20 would make a wound of 22.
    EXPECT_NEAR(wound, bare.Damage() * 1.1f, 0.01);
}

} // namespace
} // namespace Entities
