#pragma once
// Dresses a figure. Each of its points shows the template that a worn item has for it, or else a fallback. A subclass
// says whose slots count; without their controller, the points stay as they are.

#include "framework/heroequip/gear/EquipmentAttachments.h"
#include "framework/inventory/slots/IEquipController.h"

namespace Qorv {

class AEquipmentAttachmentsDisplay : public Component {
public:
    class AttachmentPoint : public Object {
    public:
        static void Describe(TypeBuilder<AttachmentPoint>& type);

        const Ref<EquipmentAttachmentPointDefinition>& Definition() const { return Definition_; }
        const Ref<SceneObject>& CurrentTembrel() const { return currentTembrel_; }
        const Ref<SceneObject>& CurrentInstance() const { return currentInstance_; }

        // None stands for the fallback. A point that shows this template already keeps its object.
        void Show(Ref<SceneObject> tembrel);

    private:
        Ref<EquipmentAttachmentPointDefinition> Definition_;
        Ref<Transform> ParentTransform_;
        Ref<SceneObject> FallbackTembrel_;

        Ref<SceneObject> currentTembrel_;
        Ref<SceneObject> currentInstance_;
    };

    static void Describe(TypeBuilder<AEquipmentAttachmentsDisplay>& type);

    const Ref<IEquipController>& EquipController();
    // The display follows it from its next change on, even without "AutoUpdate". None brings the default back.
    void SetEquipController(const Ref<IEquipController>& controller);
    void UpdateAttachments();
    bool TryGetAttachmentPoint(const Ref<EquipmentAttachmentPointDefinition>& definition,
                               Ref<AttachmentPoint>& point) const;

protected:
    // May be none.
    virtual Ref<IEquipController> DefaultEquipController() const = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    void Subscribe();
    void Unsubscribe();
    void HandleSlotChanged(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item, bool isEquipped);
    Ref<SceneObject> WornTembrelFor(const AttachmentPoint& point, const std::vector<EquipSlotItemPair<>>& worn) const;

    AttachmentVariant AttachmentVariant_ = AttachmentVariant::Ingame;
    std::vector<Ref<AttachmentPoint>> AttachmentPoints_;
    bool AutoUpdate_ = true;

    Ref<IEquipController> equipController_;
};

} // namespace Qorv
