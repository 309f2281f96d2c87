#pragma once
// A small catalogue of items, and a test game with an inventory manager and two modules that hold them.
//
//   items      stick, axe (type "hand"); cap (type "head")
//   stacks     ore, wood (gone when used up); token (stays at zero)
//   rarities   tin, silver, gold, in rising order
//
//   TestInventory game;
//   const auto axe = game.Give("axe", "silver", 3);
//   game.Stacks()->AddItem(MakeStack("ore", 5));
//   game.Reboot();
//   EXPECT_EQ(PrintItems(game.Manager()->GetAllItems()), "axe:silver:3 5ore");

#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/items/AInventoryItemsModule.h"
#include "framework/inventory/items/AItemStackInstance.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "testing/TestGame.h"

#include <map>

namespace Qorv {

class ARequirement;

class TestItemDefinition : public BaseItemDefinition, public virtual IItemDefinitionWithUnlock {
public:
    static void Describe(TypeBuilder<TestItemDefinition>& type);

    Ref<ARequirement> UnlockRequirement() const override { return Requirement; }
    void InitializeRuntime() override { ++RuntimeDepth; }
    void TerminateRuntime() override { --RuntimeDepth; }

    Ref<BaseItemTypeDefinition> ItemType;
    bool DeleteOnZeroStack = true;
    Ref<ARequirement> Requirement;
    int RuntimeDepth = 0;
};

// Levels up for free, to level 10. A test derives from it for whatever else its items should have.
class TestItem : public AItemInstance<TestItemDefinition>,
                 public virtual IItemInstanceWithType,
                 public virtual IItemWithRarity,
                 public virtual IItemWithLevelUp,
                 public virtual IItemWithMaxLevel {
public:
    static void Describe(TypeBuilder<TestItem>& type);

    TestItem() = default;
    TestItem(const Ref<TestItemDefinition>& definition, const Ref<BaseRarityDefinition>& rarity, int level)
        : AItemInstance(definition), Rarity_(rarity), Level_(level) {}

    Ref<IItemInstance> GetCopy() const override { return New<TestItem>(*this); }
    bool IsValid() const override { return AItemInstance::IsValid() && Rarity_ && Rarity_->IsValid(); }
    Ref<IItemTypeDefinition> Type() const override { return Definition()->ItemType; }

    Ref<IRarityDefinition> Rarity() const override { return Rarity_; }
    bool TrySetRarity(const Ref<IRarityDefinition>& newRarity) override;

    int Level() const override { return Level_; }
    int MaxLevel() const override { return 10; }
    bool TrySetLevel(int level) override;
    bool CanLevelUp() override { return !IsMaxLevel(); }
    bool TryLevelUp() override { return TrySetLevel(Level_ + 1); }

private:
    Ref<BaseRarityDefinition> Rarity_;
    int Level_ = 1;
};

class TestStack : public AItemStackInstance<TestItemDefinition> {
public:
    TestStack() = default;
    TestStack(const Ref<TestItemDefinition>& definition, int count) : AItemStackInstance(definition, count) {}

    Ref<IItemInstance> GetCopy() const override { return New<TestStack>(*this); }
    bool DeleteOnZeroStack() const override { return Definition()->DeleteOnZeroStack; }
};

class TestItemsSaveData : public AInventorySaveData<TestItem> {
    Ref<List> CreateInventoryItemsData() const override;
};
class TestStacksSaveData : public AInventorySaveData<TestStack> {
    Ref<List> CreateInventoryItemsData() const override;
};

// Their IDs are the assets "test/modules/items" and "test/modules/stacks".
class TestItemsModule : public AInventoryItemsModule<TestItemsSaveData, TestItem, TestItemsModule> {};
class TestStacksModule : public AInventoryItemsModule<TestStacksSaveData, TestStack, TestStacksModule> {};

// The catalogue joins the game's own definitions, whose global data is loaded too.
class TestInventory : public TestGame {
public:
    // The entries that saves/game holds at the start. The modules' own are "testItems" and "testStacks".
    explicit TestInventory(const std::map<std::string, std::string>& savedEntries = {});

    // Starts the manager and the two modules again, from what was saved.
    void Reboot() override;

    Ref<IInventoryManager> Manager() const { return AGame::Service<IInventoryManager>(); }
    Ref<TestItemsModule> Items() const { return AGame::Service<TestItemsModule>(); }
    Ref<TestStacksModule> Stacks() const { return AGame::Service<TestStacksModule>(); }

    // Makes an item and adds it.
    Ref<TestItem> Give(std::string_view id, std::string_view rarity = "tin", int level = 1);
    // Builds an object with this one component, and loads it as start-up would.
    Ref<SceneObject> LoadService(std::string_view componentJson);
    void LoadManager();

private:
    void Start();
};

// These need a TestInventory. The assets are "test/items/ID", "test/rarities/ID" and "test/types/ID".
Ref<TestItemDefinition> TestDefinition(std::string_view id);
Ref<BaseRarityDefinition> TestRarity(std::string_view id);
Ref<BaseItemTypeDefinition> TestItemType(std::string_view id);
Ref<TestItem> MakeItem(std::string_view id, std::string_view rarity = "tin", int level = 1);
Ref<TestStack> MakeStack(std::string_view id, int count = 1);

// Any item, as "stick", "axe:silver:3" or "5ore": the rarity tin and the level 1 are left out.
std::string PrintItem(const Ref<IItemInstance>& item);
template <class T> std::string PrintItems(const std::vector<Ref<T>>& items) {
    std::string text;
    for (const Ref<T>& item : items)
        text += (text.empty() ? "" : " ") + PrintItem(item);
    return text;
}

} // namespace Qorv
