/*
 * Checks the cards' assets against the running game: what artefacts do to a battle's numbers, in
 * which packs cards are found, when skills open, and what a new session restores. Cards are
 * claimed through the same reward claimer that the game uses. The effect on a battle is measured
 * by building a game mode, reading five numbers from it and comparing them with those read before
 * any card was claimed.
 */
#include "game/battle/skills/CardDefinitions.h"

#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/items/ItemRewardPresets.h"
#include "framework/rewards/generators/RollTableDefinition.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "testing/BootedGame.h"
#include "testing/TestEquipment.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

auto OwnedArtefacts() {
    return AGame::Service<PassiveCardsInventoryItemsModule>();
}

auto OwnedSkills() {
    return AGame::Service<EquippedCardsInventoryItemsModule>();
}

// Makes a card of level 1 in the definition's own rarity and claims it as a reward. A refused
// claim fails the test but doesn't stop it.
template <class TDefinition> void ClaimCard(const Ref<TDefinition>& definition) {
    const auto reward = New<ItemRewardInstance>(definition->GenerateItemInstance(definition->ItemRarity(), 1));
    EXPECT_TRUE(AGame::Service<IGlobalRewardClaimer>().As<GlobalRewardClaimer>()->TryClaim(reward));
}

// What cards can change in the first battle: damage, health, the gate, coins for a kill, and food.
std::array<float, 5> NumbersOfABattle() {
    // A fresh mode is built at each call, so that the numbers include the cards owned at that
    // moment. They are copied out before the mode is cleared.
    const auto mode = ClassicGameMode::GetModeForTimeline(0, 0, 0);
    mode->Initialize();
    const auto& fighter = mode->PlayerUnits().Unit1Preset;
    const std::array numbers{fighter->AttackDamage(), fighter->HitPoints().CurrentValue(),
                             mode->PlayerBase()->BaseHitPoints().CurrentValue(),
                             mode->EnemyUnits().Unit1Preset->EarnedCoins().CurrentValue(),
                             mode->PlayerFoodProduction()};
    mode->Clear();
    return numbers;
}

TEST(GameCards, EveryArtefactStrengthensTheNextBattleByItsPercentages) {
    BootedGame game;
    // Taken before any card is claimed, as the base for every comparison below.
    const auto plain = NumbersOfABattle();
    ASSERT_THAT(OwnedArtefacts()->AllItemDefinitions(), Not(testing::IsEmpty()));
    for (const auto& definition : OwnedArtefacts()->AllItemDefinitions()) {
        SCOPED_TRACE(definition->UniqueID());
        // Two copies are claimed before the level-up, which must then succeed. The promise is read
        // after it, so the test covers a level above the first.
        for (int copy = 0; copy < 2; ++copy)
            ClaimCard(definition);
        // The artefact is the only one owned, since each pass ends by removing all items. Without
        // that, the gains of earlier artefacts would add up.
        const auto artefact = OwnedArtefacts()->GetAllItems().at(0);
        EXPECT_TRUE(artefact->TryLevelUp());

        float promised = 0, gained = 0;
        for (const auto& modifier : artefact->GetCurrentModifiers())
            promised += modifier.As<IFloatModifier>()->Value();
        const auto numbers = NumbersOfABattle();
        // Adds up the relative change of all five numbers in percent. If damage goes from 10 to 11
        // and the rest stay, the sum is 100 * (11 / 10 - 1) = 10, which must match a modifier of
        // 10. A modifier that reaches none of the five numbers therefore fails the test.
        for (std::size_t stat = 0; stat < numbers.size(); ++stat)
            gained += 100 * (numbers[stat] / plain[stat] - 1);
        // Without this, an artefact that promises nothing and changes nothing would pass.
        EXPECT_GT(promised, 0);
        EXPECT_NEAR(gained, promised, 0.01);
        OwnedArtefacts()->RemoveAllItems();
    }
}

// What nobody can draw is never found.
TEST(GameCards, EachIsInThePackOfItsRarity) {
    BootedGame game;
    // Searches a pack's table for a record whose preset gives the card with this ID. Every record
    // is expected to hold an item preset.
    const auto isIn = [](const std::string& table, const std::string& id) {
        for (const auto& record : Assets::Load<RollTableDefinition>("packs/" + table)->Records())
            if (record->RewardPreset().As<ItemInstanceRewardPreset>()->Item()->BaseDefinition()->UniqueID() == id)
                return true;
        return false;
    };
    // Artefacts are looked up in the table named after their rarity, while all skills share one.
    for (const auto& artefact : OwnedArtefacts()->AllItemDefinitions())
        EXPECT_TRUE(isIn("artefacts/" + artefact->ItemRarity()->UniqueID(), artefact->UniqueID()))
            << artefact->UniqueID();
    for (const auto& skill : OwnedSkills()->AllItemDefinitions())
        EXPECT_TRUE(isIn("skills/any", skill->UniqueID())) << skill->UniqueID();
}

TEST(GameCards, EverySkillOpensWithAnAgeAndHasAStrengthThatLeavesTheArmyAlone) {
    BootedGame game;
    const auto plain = NumbersOfABattle();
    std::string ages;
    for (const auto& definition : OwnedSkills()->AllItemDefinitions()) {
        SCOPED_TRACE(definition->UniqueID());
        const auto requirement = definition->UnlockRequirement().As<ProgressRequirement>();
        // Collects timeline and age in the order of the definitions. A skill of timeline 0 and age
        // 1 adds "0.1 ", with a space after each, the last included.
        ages += Format("{0}.{1} ", requirement->TimelineIndex(), requirement->AgeIndex());

        ClaimCard(definition);
        // The card just claimed is taken to be the last in the list.
        const auto skill = OwnedSkills()->GetAllItems().back();
        const auto strength = skill->GetCurrentModifiers().at(0).As<IFloatModifier>();
        EXPECT_EQ(strength->Type(), FloatModifierType::Flat);
        // Each skill must grow stronger with its next level, whether its strength is a duration or
        // a percentage.
        EXPECT_GT(skill->GetModifiersForNextLevel(nullptr).at(0).As<IFloatModifier>()->Value(), strength->Value());
    }
    // Twelve skills: three open at the second age, two at each of the next four, and the last with
    // the second timeline. A new skill or another order of definitions changes this text.
    EXPECT_EQ(ages, "0.1 0.1 0.1 0.2 0.2 0.3 0.3 0.4 0.4 0.5 0.5 1.0 ");
    // Compared exactly and with every skill owned, so even a small change to one of the numbers
    // fails.
    EXPECT_EQ(NumbersOfABattle(), plain);
}

TEST(GameCards, TheNextSessionFindsTheArtefactsAndTheSkillsInTheirSlots) {
    {
        // The inner block ends the first session before the second begins, so what is found below
        // comes from what was saved.
        BootedGame game;
        ClaimCard(Assets::Load<PassiveCardDefinition>("inventory/items/artefacts/war-drum"));
        for (int index = 0; index < 3; ++index) {
            // The first three definitions go to skill-1, skill-2 and skill-3 in turn, which fixes
            // the order expected at the end.
            ClaimCard(OwnedSkills()->AllItemDefinitions()[index]);
            const auto slot =
                Assets::Load<EquippedCardSlotDefinition>(Format("inventory/slots/skills/skill-{0}", index + 1));
            OwnedSkills()->EquipController()->TrySetEquippedItem(slot, OwnedSkills()->GetAllItems().back(),
                                                                 DirtyFlag::OnEndOfFrame);
        }
    }
    BootedGame game;
    EXPECT_EQ(PrintItems(OwnedArtefacts()->GetAllItems()), "1war-drum:rare");
    EXPECT_EQ(OwnedArtefacts()->ReceivedCards(), 1);
    EXPECT_EQ(PrintEquipped(OwnedSkills()->EquipController()),
              "skill-1=1mend:skill skill-2=1war-cry:skill skill-3=1frost:skill");
}

} // namespace
} // namespace Entities
