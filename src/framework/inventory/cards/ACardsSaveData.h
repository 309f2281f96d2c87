#pragma once
// The roots of the card modules' save trees: those of the owned cards, whose list is a TList with one stack for each
// definition, and that of the slots.

#include "framework/inventory/items/AInventorySaveData.h"
#include "framework/inventory/items/InventoryStackItemsData.h"
#include "framework/inventory/slots/EquipmentSlotsSaveData.h"

namespace Qorv {

template <class TCard, class TList>
class ACardsSaveData : public AInventorySaveData<TCard>, public virtual IItemStackInventorySupport<TCard> {
public:
    // This is the list's own signal, so its listeners don't outlast a reset.
    StackChangeSignal<TCard>& OnItemStackChangeEvent() final {
        return this->ItemsData().template As<IItemStackInventorySupport<TCard>>()->OnItemStackChangeEvent();
    }

private:
    Ref<InventoryItemsData<TCard>> CreateInventoryItemsData() const final { return New<TList>(); }
};

template <class TCard, class TList> class ALeveledCardsSaveData : public ACardsSaveData<TCard, TList> {
public:
    void Initialize() override {
        ACardsSaveData<TCard, TList>::Initialize();
        for (const Ref<TCard>& card : this->GetAllItems())
            card->UpdateModifiers();
    }
};

template <class TNode> class ACardSlotsSaveData : public AEquipmentSlotsSaveData<TNode> {
public:
    static void Describe(TypeBuilder<ACardSlotsSaveData>& type) {
        type.template Base<APersistentSaveRoot>();
        type.Saved("Sls", &ACardSlotsSaveData::slotsSaveDataNode_);
    }
};

} // namespace Qorv
