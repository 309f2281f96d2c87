/*
 * Places children one after another along one axis and aligns each by itself across the other.
 * CalculateLayout adds up the wishes along the line and keeps the sum in line_, which SetAlong
 * later shares out, so the calculation for an axis has to come first.
 */
#include "engine/layout/LinearLayout.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {

REGISTER_TYPE(LinearLayout);
REGISTER_TYPE(RowLayout);
REGISTER_TYPE(ColumnLayout);

void LinearLayout::Describe(TypeBuilder<LinearLayout>& type) {
    type.Base<LayoutGroup>();
    type.Field("spacing", &LinearLayout::spacing_);
    type.Field("reverse", &LinearLayout::reverse_);
    type.Field("expand", &LinearLayout::expand_);
}

void RowLayout::Describe(TypeBuilder<RowLayout>& type) {
    type.Base<LinearLayout>();
}

void ColumnLayout::Describe(TypeBuilder<ColumnLayout>& type) {
    type.Base<LinearLayout>();
}

void LinearLayout::CalculateLayout(Axis axis) {
    LayoutSize total = LayoutSize::Nothing();
    for (const auto& child : RectChildren()) {
        const LayoutSize size = Layout::Measure(*child, axis);
        total = axis == along_ ? total.FollowedBy(PlaceFor(size)) : total.Beside(size);
    }
    if (axis == along_) {
        // There is one gap fewer than children. The test for empty matters because the size is
        // unsigned and 0 - 1 would wrap round.
        if (!RectChildren().empty()) total = total.Padded(spacing_ * static_cast<float>(RectChildren().size() - 1));
        // Kept without the group's padding, to match the InnerSize that it is compared with.
        line_ = total;
    }
    SetContentSize(axis, total);
}

// Widens only the child's place. SetAlong sizes the child itself by its unchanged wish.
LayoutSize LinearLayout::PlaceFor(LayoutSize child) const {
    if (expand_) child.flexible = std::max(child.flexible, 1.0f);
    return child;
}

void LinearLayout::SetLayout(Axis axis) {
    if (axis == along_)
        SetAlong();
    else
        SetAcross(axis);
}

void LinearLayout::SetAlong() {
    const LineShare share(line_, InnerSize(along_));
    float offset = StartOffset(along_, share.LeftOver());
    const auto& children = RectChildren();
    for (std::size_t i = 0; i < children.size(); ++i) {
        // In reverse the children are taken from the last, while the offset still grows.
        RectTransform& child = *children[reverse_ ? children.size() - 1 - i : i];
        const LayoutSize wish = Layout::Measure(child, along_);
        const float place = share.Of(PlaceFor(wish));
        // With expand, two fixed 80s in a room of 200 get places of 100 each. Each child stays at
        // 80 and, when centred, starts 10 into its place.
        const float size = wish.Within(place);
        child.PlaceInGroup(along_, offset + (place - size) * ShareOf(ChildAlignment(), along_), size);
        offset += place + spacing_;
    }
}

void LinearLayout::SetAcross(Axis axis) {
    const float room = InnerSize(axis);
    for (const auto& child : RectChildren()) {
        const float size = Layout::Measure(*child, axis).Within(room);
        child->PlaceInGroup(axis, StartOffset(axis, room - size), size);
    }
}

} // namespace Engine
