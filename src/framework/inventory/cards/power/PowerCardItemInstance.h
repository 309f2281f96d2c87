#pragma once
// A stack of one power card. It may be empty, and stays in the inventory then.

#include "framework/inventory/cards/power/APowerCardDefinition.h"
#include "framework/inventory/items/AItemStackInstance.h"
#include "framework/inventory/slots/AEquipItem.h"

namespace Qorv {

class IPowerCardItemInstance : public virtual IItemInstanceOf<APowerCardDefinition>,
                               public virtual IItemInstanceWithType,
                               public virtual IItemWithStack,
                               public virtual IItemWithUnlock,
                               public virtual IEquipItem {
public:
    const Ref<APowerCardDefinition>& BasePowerCardDefinition() const { return Definition(); }
};

class PowerCardItemInstance : public AItemStackInstance<APowerCardDefinition>,
                              public AEquipItem,
                              public virtual IPowerCardItemInstance {
public:
    static void Describe(TypeBuilder<PowerCardItemInstance>& type);

    PowerCardItemInstance() = default;
    explicit PowerCardItemInstance(const Ref<APowerCardDefinition>& definition, int stackCount = 0)
        : AItemStackInstance(definition, stackCount) {}

    // Unlike that of other cards, the copy has the same count.
    Ref<IItemInstance> GetCopy() const override { return New<PowerCardItemInstance>(*this); }
    bool DeleteOnZeroStack() const override { return false; }
    Ref<IItemTypeDefinition> Type() const override { return Definition()->Type(); }
    Ref<ICondition> UnlockCondition() const override;
};

} // namespace Qorv
