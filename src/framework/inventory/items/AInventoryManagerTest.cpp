/*
 * Runs the manager and its modules together in a small test game that has one module for single
 * items and one for stacks. The tests follow items through adding, lookup and removal, count the
 * change signals per frame, and check how IDs continue after a load. The last two turn to order:
 * what happens to items and modules that exist before the manager does, and what a waiting module
 * gets to hear.
 */
#include "framework/inventory/items/AInventoryManager.h"

#include "framework/inventory/items/AInventoryModule.h"
#include "testing/TestItems.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Notes the classes of the modules that it is offered, until it has seen the one that it wants.
class ModuleSeeker : public AInventoryModule {
public:
    using AInventoryModule::StopWaitingForModules;
    using AInventoryModule::WaitForModules;
    Ref<IInventoryModuleID> ModuleID() const override { return nullptr; }

    std::string wanted;
    std::vector<std::string> seen;

private:
    void HandleModuleAvailable(const Ref<IInventoryModule>& module) override {
        seen.push_back(module.AsObject()->TypeName());
        // This stops from inside the handler, so it covers stopping both during the replay of
        // known modules and during a dispatch of the registered event.
        if (seen.back() == wanted) StopWaitingForModules();
    }
};
REGISTER_TYPE(ModuleSeeker);

void DestroyManager(TestInventory& game) {
    Destroy(game.Manager().As<Component>());
    game.RunFrames();
}

TEST(AInventoryManager, SendsEachItemToItsModuleAndFindsItThere) {
    TestInventory game;
    const auto manager = game.Manager();
    std::vector<std::string> story;
    const auto hear = [&](std::string sign) {
        // The sign is captured by copy because the parameter of hear is gone by the time an event
        // arrives, while story outlives the listeners' use of it.
        return [&story, sign](const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) {
            story.push_back(sign + PrintItem(item) + " in " + module.AsObject()->TypeName());
        };
    };
    manager->ItemAddedEvent().AddListener(hear("+"));
    manager->ItemRemovedEvent().AddListener(hear("-"));
    manager->ItemStateChangedEvent().AddListener(hear("~"));

    const auto ore = MakeStack("ore", 2);
    const auto axe = MakeItem("axe");
    EXPECT_TRUE(manager->IsCompatible(ore) && manager->TryAddItem(ore) && manager->TryAddItem(axe));
    EXPECT_FALSE(manager->IsCompatible(nullptr) || manager->TryAddItem(nullptr));
    axe->TryLevelUp();

    Ref<IItemInstance> found;
    EXPECT_TRUE(manager->TryGetItem(ore->UniqueID(), found) && found == ore && manager->HasItem(ore));
    // Before this line found still holds the ore, so its second operand shows that a failed lookup
    // clears the result. The last operand shows that an equal stack doesn't count as the same
    // item: identity decides.
    EXPECT_FALSE(manager->TryGetItem(99, found) || found || manager->HasItem(MakeStack("ore", 2)));
    EXPECT_EQ(PrintItems(manager->GetAllItems(&Ref<IItemInstance>::Is<IItemWithLevel>)), "axe:2");

    EXPECT_TRUE(manager->RemoveItem(ore->UniqueID()) && manager->RemoveItem(axe));
    EXPECT_THAT(story, ElementsAre("+2ore in TestStacksModule", "+axe in TestItemsModule", "~axe:2 in TestItemsModule",
                                   "-2ore in TestStacksModule", "-axe:2 in TestItemsModule"));
}

TEST(AInventoryManager, SignalsOnceForEachModuleThatChangedInTheFrame) {
    TestInventory game;
    int changes = 0;
    game.Manager()->InventoryChangedSignal().AddListener([&] { ++changes; });
    // Two changes to the axe fall into one frame and one module, so they make one signal. The ore
    // in the other module makes the second.
    game.Give("axe")->TryLevelUp();
    game.Stacks()->AddItem(MakeStack("ore"));
    EXPECT_EQ(changes, 0);
    game.RunFrames(2);
    EXPECT_EQ(std::exchange(changes, 0), 2);

    // A reset signals once for all modules together and before it returns, even with the
    // end-of-frame flag, so no frame has to run before the count is checked.
    game.Manager()->ResetInventory(DirtyFlag::OnEndOfFrame);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(game.Manager()->GetAllItems().size(), 0u);
}

TEST(AInventoryManager, FindsAModuleByTheVeryIDAndForgetsADestroyedOne) {
    TestInventory game;
    const auto id = Assets::Load<InventoryModuleID>("test/modules/stacks");
    Ref<IInventoryItemsModule> module;
    // The clone has the same content but is another object, and modules are looked up by the ID
    // object itself.
    EXPECT_FALSE(IInventoryModule::TryGet(Assets::Clone(*id).As<IInventoryModuleID>(), module));
    EXPECT_TRUE(IInventoryModule::TryGet(id, module) && module == game.Stacks());

    const auto seeker = game.Add<ModuleSeeker>();
    game.RunFrames();
    // The seeker has already joined when it started, so this second registration must add nothing:
    // two modules of the game and the seeker make 3.
    game.Manager()->RegisterModule(seeker);
    EXPECT_EQ(game.Manager()->Modules().size(), 3u);
    Destroy(seeker);
    Destroy(game.Stacks());
    game.RunFrames();
    EXPECT_THAT(game.Manager()->Modules(), ElementsAre(game.Items()));
}

TEST(AInventoryManager, PassesOverSavedIDsExceptDamagedOnes) {
    // The counter starts at 5. The largest int has no successor, so it counts as damaged and is
    // ignored, which gives 6. An item whose definition is gone still keeps its ID, so 40 leads to
    // 41, just as 80 leads to 81.
    for (const auto& [definition, savedID, nextID] :
         {std::tuple("ore", std::numeric_limits<int>::max(), 6), {"retired", 40, 41}, {"ore", 80, 81}}) {
        TestInventory game({{"lastItemID", "5"},
                            {"testStacks", Format(R"({{"ItmsDat": {{"Items": [{{"Id": {0}, "ItmDef": "{1}"}}]}}}})",
                                                  savedID, definition)}});
        game.TakeErrors(); // Of the definition that has left the game.
        EXPECT_EQ(game.Give("axe")->UniqueID(), nextID);
    }
}

TEST(AInventoryManager, ThatComesLatePicksUpModulesAndItemsThatWaitedForIt) {
    TestInventory game;
    const auto isAxe = [](const Ref<TestItemDefinition>& definition) { return definition->UniqueID() == "axe"; };
    const auto definition = game.Manager()->GetItemDefinitions<TestItemDefinition>(isAxe).at(0);
    EXPECT_EQ(definition->RuntimeDepth, 1);
    DestroyManager(game);
    EXPECT_EQ(definition->RuntimeDepth, 0);

    const auto axe = MakeItem("axe");
    // Two errors come from one item. The constructor asks for an ID before it sets the definition,
    // hence the null definition in the first message. As -1 doesn't count as an ID, UniqueID asks
    // again here, and now the axe can be named.
    EXPECT_EQ(axe->UniqueID(), -1);
    EXPECT_THAT(
        game.TakeErrors(),
        ElementsAre("Inventory manager not initialized! Item with null definition will be assigned ID = -1 for now...",
                    "Inventory manager not initialized! Item 'axe' will be assigned ID = -1 for now..."));
    const auto waiting = game.Add<ModuleSeeker>(), resigned = game.Add<ModuleSeeker>();
    waiting->WaitForModules();
    resigned->WaitForModules();
    // There is no manager yet, so this has to cancel the pending request for the service instead
    // of removing a listener.
    resigned->StopWaitingForModules();
    game.RunFrames();

    game.LoadManager();
    EXPECT_EQ(axe->UniqueID(), 1);
    // Both seekers appear, the waiting one itself included, because giving up the wait doesn't
    // keep a module from joining the manager.
    EXPECT_THAT(waiting->seen, ElementsAre("TestItemsModule", "TestStacksModule", "ModuleSeeker", "ModuleSeeker"));
    EXPECT_THAT(resigned->seen, ElementsAre());
}

TEST(AInventoryModule, HearsOfEveryModuleOnceUntilItStopsWaiting) {
    TestInventory game;
    const auto satisfied = game.Add<ModuleSeeker>(), curious = game.Add<ModuleSeeker>();
    satisfied->wanted = "TestItemsModule";
    curious->wanted = "ModuleSeeker";
    satisfied->WaitForModules();
    curious->WaitForModules();
    // The repeated call must change nothing, or each module would be seen twice.
    curious->WaitForModules();
    game.RunFrames();
    EXPECT_THAT(satisfied->seen, ElementsAre("TestItemsModule"));
    // It stops at the first ModuleSeeker, so the other seeker isn't noted.
    EXPECT_THAT(curious->seen, ElementsAre("TestItemsModule", "TestStacksModule", "ModuleSeeker"));
}

} // namespace
} // namespace Qorv
