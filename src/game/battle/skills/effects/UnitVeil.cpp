/*
 * Tints the figure above it in the hierarchy when it is enabled, and clears the tint when it is
 * disabled.
 */
#include "game/battle/skills/effects/UnitVeil.h"

#include "engine/reflection/Describe.h"
#include "game/battle/units/visuals/HitFlash.h"

namespace Entities {

REGISTER_TYPE(UnitVeil);

void UnitVeil::Describe(TypeBuilder<UnitVeil>& type) {
    type.Base<Component>();
    type.Field("Color", &UnitVeil::Color_);
}

void UnitVeil::OnEnable() {
    figure_ = GetComponentInParent<FlashMaterialController>();
    if (figure_) figure_->Veil(Color_);
}

void UnitVeil::OnDisable() {
    // An alpha of 0 covers nothing, so the figure's own colours return.
    if (figure_) figure_->Veil({0, 0, 0, 0});
}

} // namespace Entities
