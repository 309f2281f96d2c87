#pragma once
// The assets of slots: one that takes any item, and one that takes the items of one type.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"
#include "framework/inventory/slots/IEquipmentSlotDefinition.h"

namespace Qorv {

class BaseEquipmentSlotDefinition : public SavedDefinition, public virtual IEquipmentSlotDefinition {
public:
    static void Describe(TypeBuilder<BaseEquipmentSlotDefinition>& type);

    bool IsItemEquippable(const Ref<IItemInstance>& item) const override { return true; }
};

class BaseTypeEquipmentSlotDefinition : public BaseEquipmentSlotDefinition, public virtual IItemWithType {
public:
    static void Describe(TypeBuilder<BaseTypeEquipmentSlotDefinition>& type);

    const Ref<BaseItemTypeDefinition>& ItemType() const { return ItemType_; }
    Ref<IItemTypeDefinition> Type() const override { return ItemType_; }
    // Every refusal logs a warning. To search a list of items, compare their Type instead.
    bool IsItemEquippable(const Ref<IItemInstance>& item) const override;

private:
    Ref<BaseItemTypeDefinition> ItemType_;
};

} // namespace Qorv
