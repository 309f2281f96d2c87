#include "engine/layout/LayoutElement.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_ENUM(LayoutPriority, Graphic, Group, OwnSize, Fitter, Explicit);
REGISTER_TYPE(LayoutElement);

void LayoutElement::Describe(TypeBuilder<LayoutElement>& type) {
    type.Base<UiComponent>();
    type.Field("min", &LayoutElement::min_);
    type.Field("preferred", &LayoutElement::preferred_);
    type.Field("flexible", &LayoutElement::flexible_);
    type.Field("ignore", &LayoutElement::ignore_);
    type.Field("priority", &LayoutElement::priority_);
}

LayoutSize LayoutElement::Measure(Axis axis) {
    LayoutSize size{min_[axis], preferred_[axis], flexible_[axis]};
    // A preferred size is meant as it stands: nothing else on the object may hold it open or stretch it.
    if (size.preferred >= 0 && size.min < 0) size.min = 0;
    if (size.preferred >= 0 && size.flexible < 0) size.flexible = 0;
    return size;
}

} // namespace Engine
