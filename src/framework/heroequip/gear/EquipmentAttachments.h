#pragma once
// How a worn item changes the look of its wearer: its definition names a template for each point of the figure.

#include "framework/data/definitions/AUniqueDefinition.h"

namespace Qorv {

enum class AttachmentVariant { Ingame, UI };

// An asset that stands for one place on a figure, such as the hand or the head.
class EquipmentAttachmentPointDefinition : public AUniqueDefinition {};

class EquipmentAttachmentVisual : public Object {
public:
    static void Describe(TypeBuilder<EquipmentAttachmentVisual>& type);

    // May be none.
    const Ref<SceneObject>& GetTembrel(AttachmentVariant variant) const {
        return variant == AttachmentVariant::UI ? TembrelUI_ : TembrelIngame_;
    }

private:
    Ref<SceneObject> TembrelUI_;
    Ref<SceneObject> TembrelIngame_;
};

class EquipmentAttachmentEntry : public EquipmentAttachmentVisual {
public:
    static void Describe(TypeBuilder<EquipmentAttachmentEntry>& type);

    const Ref<EquipmentAttachmentPointDefinition>& AttachmentPoint() const { return AttachmentPoint_; }

private:
    Ref<EquipmentAttachmentPointDefinition> AttachmentPoint_;
};

using AttachmentList = std::vector<Ref<EquipmentAttachmentEntry>>;

class IItemWithAttachments {
public:
    virtual ~IItemWithAttachments() = default;

    virtual AttachmentList GetAttachments() const = 0;
    // The first entry for that point.
    bool TryGetAttachment(const Ref<EquipmentAttachmentPointDefinition>& point,
                          Ref<EquipmentAttachmentEntry>& entry) const;
};

} // namespace Qorv
