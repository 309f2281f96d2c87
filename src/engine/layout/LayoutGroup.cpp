/*
 * Holds what all groups share: the list of children to place, the padding, and the alignment of
 * content in spare room. Derived groups report their content size through SetContentSize and read
 * back the room through InnerSize.
 */
#include "engine/layout/LayoutGroup.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_ENUM(Alignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight);
REGISTER_TYPE(LayoutGroup);

// Relies on the enumerators forming three rows of three. BottomLeft is 6: 6 % 3 = 0 gives 0 for x,
// and 6 / 3 = 2 gives 1 for y.
float ShareOf(Alignment alignment, Axis axis) {
    const int place = static_cast<int>(alignment);
    return static_cast<float>(axis == AxisX ? place % 3 : place / 3) / 2;
}

void LayoutGroup::Describe(TypeBuilder<LayoutGroup>& type) {
    type.Base<UiComponent>();
    type.Field("padding", &LayoutGroup::padding_);
    type.Field("align", &LayoutGroup::alignment_);
}

void LayoutGroup::CollectChildren() {
    children_.clear();
    for (Transform* child : GetTransform().Children()) {
        RectTransform* rect = RectTransform::Of(*child);
        if (rect && rect->GetObject().ActiveSelf() && !Layout::IsIgnored(*rect)) children_.emplace_back(rect);
    }
}

void LayoutGroup::SetContentSize(Axis axis, const LayoutSize& size) {
    sizes_[axis] = size.Padded(padding_.Size()[axis]);
}

float LayoutGroup::InnerSize(Axis axis) const {
    return GetRectTransform().Size()[axis] - padding_.Size()[axis];
}

// Negative spare room moves centred content out over both edges alike.
float LayoutGroup::StartOffset(Axis axis, float spare) const {
    return (axis == AxisX ? padding_.left : padding_.top) + spare * ShareOf(alignment_, axis);
}

} // namespace Engine
