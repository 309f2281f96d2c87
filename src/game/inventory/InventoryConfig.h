#pragma once
// When the inventory opens, and when the hero and her equipment do. What has no requirement is open from the start.

#include "framework/data/logic/IRequirement.h"

namespace Entities {

class InventoryConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<InventoryConfig>& type);

    const Ref<IRequirement>& UnlockRequirement() const { return UnlockRequirement_; }
    const Ref<IRequirement>& HeroEquipUnlockRequirement() const { return HeroEquipUnlockRequirement_; }

private:
    Ref<IRequirement> UnlockRequirement_;
    Ref<IRequirement> HeroEquipUnlockRequirement_;
};

} // namespace Entities
