/*
 * Applies one of two stored layouts to the rectangle whenever the widescreen answer changes; the
 * first answer counts as a change, so a screen that is never wide still gets PortraitPreset_.
 */
#include "framework/ui/responsive/ResponsiveRectTransform.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ResponsiveRectTransform);

void ResponsiveRectTransform::Describe(TypeBuilder<ResponsiveRectTransform>& type) {
    type.Base<AWidescreenResponsiveBehaviour>();
    type.Requires<RectTransform>();
    type.Field("PortraitPreset", &ResponsiveRectTransform::PortraitPreset_);
    type.Field("WidescreenPreset", &ResponsiveRectTransform::WidescreenPreset_);
}

void ResponsiveRectTransform::OnWidescreenStateChange(bool state) {
    (state ? WidescreenPreset_ : PortraitPreset_).ApplyTo(*GetRectTransform());
}

} // namespace Qorv
