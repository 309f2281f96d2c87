/*
 * Checks that a reboot within the running process ends up where a new session would. The main test
 * reboots from each of the Moments, compares possessions, equipment and damage with those from
 * before, and compares a Census with that of a game booted anew on the same saves. Two more tests
 * reboot at successive frames of loading and after repeated battles. The helpers ask global
 * services, so a BootedGame has to be alive whenever they are called.
 */
#include "framework/analytics/sessions/SessionsCounterHandler.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/data/variables/Variables.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/units/IAttackTarget.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "game/common/Game.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

#include <set>

namespace Entities {
namespace {

using Facts = std::multiset<std::string>;
using testing::ContainerEq;

// All that a boot has brought about: the services, the listeners, and each object by scene and path.
Facts Census() {
    // Facts is a multiset, so two objects with the same path, or two services of one type, make
    // two entries, and a double left by a reboot shows up as a difference.
    Facts facts{Format("{0} handlers", AGame::GlobalEventAggregator()->GetNumberOfHandlers()),
                Format("time scale {0}", Time::Scale()), Format("battle {0}", LevelWorld::IsGameInProgress().Value())};
    for (const auto& [key, service] : AGame::Services())
        facts.insert(service ? service->TypeName() : "a destroyed service");
    for (const Ref<Transform>& transform : Scene::FindAllComponents<Transform>(Search::IncludeInactive)) {
        const SceneObject& object = transform->GetObject();
        facts.insert(object.GetScene()->Name() + object.Path() + (object.ActiveInHierarchy() ? "" : " (inactive)"));
    }
    return facts;
}

// The last test relies on this order: coins, games played, won, lost.
std::vector<int> Possessions() {
    return {Coins(), Saved<int>("campaign/games-played"), Saved<int>("menu/games-won"), Saved<int>("menu/games-lost")};
}

Ref<IEquipController> SkillSlots() {
    return AGame::Service<EquippedCardsInventoryItemsModule>()->EquipController();
}

// A bonus that a reboot had lost, or applied twice, would show here.
float DamageOfAFighter() {
    // The mode is made for this one reading and cleared again, since a Census is taken soon after
    // the second call.
    const auto mode = ClassicGameMode::GetModeForTimeline(0, 0, 0);
    mode->Initialize();
    const float damage = mode->PlayerUnits().Unit1Preset->AttackDamage();
    mode->Clear();
    return damage;
}

std::string Equipment() {
    return PrintItems(AGame::Service<IInventoryManager>()->GetAllItems()) +
           PrintEquipped(TestGear::Gear()->EquipController()) + PrintEquipped(SkillSlots());
}

Ref<LevelWorld> World(BootedGame& game) {
    return game.ComponentOf<LevelWorld>("MainScreen");
}

// ASSERT_TRUE needs a function that returns void and leaves only this one, so a caller goes on
// after a failure here. The fight counts as begun once the first coins are collected.
void Fight(BootedGame& game) {
    game.TapAndWait("Play");
    Assets::Load<FloatVariable>("battle/variables/food")->SetValue(200);
    // After a victory the enemy is an age ahead, and a few units may all fall without a kill.
    for (int units = 0; units < 10; ++units)
        game.Tap("Units/Unit1");
    const Ref<LevelWorld> world = World(game);
    ASSERT_TRUE(game.RunUntil([&] { return world->CollectedCoins() > 0; }));
}

void Win(BootedGame& game) {
    Fight(game);
    Defeat(*World(game), Teams::Enemy);
}

// This stops with the NoThanks button on screen and not yet pressed, so callers choose when the
// coins are paid out.
void WinAndSeeTheResult(BootedGame& game) {
    Win(game);
    game.WaitFor("NoThanks");
    game.RunSeconds(0.8);
}

// Nothing of this is saved yet when the reboot comes.
void DressTheHero(BootedGame&) {
    TestGear::Wear(TestGear::GiveGear("star-lance", "rare", 3));
    TestGear::Materials()->GenerateRandomMaterials(2);
}

// The instance returned is the one handed to the inventory, so a caller can equip that very card.
template <class TDefinition> Ref<IItemInstance> GiveCard(const char* id) {
    const auto definition = Assets::Load<TDefinition>(id);
    const auto card = definition->GenerateItemInstance(definition->ItemRarity(), 1);
    AGame::Service<IInventoryManager>()->TryAddItem(card);
    return card;
}

void DrawCards(BootedGame&) {
    GiveCard<PassiveCardDefinition>("inventory/items/artefacts/flint");
    // The second flint is on purpose: equal cards must come through a reboot as well.
    GiveCard<PassiveCardDefinition>("inventory/items/artefacts/flint");
    const auto skill = GiveCard<EquippedCardDefinition>("inventory/items/skills/mend");
    const auto slot = Assets::Load<BaseEquipmentSlotDefinition>("inventory/slots/skills/skill-1");
    ASSERT_TRUE(SkillSlots()->TrySetEquippedItem(slot, skill, DirtyFlag::OnEndOfFrame));
}

void FightWithTheHero(BootedGame& game) {
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    DressTheHero(game);
    DrawCards(game);
    // The main screen has built its battle already, and builds the next when the player comes back to it.
    UnlockUpgrades();
    for (const char* button : {"UpgradesTab", "BattleTab", "Play", "Units/Hero"})
        game.TapAndWait(button, 0.6);
}

// The name becomes the end of the test's name through PrintTo, so it must be unique and made of
// letters, digits or underscores. A plain function pointer means that the lambdas below can't
// capture anything.
struct Moment {
    const char* name;
    void (*reach)(BootedGame& game);

    friend void PrintTo(const Moment& moment, std::ostream* out) { *out << moment.name; }
};

// An entry that ends with Tap instead of TapAndWait hands over at once, so the reboot falls into
// the opening of a window or the change of screens.
const Moment Moments[] = {
    {"Menu", [](BootedGame&) {}},
    {"OpeningWindow", [](BootedGame& game) { game.Tap("TopPanel/Settings"); }},
    {"ChangingScreens", [](BootedGame& game) { UnlockUpgrades(), game.Tap("UpgradesTab"); }},
    {"NewEquipment", DressTheHero},
    {"NewCards", DrawCards},
    {"Battle", Fight},
    {"BattleWithTheHero", FightWithTheHero},
    {"PausedBattle", [](BootedGame& game) { Fight(game), game.TapAndWait("Hud/Pause"); }},
    {"Video", [](BootedGame& game) { game.TapAndWait("Play"), game.TapAndWait("ExtraFood", 1); }},
    {"FallingGate", Win},
    {"Victory", WinAndSeeTheResult},
    {"FlyingCoins", [](BootedGame& game) { WinAndSeeTheResult(game), game.TapAndWait("NoThanks", 0.3); }},
};

class Reboot : public testing::TestWithParam<Moment> {};

TEST_P(Reboot, ComesUpAsANewSessionWouldAndPlaysOn) {
    Facts rebooted;
    {
        BootedGame game;
        game.RunSeconds(0.6);
        GetParam().reach(game);
        const std::string equipment = Equipment();
        const float damage = DamageOfAFighter();
        // Twice, as an impatient player would.
        GameRebootUtility::Reboot();
        // These are read after the first request, so anything that the request itself might credit
        // is already among the expected values.
        const std::vector<int> owned = Possessions();
        game.Reboot();
        game.RunSeconds(1);
        // The boot counted 1 and the reboot 2, since the loader runs through its ending again.
        EXPECT_EQ(Game::AppOpenCount(), 2);
        EXPECT_THAT(Possessions(), ContainerEq(owned));
        EXPECT_EQ(Equipment(), equipment);
        EXPECT_FLOAT_EQ(DamageOfAFighter(), damage);
        // The Census has to come before the fight, which would add units and change the world.
        rebooted = Census();
        Fight(game);
    }
    BootedGame game;
    // This is the same second that the rebooted game was given, so both counts are taken equally
    // long after loading.
    game.RunSeconds(1);
    EXPECT_THAT(rebooted, ContainerEq(Census()));
}

// The names come out as From/Reboot.ComesUpAsANewSessionWouldAndPlaysOn/Menu and so on.
INSTANTIATE_TEST_SUITE_P(From, Reboot, testing::ValuesIn(Moments), testing::PrintToStringParamName());

TEST(RebootDuringLoading, StartsAfreshFromEveryFrame) {
    Facts undisturbed;
    {
        BootedGame game;
        game.RunSeconds(0.5);
        undisturbed = Census();
    }
    // Each pass boots anew and reboots one frame later than the last: after 0 frames, 1, 2 and so
    // on. The flag is read before the reboot, so the final pass is the first in which loading was
    // already over. It is an int because it shares its declaration with the counter.
    for (int frames = 0, isLoaded = false; !isLoaded; ++frames) {
        SCOPED_TRACE(frames);
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        game.Start();
        game.RunFrames(frames);
        isLoaded = AGame::IsLoaded();
        game.Reboot();
        game.RunSeconds(0.5);
        EXPECT_THAT(Census(), ContainerEq(undisturbed));
    }
}

TEST(RebootAgainAndAgain, LeavesNothingInMemoryAndNobodyListeningTwice) {
    BootedGame game;
    // The wait for a new session would be in memory at one count and over at the next.
    game.RunUntil([] { return SessionsCounterHandler::SessionsCounter() > 0; });
    const auto objectsAfterABattleAndAReboot = [&] {
        game.RunSeconds(0.6);
        Fight(game);
        game.Reboot();
        game.RunSeconds(0.6);
        return Object::CountInMemory();
    };
    // The measure is taken after a whole round and not at boot, so whatever a first battle loads
    // and keeps is in both counts. Only growth from one round to the next fails.
    const std::size_t atFirst = objectsAfterABattleAndAReboot();
    EXPECT_EQ(objectsAfterABattleAndAReboot(), atFirst);

    const int before = Coins();
    WinAndSeeTheResult(game);
    const int collected = *World(game)->CollectedCoins();
    game.TapAndWait("NoThanks", 2);
    // Three battles were begun, but the reboots cut the first two short, so one game is played,
    // one won and none lost. The collected coins are read before NoThanks pays them out.
    EXPECT_THAT(Possessions(), testing::ElementsAre(before + collected, 1, 1, 0));
}

} // namespace
} // namespace Entities
