/*
 * Tests abilities in a booted game: how behaviours are added, modified and removed, how levels
 * count, and what the level-up window offers. A small strike with a base damage of 100 makes the
 * effect of a modifier easy to read off. The tests mix the game's own definitions, loaded by name,
 * with ones they define themselves, and change state mainly through the services.
 */
#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/view/windows/BaseWindowController.h"
#include "game/battle/abilities/StatModifiers.h"
#include "game/battle/abilities/behaviours/AModifiableBehaviourInstance.h"
#include "game/battle/abilities/behaviours/ModifiableBehaviourManager.h"
#include "game/battle/abilities/model/AbilityConstraints.h"
#include "game/battle/abilities/model/AbilityManager.h"
#include "game/battle/abilities/window/AbilityDisplays.h"
#include "game/common/views/StarLevelDisplay.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {

namespace {

using Change = ModifiableBehaviourChangeType;

class TestStrike : public AModifiableBehaviourInstance, public virtual IDamageVariableOwner {
public:
    using AModifiableBehaviourInstance::AModifiableBehaviourInstance;
    FloatModifiableVariable& Damage() override { return damage_; }

private:
    // This list is how modifiers find the damage. It holds a pointer to the member, not a copy.
    void PopulateModifiableVariables(ModifiableVariableList& variables) override { variables.push_back(&damage_); }

    FloatModifiableVariable damage_ = 100;
};

struct TestStrikeTemplate : AModifiableBehaviourTemplate {
    Ref<IModifiableBehaviourInstance> GenerateInstance(const Ref<IModifiableBehaviourDefinition>& definition) override {
        return New<TestStrike>(*this, definition);
    }
};
// Lets the definitions in the tests name this template as their "$type".
REGISTER_TYPE(TestStrikeTemplate);

Ref<AAbilityDefinition> AbilityNamed(const std::string& name) {
    return Assets::Load<AAbilityDefinition>("abilities/definitions/" + name);
}

// The list repeats the same ability, and each entry counts as one level: 2 gives two entries and
// so level two.
void GrantLevels(const Ref<AAbilityDefinition>& ability, int levels) {
    AGame::Service<AbilityManager>()->AddAbilities(AbilityDefinitionList(levels, ability));
}

TEST(Abilities, BehavioursAreReportedAndModifiedOnlyWhileTheyAreListed) {
    BootedGame game;
    Assets::Define("test/strike", R"({"$type": "ModifiableBehaviourDefinition", "UniqueID": "strike",
        "Template": {"$type": "TestStrikeTemplate"}})");
    const Ref<IModifiableBehaviourDefinition> definition = Assets::Load<ModifiableBehaviourDefinition>("test/strike");
    const auto behaviours = AGame::Service<ModifiableBehaviourManager>();
    std::vector<Change> changes;
    behaviours->SystemUpdateRequest().AddListener([&](const auto&, Change change) { changes.push_back(change); });

    const auto container = behaviours->Add(definition);
    // Adding the same definition again gives the container that is already there.
    EXPECT_EQ(behaviours->Add(definition), container);
    FloatModifiableVariable& damage = container->BehaviourInstance().As<TestStrike>()->Damage();
    GrantLevels(AbilityNamed("whetstone"), 1);
    // The first level of whetstone takes the damage from 100 to 110.
    EXPECT_FLOAT_EQ(damage, 110);

    // Forgets what adding and granting have reported, so that only the changes below are compared.
    changes.clear();
    damage.BaseValue(200);
    EXPECT_TRUE(behaviours->Remove(container));
    EXPECT_FALSE(behaviours->Remove(container));
    // The container still holds the behaviour, so the variable can be read after the removal. It
    // shows the bare new base, without whetstone's share.
    EXPECT_FLOAT_EQ(damage, 200);
    // The second Remove found nothing and so reported nothing.
    EXPECT_THAT(changes, testing::ElementsAre(Change::Updated, Change::Removed));
}

TEST(Abilities, AnActiveOneModifiesOnlyItsOwnBehaviourByItsHighestLevel) {
    BootedGame game;
    // The values 1, 2 and 3 tell the possible rules apart. At level two the damage is 102 if only
    // the highest level counts, and would be 103 if levels one and two were added up.
    Assets::Define("test/active", R"({"$type": "ActiveAbilityDefinition", "UniqueID": "active",
        "Template": {"$type": "TestStrikeTemplate"}, "LevelPresets": [
        {"Modifiers": [{"$type": "DamageMultiplierModifier", "Value": 1}]},
        {"Modifiers": [{"$type": "DamageMultiplierModifier", "Value": 2}]},
        {"Modifiers": [{"$type": "DamageMultiplierModifier", "Value": 3}]}]})");
    const auto active = Assets::Load<AAbilityDefinition>("test/active");
    const auto abilities = AGame::Service<AbilityManager>();
    // A strike of the same class but made for volley, and registered as a receiver directly. It
    // shows whether a modifier reaches too far.
    const auto bystander = New<TestStrike>(TestStrikeTemplate(), AbilityNamed("volley"));
    AGame::Service<ModifierManager>()->AddReceiver(bystander);

    GrantLevels(active, 2);
    const auto strike = abilities->CurrentState()->ActiveAbilities().at(0)->BehaviourInstance().As<TestStrike>();
    EXPECT_FLOAT_EQ(strike->Damage(), 102);
    EXPECT_FLOAT_EQ(bystander->Damage(), 100);
    // The strike has a damage variable but no hit points, and the constraint tells the two
    // modifiers apart accordingly.
    EXPECT_TRUE(active->DefaultModifierConstraint()->CanConstraint(DamageMultiplierModifier()));
    EXPECT_FALSE(active->DefaultModifierConstraint()->CanConstraint(HitPointsModifier()));

    Assets::Define("test/group", R"({"$type": "AbilityGroupDefinition", "Abilities": ["test/active"]})");
    const AbilityGroupModifierApplyConstraint group(Assets::Load<AbilityGroupDefinition>("test/group"));
    // Both are TestStrikes, so it is the ability behind each that decides, not the class.
    EXPECT_TRUE(group.CanApplyTo(*strike));
    EXPECT_FALSE(group.CanApplyTo(*bystander));

    GrantLevels(AbilityNamed("whetstone"), 7);
    // Seven levels were granted, yet the damage is 150: at 10 for each level that is five, so the
    // surplus adds nothing.
    EXPECT_FLOAT_EQ(bystander->Damage(), 150);
    abilities->CurrentState()->RemoveAll();
    // The bystander is still registered, so its return to 100 shows that the modifiers themselves
    // are gone.
    EXPECT_FLOAT_EQ(bystander->Damage(), 100);
    EXPECT_FALSE(abilities->HasAbility(active));
    EXPECT_TRUE(AGame::Service<ModifiableBehaviourManager>()->Containers().empty());
}

TEST(Abilities, TheLastChoiceIsAnEvolutionAndThenComeCoins) {
    BootedGame game;
    const auto abilities = AGame::Service<AbilityManager>();
    EXPECT_EQ(abilities->GenerateLevelUpAbilities().size(), 3u);
    EXPECT_THAT(AbilityNamed("whetstone")->EvolvingAbilities(), testing::ElementsAre(AbilityNamed("volley")));
    // Five levels of everything on offer use up the ordinary choices and leave the evolution as
    // the only one.
    for (const AbilityObtainBundle& available : abilities->GetAllAvailableAbilities())
        GrantLevels(available.Definition, 5);
    // Full levels alone do not bring the evolution. It has to be chosen.
    EXPECT_FALSE(abilities->HasAbility(AbilityNamed("arrow-storm")));

    DebugCommands::Parse("ability-level-up")();
    // Gives the window time to open before its contents are read.
    game.RunSeconds(0.6);
    EXPECT_FALSE(game.Find("Choice2"));
    EXPECT_TRUE(game.Find("Choice1/New"));
    EXPECT_EQ(game.TextOf("Choice1/Name"), "Arrow Storm");
    game.TapAndWait("Choice1");
    // The evolution takes the place of volley, while whetstone stays.
    EXPECT_TRUE(abilities->HasAbility(AbilityNamed("arrow-storm")));
    EXPECT_FALSE(abilities->HasAbility(AbilityNamed("volley")));
    EXPECT_TRUE(abilities->HasAbility(AbilityNamed("whetstone")));
    EXPECT_EQ(abilities->CurrentState()->ActiveAbilities().back()->SlotIndex(), 2);

    // The window is kept between openings, and must not grant its last choice again.
    abilities->OpenLevelUpWindow();
    game.RunSeconds(0.6);
    game.ComponentOf<BaseWindowController>("AbilityWindow")->CloseWindow();
    game.RunSeconds(0.6);
    // Asks for level two because a second grant would show only there: the ability itself is owned
    // either way.
    EXPECT_FALSE(abilities->HasAbilityOfLevel(AbilityNamed("arrow-storm"), 2));

    // With the one level already taken this makes five. Volley left with the evolution and is
    // granted anew, so that no choice remains and the window offers coins.
    GrantLevels(AbilityNamed("arrow-storm"), 4);
    GrantLevels(AbilityNamed("volley"), 5);
    const int coins = Coins();
    abilities->OpenLevelUpWindow();
    game.RunSeconds(0.6);
    game.TapAndWait("TakeCoins");
    // The reward is read from the configuration, so the test holds when the amount is changed
    // there.
    EXPECT_EQ(Coins(), coins + abilities->AbilityActionConfig()->CoinsReward());
}

} // namespace

} // namespace Entities
