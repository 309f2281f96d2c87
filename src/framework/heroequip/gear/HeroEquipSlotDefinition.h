#pragma once
// A slot of the hero. One that cannot be empty is filled at start-up, if need be with a copy of a default item.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

namespace Qorv {

class HeroEquipSlotDefinition : public BaseTypeEquipmentSlotDefinition {
public:
    static void Describe(TypeBuilder<HeroEquipSlotDefinition>& type);

    bool CannotBeEmpty() const { return CannotBeEmpty_; }
    // The result is the asset's own item: give the player a copy.
    template <class T> bool TryGetDefaultItem(Ref<T>& result) const { return bool(result = DrawDefaultItem().As<T>()); }

private:
    HeroEquipItemRef DrawDefaultItem() const;

    bool CannotBeEmpty_ = false;
    HeroEquipItemRef DefaultItem_; // Counts only while the list is empty.
    std::vector<HeroEquipItemRef> PossibleDefaultItems_;
};

} // namespace Qorv
