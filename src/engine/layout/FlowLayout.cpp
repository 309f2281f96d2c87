#include "engine/layout/FlowLayout.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {
namespace {

// A row that was measured to fit exactly must not break over a rounding error.
constexpr float Slack = 0.01f;

} // namespace

REGISTER_TYPE(FlowLayout);

void FlowLayout::Describe(TypeBuilder<FlowLayout>& type) {
    type.Base<LayoutGroup>();
    type.Field("spacing", &FlowLayout::spacing_);
}

void FlowLayout::CalculateLayout(Axis axis) {
    if (axis == AxisX)
        CalculateWidth();
    else
        CalculateHeight();
}

void FlowLayout::SetLayout(Axis axis) {
    if (axis == AxisX)
        SetWidths();
    else
        SetHeights();
}

void FlowLayout::CalculateWidth() {
    LayoutSize total = LayoutSize::Nothing();
    for (const auto& child : RectChildren()) {
        const LayoutSize size = Layout::Measure(*child, AxisX);
        total.min = std::max(total.min, size.min);
        total.preferred += size.preferred + (child == RectChildren().front() ? 0 : spacing_.x);
    }
    SetContentSize(AxisX, total);
}

void FlowLayout::SetWidths() {
    BreakIntoRows();
    for (const Row& row : rows_) {
        float offset = StartOffset(AxisX, InnerSize(AxisX) - row.size.x);
        for (std::size_t child = row.begin; child < row.end; ++child) {
            const float width = SizeOf(child, AxisX);
            RectChildren()[child]->PlaceInGroup(AxisX, offset, width);
            offset += width + spacing_.x;
        }
    }
}

void FlowLayout::BreakIntoRows() {
    rows_.clear();
    for (std::size_t child = 0; child < RectChildren().size(); ++child) {
        const float width = SizeOf(child, AxisX);
        if (rows_.empty() || rows_.back().size.x + spacing_.x + width > InnerSize(AxisX) + Slack) {
            rows_.push_back({child, child + 1, {width, 0}});
        } else {
            rows_.back().end = child + 1;
            rows_.back().size.x += spacing_.x + width;
        }
    }
}

void FlowLayout::CalculateHeight() {
    height_ = 0;
    for (Row& row : rows_) {
        for (std::size_t child = row.begin; child < row.end; ++child)
            row.size.y = std::max(row.size.y, SizeOf(child, AxisY));
        height_ += row.size.y + (row.begin == 0 ? 0 : spacing_.y);
    }
    SetContentSize(AxisY, {height_, height_});
}

void FlowLayout::SetHeights() {
    float offset = StartOffset(AxisY, InnerSize(AxisY) - height_);
    for (const Row& row : rows_) {
        for (std::size_t child = row.begin; child < row.end; ++child) {
            const float height = SizeOf(child, AxisY);
            const float drop = (row.size.y - height) * ShareOf(ChildAlignment(), AxisY);
            RectChildren()[child]->PlaceInGroup(AxisY, offset + drop, height);
        }
        offset += row.size.y + spacing_.y;
    }
}

float FlowLayout::SizeOf(std::size_t child, Axis axis) const {
    const LayoutSize size = Layout::Measure(*RectChildren()[child], axis);
    return axis == AxisX ? size.Within(std::min(size.preferred, InnerSize(AxisX))) : size.preferred;
}

} // namespace Engine
