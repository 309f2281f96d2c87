#pragma once
// The base of the slots for cards. TCard is the interface of their kind of card.

#include "engine/reflection/Describe.h"
#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

namespace Qorv {

template <class TCard> class ACardSlotDefinition : public BaseTypeEquipmentSlotDefinition {
public:
    static void Describe(TypeBuilder<ACardSlotDefinition>& type) {
        type.template Base<BaseTypeEquipmentSlotDefinition>();
        type.Field("DefaultItem", &ACardSlotDefinition::DefaultItem_);
    }

    // The item is the asset's own: add a copy of it to the inventory.
    template <class TItemInstance> bool TryGetDefaultItem(Ref<TItemInstance>& item) const {
        return static_cast<bool>(item = DefaultItem_.template As<TItemInstance>());
    }

private:
    Ref<TCard> DefaultItem_;
};

} // namespace Qorv
