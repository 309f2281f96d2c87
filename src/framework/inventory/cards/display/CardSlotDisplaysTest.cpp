/*
 * Tests how the card in a slot reaches a slot state, once through a display built from JSON and
 * once through states made directly. The fixture starts the skills service, and its helper puts
 * each new card into the one slot that the tests share, so a later card replaces the earlier one.
 */
#include "framework/inventory/cards/display/BaseEquippedCardSlotDisplay.h"
#include "framework/inventory/cards/display/CardSlotStateData.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct CardSlots : testing::Test, TestGear {
    CardSlots() { StartService("skills"); }

    static auto Skills() { return AGame::Service<EquippedCardsInventoryItemsModule>(); }
    Ref<EquippedCardItemInstance> EquipSkill(const std::string& id) {
        const auto definition = Assets::Load<AEquippedCardDefinition>("inventory/items/skills/" + id);
        const auto card = New<EquippedCardItemInstance>(
            definition, Assets::Load<BaseRarityDefinition>("inventory/rarities/skill"), 1);
        Skills()->AddItem(card);
        Skills()->EquipController()->TrySetEquippedItem(slot, card, DirtyFlag::OnEndOfFrame);
        return card;
    }

    // Loaded before the constructor body runs, so the slot asset exists before the service starts.
    const Ref<EquippedCardSlotDefinition> slot =
        Assets::Load<EquippedCardSlotDefinition>("inventory/slots/skills/skill-1");
};

TEST_F(CardSlots, ASlotDisplayShowsItsCardAndDisposesItsState) {
    const auto frost = EquipSkill("frost");
    const auto root = Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [
        {"template": "ui/items/skill-slot-parts", "components": [{"$type": "BaseEquippedCardSlotDisplay",
         "ItemMasterDisplay": "#.", "EquippedCardSlotDefinition": "inventory/slots/skills/skill-1"}]}]})");
    const auto display = root->GetComponentInChildren<BaseEquippedCardSlotDisplay>();
    EXPECT_EQ(display->ItemMasterDisplay()->Item(), frost);
    // The display isn't linked again here, so the new card can only arrive through the state that
    // follows the slot.
    const auto mend = EquipSkill("mend");
    EXPECT_EQ(display->ItemMasterDisplay()->Item(), mend);

    // Held beyond the life of the display, so that it can be asked after the next card is
    // equipped. A state that still followed the slot would then be occupied by gust.
    const auto state = display->LinkedSlotState();
    DestroyNow(root);
    EquipSkill("gust");
    EXPECT_FALSE(state->IsOccupied());
}

TEST_F(CardSlots, AStateFollowsOnlyWhileItIsSwitchedOnAndNeedsItsModule) {
    const auto state = New<EquippedCardSlotStateData>(slot, Vector3(), /*autoUpdate=*/false);
    const auto frost = EquipSkill("frost");
    EXPECT_FALSE(state->IsOccupied());
    // Switching on reads the slot and picks up frost, which was equipped while the state was off.
    // Switching off keeps that item, so mend goes unnoticed.
    state->AutoUpdate(true);
    state->AutoUpdate(false);
    EquipSkill("mend");
    EXPECT_EQ(state->VisualItem(), frost);
    EXPECT_EQ(state->ItemType(), slot->ItemType());

    const auto plain = New<PowerCardSlotStateData>(nullptr, Vector3(), /*autoUpdate=*/true);
    EXPECT_FALSE(plain->IsOccupied());
    EXPECT_FALSE(plain->ItemType());
}

} // namespace
} // namespace Qorv
