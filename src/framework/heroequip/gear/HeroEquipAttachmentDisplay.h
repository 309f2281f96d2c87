#pragma once
// Dresses a figure in what the hero wears.

#include "framework/heroequip/gear/AEquipmentAttachmentsDisplay.h"

namespace Qorv {

class HeroEquipAttachmentDisplay : public AEquipmentAttachmentsDisplay {
protected:
    Ref<IEquipController> DefaultEquipController() const override;
};

} // namespace Qorv
