/*
 * Describes an item's looks as data, where an entry adds a point to a pair of templates, and finds
 * the entry for a given point.
 */
#include "framework/heroequip/gear/EquipmentAttachments.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(AttachmentVariant, Ingame, UI);
REGISTER_TYPE(EquipmentAttachmentPointDefinition);
REGISTER_TYPE(EquipmentAttachmentVisual);
REGISTER_TYPE(EquipmentAttachmentEntry);

void EquipmentAttachmentVisual::Describe(TypeBuilder<EquipmentAttachmentVisual>& type) {
    type.Field("TembrelUI", &EquipmentAttachmentVisual::TembrelUI_);
    type.Field("TembrelIngame", &EquipmentAttachmentVisual::TembrelIngame_);
}

void EquipmentAttachmentEntry::Describe(TypeBuilder<EquipmentAttachmentEntry>& type) {
    type.Base<EquipmentAttachmentVisual>();
    type.Field("AttachmentPoint", &EquipmentAttachmentEntry::AttachmentPoint_);
}

bool IItemWithAttachments::TryGetAttachment(const Ref<EquipmentAttachmentPointDefinition>& point,
                                            Ref<EquipmentAttachmentEntry>& entry) const {
    // Cleared first, so a caller doesn't keep the entry of an earlier call when nothing is found.
    entry = nullptr;
    for (const Ref<EquipmentAttachmentEntry>& candidate : GetAttachments()) {
        // Null entries are passed over. A null point matches an entry without one, so a caller has
        // to rule that out.
        if (!candidate || candidate->AttachmentPoint() != point) continue;
        entry = candidate;
        return true;
    }
    return false;
}

} // namespace Qorv
