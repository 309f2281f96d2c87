/*
 * Registers the component that names a transform for a bubble to point at, and the interface by
 * which others find it.
 */
#include "framework/view/bubbles/InfoBubblePopupTransform.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InfoBubblePopupTransform);

void InfoBubblePopupTransform::Describe(TypeBuilder<InfoBubblePopupTransform>& type) {
    type.Base<Component>();
    type.Implements<IInfoBubblePopupTransform>();
    type.Field("InfoBubbleTransform", &InfoBubblePopupTransform::InfoBubbleTransform_);
}

} // namespace Qorv
