/*
 * Copies a piece through its copy constructor, so the copy keeps the concrete class.
 */
#include "framework/heroequip/gear/HeroEquipItemInstance.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemInstance);

Ref<IItemInstance> HeroEquipItemInstance::GetCopy() const {
    return New<HeroEquipItemInstance>(*this);
}

} // namespace Qorv
