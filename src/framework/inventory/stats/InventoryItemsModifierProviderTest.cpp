/*
 * Checks, with a hand-driven box in the role of an inventory module, that the provider keeps a
 * stat's resolver in step with the items in the box. A test puts charms into the box or takes them
 * out, which dispatches the added or removed signal, and reads the outcome from scratch stats or
 * from the provider's own update signal. A charm gains its base value again at each level, so a
 * total tells which charms count and at which level. The box never dispatches changed or
 * stateChanged, so news of a level-up has to reach the provider from the charm itself.
 */
#include "framework/inventory/stats/InventoryItemsModifierProvider.h"

#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct CharmBox : Object, virtual IReadOnlyInventoryItemsModule<TestCharm> {
    Ref<IInventoryModuleID> ModuleID() const override { return nullptr; }
    SignalWithEOF<>& InventoryChangedSignal() override { return changed; }
    ItemSignal<TestCharm>& ItemAddedEvent() override { return added; }
    ItemSignal<TestCharm>& ItemRemovedEvent() override { return removed; }
    ItemSignal<TestCharm>& ItemStateChangedEvent() override { return stateChanged; }
    const std::vector<Ref<TestCharm>>& GetAllItems() const override { return charms; }

    Ref<TestCharm> Add(float power) {
        charms.push_back(MakeCharm({TestBonus("TestPowerBonus", "Flat", power, power)}));
        added.Dispatch(charms.back());
        return charms.back();
    }
    void Remove(const Ref<TestCharm>& charm) {
        // Listeners hear of the charm when the list no longer has it, unlike in RemoveAll().
        std::erase(charms, charm);
        removed.Dispatch(charm);
    }

    // Reports them as a real module does: from the last to the first, while all are still listed.
    void RemoveAll() {
        for (const auto& charm : std::vector(charms.rbegin(), charms.rend()))
            removed.Dispatch(charm);
        charms.clear();
    }

    std::vector<Ref<TestCharm>> charms;
    SignalWithEOF<> changed;
    ItemSignal<TestCharm> added, removed, stateChanged;
};

// gtest builds a new fixture for each test, so no test sees another's charms or listeners.
struct ItemsModifierProvider : testing::Test, TestInventory {
    const Ref<CharmBox> box = New<CharmBox>();
    const Ref<InventoryItemsModifierProvider<TestCharm>> provider = New<InventoryItemsModifierProvider<TestCharm>>();
};

TEST_F(ItemsModifierProvider, AReceiverHasExactlyTheModifiersOfTheItemsThatAreThere) {
    const auto stats = DefineScratchStats();
    // One charm is there before Initialize() and one comes after AddProvider(), so both ways in
    // are covered: 1 + 10 = 11.
    const auto first = box->Add(1);
    provider->Initialize(box, &stats->Resolver());
    stats->Resolver().AddProvider(provider);
    const auto second = box->Add(10);
    EXPECT_EQ(stats->Power.CurrentValue(), 11);

    first->TryLevelUp();
    second->TryLevelUp();
    EXPECT_EQ(stats->Power.CurrentValue(), 22);

    box->Remove(second);
    // A charm that has left must not count any more, even when it grows: the 2 of the first charm
    // is all that stays.
    second->TryLevelUp();
    EXPECT_EQ(stats->Power.CurrentValue(), 2);

    provider->Dispose();
    first->TryLevelUp();
    box->Add(100);
    EXPECT_EQ(stats->Power.CurrentValue(), 0);
    EXPECT_TRUE(provider->GetCurrentModifiers().empty());
}

TEST_F(ItemsModifierProvider, AReceiverKeepsNothingOfItemsThatLeaveTogether) {
    const auto stats = DefineScratchStats();
    provider->Initialize(box, &stats->Resolver());
    stats->Resolver().AddProvider(provider);
    for (const float power : {1.f, 10.f, 100.f})
        box->Add(power);
    ASSERT_EQ(stats->Power.CurrentValue(), 111);

    box->RemoveAll();
    EXPECT_EQ(stats->Power.CurrentValue(), 0);
}

TEST_F(ItemsModifierProvider, AnnouncesItselfForEachItemThatComesOrGoesAndAnItemForItsOwnChange) {
    std::string heard;
    provider->ModifiersUpdatedSignal().AddListener(
        [&](IModifierProvider& changed) { heard += provider == &changed ? "all " : "one "; });
    const auto charm = box->Add(1);
    box->Add(2);

    // The box already has two charms, which gives the first two "all". The last one comes from
    // Dispose(), for the one charm still there.
    provider->Initialize(box);
    charm->TryLevelUp();
    box->Remove(charm);
    provider->Dispose();

    EXPECT_EQ(heard, "all all one all all ");
}

} // namespace
} // namespace Qorv
