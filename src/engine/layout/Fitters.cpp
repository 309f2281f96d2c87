#include "engine/layout/Fitters.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {

REGISTER_TYPE(LayoutFitter);
REGISTER_TYPE(ContentSizeFitter);
REGISTER_ENUM(AspectMode, HeightFromWidth, WidthFromHeight, InsideParent, CoverParent);
REGISTER_TYPE(AspectFitter);

void LayoutFitter::Describe(TypeBuilder<LayoutFitter>& type) {
    type.Base<UiComponent>();
}

void LayoutFitter::Fit(Axis axis) {
    RectTransform& rect = GetRectTransform();
    if (Measure(axis).preferred >= 0) rect.FitTo(axis, Layout::Measure(rect, axis).preferred);
}

void ContentSizeFitter::Describe(TypeBuilder<ContentSizeFitter>& type) {
    type.Base<LayoutFitter>();
    type.Field("width", &ContentSizeFitter::width_);
    type.Field("height", &ContentSizeFitter::height_);
    type.Field("max", &ContentSizeFitter::max_);
}

LayoutSize ContentSizeFitter::Measure(Axis axis) {
    if (!(axis == AxisX ? width_ : height_)) return {};
    const float size = Layout::MeasureContents(GetRectTransform(), axis).preferred;
    return LayoutSize::Fixed(max_[axis] > 0 ? std::min(size, max_[axis]) : size);
}

void AspectFitter::Describe(TypeBuilder<AspectFitter>& type) {
    type.Base<LayoutFitter>();
    type.Field("mode", &AspectFitter::mode_);
    type.Field("ratio", &AspectFitter::ratio_);
}

LayoutSize AspectFitter::Measure(Axis axis) {
    if (ratio_ <= 0) return {};
    const Vector2 own = GetRectTransform().Size();
    if (mode_ == AspectMode::HeightFromWidth) return axis == AxisY ? LayoutSize::Fixed(own.x / ratio_) : LayoutSize{};
    if (mode_ == AspectMode::WidthFromHeight) return axis == AxisX ? LayoutSize::Fixed(own.y * ratio_) : LayoutSize{};

    const Vector2 parent = GetRectTransform().ParentRect().Size();
    const auto [inside, covering] = std::minmax({parent.x, parent.y * ratio_});
    const float width = mode_ == AspectMode::InsideParent ? inside : covering;
    return LayoutSize::Fixed(axis == AxisX ? width : width / ratio_);
}

} // namespace Engine
