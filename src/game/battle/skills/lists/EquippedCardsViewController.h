#pragma once
// The grid of all skills, owned or not, under their slots. A skill that its window hands back leaves its slot, or goes
// into a free one. If none is free the player picks one, and all other taps are swallowed until then, or until a window
// opens.

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/inventory/displays/lists/GenericInventoryItemsViewController.h"

namespace Qorv {
class ClickLimiter;
class WindowDetail;
enum class WindowEventType;
} // namespace Qorv

namespace Entities {

class EquippedCardDefinition;
class EquippedCardSlotDisplay;
class RarityDefinition;

class EquippedCardsViewController : public GenericInventoryItemsViewController<EquippedCardItemInstance> {
public:
    static void Describe(TypeBuilder<EquippedCardsViewController>& type);

    bool AutoEquipToFreeSlot() const { return AutoEquipToFreeSlot_; }

protected:
    void OnShow() override;
    void OnHide() override;
    void OnDestroy() override;
    void UpdateItems() override;
    void OnItemDetailWindowClosed(const Ref<WindowReturnData>& returnData) override;

private:
    void AddPlaceholders(std::vector<Ref<EquippedCardItemInstance>>& cards) const;

    bool TryEquipToFreeSlot(const IEquipController& slots);
    void LetPlayerPickSlot();
    void OnSlotPicked(ClickLimiter&, SceneObject& tapped);
    void OnWindowEvent(WindowEventType event, const Ref<WindowDetail>&);
    bool TryEquipTo(EquippedCardSlotDisplay& slot);
    void StopPickingSlot();
    std::vector<Ref<EquippedCardSlotDisplay>> UnlockedSlots() const;

    std::vector<Ref<EquippedCardSlotDisplay>> SlotDisplays_; // An animation on a slot's object greets a new card.
    Ref<AToggleableBehaviour> SelectSlotToggle_;
    std::vector<Ref<EquippedCardDefinition>> CardDefinitions_;
    Ref<RarityDefinition> RarityDefinition_; // That of the placeholders.
    bool AutoEquipToFreeSlot_ = true;

    Ref<IEquippedCardItemInstance> cardToEquip_;
    Ref<ClickLimiter> clickLimiter_;
};

} // namespace Entities
