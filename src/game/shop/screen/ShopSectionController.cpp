/*
 * Registers the section's three authored fields with reflection and settles which rectangle stands
 * for it when the shop scrolls. The fallback is looked up on each call and not kept, so
 * ScrollTarget_ stays empty when nothing was authored.
 */
#include "game/shop/screen/ShopSectionController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ShopSectionController);

void ShopSectionController::Describe(TypeBuilder<ShopSectionController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Section", &ShopSectionController::Section_);
    type.Field("RewardTypes", &ShopSectionController::RewardTypes_);
    type.Field("ScrollTarget", &ShopSectionController::ScrollTarget_);
}

Ref<RectTransform> ShopSectionController::ScrollTarget() const {
    return ScrollTarget_ ? ScrollTarget_ : GetComponent<RectTransform>();
}

} // namespace Entities
