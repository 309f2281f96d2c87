#pragma once
// Names the set of the hero's equipment, and the slot in it that holds the hero herself.

#include "framework/data/definitions/GlobalData.h"

namespace Qorv {
class BaseEquipmentSetDefinition;
class HeroEquipSlotDefinition;
} // namespace Qorv

namespace Entities {

class EquipmentGlobalData : public AGlobalDataObject<EquipmentGlobalData> {
public:
    static void Describe(TypeBuilder<EquipmentGlobalData>& type);

    const Ref<BaseEquipmentSetDefinition>& HeroEquipDefinition() const { return HeroEquipDefinition_; }
    const Ref<HeroEquipSlotDefinition>& HeroSlotDefinition() const { return HeroSlotDefinition_; }

private:
    Ref<BaseEquipmentSetDefinition> HeroEquipDefinition_;
    Ref<HeroEquipSlotDefinition> HeroSlotDefinition_;
};

} // namespace Entities
