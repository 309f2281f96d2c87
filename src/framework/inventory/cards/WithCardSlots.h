#pragma once
// Gives a card module an equipment set, whose slots are TSlots and are saved in a TVariable. A card that leaves the
// inventory leaves its slot.

#include "framework/inventory/cards/ACardsModule.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"

namespace Qorv {

template <class TSlot, class TVariable, class TModule> class WithCardSlots : public TModule {
public:
    using typename TModule::Card;

    static void Describe(TypeBuilder<WithCardSlots>& type) {
        type.template Base<TModule>();
        type.Field("EquipSaveDataVariable", &WithCardSlots::EquipSaveDataVariable_).Required();
        type.Field("DefaultEquipmentSet", &WithCardSlots::DefaultEquipmentSet_);
    }

    Ref<IEquipControllerOf<TSlot, Card>> EquipController() const {
        return EquipSaveDataVariable_->GetValue()->SlotsSaveDataNode();
    }

protected:
    void Initialize() override {
        TModule::Initialize();
        AGame::OnServiceWeak<IInventoryEquipmentSetsModule>(Bind<&WithCardSlots::RegisterSet>(this));
    }

    void HandleCardRemoved(const Ref<Card>& card) override {
        TModule::HandleCardRemoved(card);
        EquipController()->TryUnEquipItem(card, DirtyFlag::OnEndOfFrame);
    }

private:
    void RegisterSet(Ref<IInventoryEquipmentSetsModule> sets) {
        sets->RegisterSetController(DefaultEquipmentSet_, EquipController());
    }

    Ref<TVariable> EquipSaveDataVariable_;
    Ref<BaseEquipmentSetDefinition> DefaultEquipmentSet_;
};

} // namespace Qorv
