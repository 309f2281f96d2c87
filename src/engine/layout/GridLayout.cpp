#include "engine/layout/GridLayout.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {

REGISTER_TYPE(GridLayout);

void GridLayout::Describe(TypeBuilder<GridLayout>& type) {
    type.Base<LayoutGroup>();
    type.Field("cell", &GridLayout::cellSize_);
    type.Field("spacing", &GridLayout::spacing_);
    type.Field("columns", &GridLayout::columns_);
    type.Field("rows", &GridLayout::rows_);
}

void GridLayout::CalculateLayout(Axis axis) {
    if (axis == AxisX && columns_ <= 0 && rows_ <= 0) {
        SetContentSize(axis, {Extent(axis, std::min(ChildCount(), 1)), Extent(axis, ChildCount())});
        return;
    }
    const float extent = Extent(axis, CellCount(axis));
    SetContentSize(axis, {extent, extent});
}

void GridLayout::SetLayout(Axis axis) {
    const int columns = ColumnCount();
    const float start = StartOffset(axis, InnerSize(axis) - Extent(axis, CellCount(axis)));
    for (int child = 0; child < ChildCount(); ++child) {
        const auto cell = static_cast<float>(axis == AxisX ? child % columns : child / columns);
        RectChildren()[child]->PlaceInGroup(axis, start + cell * (cellSize_ + spacing_)[axis], cellSize_[axis]);
    }
}

int GridLayout::ColumnCount() const {
    if (columns_ > 0) return columns_;
    if (rows_ > 0) return std::max(1, LineCount(ChildCount(), rows_));
    const float fitting = (InnerSize(AxisX) + spacing_.x + 0.01f) / (cellSize_.x + spacing_.x);
    return std::max(1, std::min(Numbers::FloorToInt(fitting), ChildCount()));
}

int GridLayout::CellCount(Axis axis) const {
    return axis == AxisX ? ColumnCount() : LineCount(ChildCount(), ColumnCount());
}

float GridLayout::Extent(Axis axis, int cells) const {
    return cells == 0 ? 0 : static_cast<float>(cells) * (cellSize_ + spacing_)[axis] - spacing_[axis];
}

} // namespace Engine
