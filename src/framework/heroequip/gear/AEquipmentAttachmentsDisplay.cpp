/*
 * Keeps the objects on a figure in step with what a controller reports as worn. A change of a slot
 * recomputes every point: the worn list yields a template for it, and the point swaps its object
 * only if that differs from the one it shows. The controller is fetched when first needed and then
 * kept in a field, so the listener is taken off the same controller that it was put on.
 */
#include "framework/heroequip/gear/AEquipmentAttachmentsDisplay.h"

#include "engine/assets/Instantiate.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AEquipmentAttachmentsDisplay);
REGISTER_TYPE(AEquipmentAttachmentsDisplay::AttachmentPoint);

void AEquipmentAttachmentsDisplay::Describe(TypeBuilder<AEquipmentAttachmentsDisplay>& type) {
    type.Base<Component>();
    type.Field("AttachmentVariant", &AEquipmentAttachmentsDisplay::AttachmentVariant_);
    type.Field("AttachmentPoints", &AEquipmentAttachmentsDisplay::AttachmentPoints_);
    type.Field("AutoUpdate", &AEquipmentAttachmentsDisplay::AutoUpdate_);
}

void AEquipmentAttachmentsDisplay::AttachmentPoint::Describe(TypeBuilder<AttachmentPoint>& type) {
    type.Field("Definition", &AttachmentPoint::Definition_);
    type.Field("ParentTransform", &AttachmentPoint::ParentTransform_);
    type.Field("FallbackTembrel", &AttachmentPoint::FallbackTembrel_);
}

void AEquipmentAttachmentsDisplay::OnEnable() {
    if (!AutoUpdate_) return;
    Subscribe();
    // OnDisable() took the listener away, so the figure catches up here on the changes it missed.
    UpdateAttachments();
}

void AEquipmentAttachmentsDisplay::OnDisable() {
    if (AutoUpdate_) Unsubscribe();
}

const Ref<IEquipController>& AEquipmentAttachmentsDisplay::EquipController() {
    // Asked again on each call while there is none, so a controller that appears later is still
    // found.
    if (!equipController_) equipController_ = DefaultEquipController();
    return equipController_;
}

void AEquipmentAttachmentsDisplay::SetEquipController(const Ref<IEquipController>& controller) {
    // Must come before the assignment, since the old controller can be reached only through the
    // field.
    Unsubscribe();
    equipController_ = controller;
    // If the new controller is none, this call fills the field with the default.
    Subscribe();
}

void AEquipmentAttachmentsDisplay::Subscribe() {
    if (const auto controller = EquipController())
        controller->OnEquippedItemChangeEvent().AddListener(
            Bind<&AEquipmentAttachmentsDisplay::HandleSlotChanged>(this));
}

void AEquipmentAttachmentsDisplay::Unsubscribe() {
    // Reads the field and not EquipController(), which would fetch a default just to stop
    // listening to it.
    if (!equipController_) return;
    equipController_->OnEquippedItemChangeEvent().RemoveListener(
        Bind<&AEquipmentAttachmentsDisplay::HandleSlotChanged>(this));
}

void AEquipmentAttachmentsDisplay::HandleSlotChanged(const Ref<IEquipmentSlotDefinition>&, const Ref<IItemInstance>&,
                                                     bool) {
    UpdateAttachments();
}

void AEquipmentAttachmentsDisplay::UpdateAttachments() {
    // The call also fills equipController_, which the next line uses directly.
    if (!EquipController()) return;
    const auto worn = equipController_->GetAllEquipped();
    for (const Ref<AttachmentPoint>& point : AttachmentPoints_)
        point->Show(WornTembrelFor(*point, worn));
}

// The first item with an entry for the point decides, even if that has no template of this variant.
Ref<SceneObject> AEquipmentAttachmentsDisplay::WornTembrelFor(const AttachmentPoint& point,
                                                              const std::vector<EquipSlotItemPair<>>& worn) const {
    // TryGetAttachment() would match a null point with an entry that names no point.
    if (!point.Definition()) return nullptr;
    for (const EquipSlotItemPair<>& pair : worn) {
        const auto item = pair.Item.As<IItemWithAttachments>();
        if (Ref<EquipmentAttachmentEntry> entry; item && item->TryGetAttachment(point.Definition(), entry))
            return entry->GetTembrel(AttachmentVariant_);
    }
    return nullptr;
}

void AEquipmentAttachmentsDisplay::AttachmentPoint::Show(Ref<SceneObject> tembrel) {
    // Done before the comparison, so a point that already shows its fallback keeps that object
    // when it gets none again.
    if (!tembrel) tembrel = FallbackTembrel_;
    if (tembrel == currentTembrel_) return;
    Destroy(currentInstance_);
    currentTembrel_ = tembrel;
    currentInstance_ = tembrel ? Instantiate(tembrel, ParentTransform_) : nullptr;
}

bool AEquipmentAttachmentsDisplay::TryGetAttachmentPoint(const Ref<EquipmentAttachmentPointDefinition>& definition,
                                                         Ref<AttachmentPoint>& point) const {
    const auto found = std::ranges::find(AttachmentPoints_, definition, &AttachmentPoint::Definition);
    // A null definition would otherwise find a point that has none.
    point = definition && found != AttachmentPoints_.end() ? *found : nullptr;
    return point != nullptr;
}

} // namespace Qorv
