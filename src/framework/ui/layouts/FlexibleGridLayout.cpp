/*
 * Lays out a grid in one go during the pass for the X axis: first the numbers of rows and columns,
 * then the size of a cell, then the places of the children. This order matters, as each step reads
 * what the one before has stored. The results go into the same fields that hold the authored
 * settings, so a later pass starts from them.
 */
#include "framework/ui/layouts/FlexibleGridLayout.h"

#include "engine/Engine.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/TextAnchorExtensions.h"

namespace Qorv {

REGISTER_ENUM(FlexibleGridLayout::FitType, Uniform, Width, Height, FixedRows, FixedColumns);
REGISTER_TYPE(FlexibleGridLayout);

void FlexibleGridLayout::Describe(TypeBuilder<FlexibleGridLayout>& type) {
    type.Base<LayoutGroup>();
    type.Field("FitType", &FlexibleGridLayout::FitType_);
    type.Field("Rows", &FlexibleGridLayout::Rows_);
    type.Field("Columns", &FlexibleGridLayout::Columns_);
    type.Field("Spacing", &FlexibleGridLayout::Spacing_);
    type.Field("CellWidth", &FlexibleGridLayout::CellWidth_);
    type.Field("CellHeight", &FlexibleGridLayout::CellHeight_);
    type.Field("ExpandToFitX", &FlexibleGridLayout::ExpandToFitX_);
    type.Field("ExpandToFitY", &FlexibleGridLayout::ExpandToFitY_);
    type.Field("UseAspectRatio", &FlexibleGridLayout::UseAspectRatio_);
    type.Field("AspectRatio", &FlexibleGridLayout::AspectRatio_);
}

void FlexibleGridLayout::CalculateLayout(Axis axis) {
    // The X pass places the children on both axes, so the Y pass has nothing left to do.
    if (axis != AxisX || RectChildren().empty()) return;
    CountRowsAndColumns();
    MeasureCells();
    PlaceChildren();
}

void FlexibleGridLayout::CountRowsAndColumns() {
    const int count = static_cast<int>(RectChildren().size());
    // Five children give a root of 2.24, rounded up to 3 rows and 3 columns. Uniform keeps these,
    // even if the last row stays empty; Width and Height count one of them anew below.
    if (FitType_ != FitType::FixedRows && FitType_ != FitType::FixedColumns) {
        ExpandToFitX_ = ExpandToFitY_ = true;
        Rows_ = Columns_ = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    }
    // Both numbers serve as divisors later on, so an authored 0 has to become 1 before they are
    // used.
    Rows_ = std::max(Rows_, 1);
    Columns_ = std::max(Columns_, 1);
    if (FitType_ == FitType::Width || FitType_ == FitType::FixedColumns) Rows_ = LineCount(count, Columns_);
    if (FitType_ == FitType::Height || FitType_ == FitType::FixedRows) Columns_ = LineCount(count, Rows_);
}

void FlexibleGridLayout::MeasureCells() {
    // With both sides stretched, none is left to follow from the ratio.
    if (ExpandToFitX_ && ExpandToFitY_) UseAspectRatio_ = false;
    if (ExpandToFitX_) CellWidth_ = FittingCell(AxisX, Columns_);
    if (ExpandToFitY_) CellHeight_ = FittingCell(AxisY, Rows_);
    if (!UseAspectRatio_) return;
    // A cell stretched to a width of 120 with a ratio of 3 becomes 40 high. If neither side is
    // stretched, the authored sizes stand and the ratio has no effect.
    if (ExpandToFitX_) CellHeight_ = CellWidth_ / AspectRatio_;
    if (ExpandToFitY_) CellWidth_ = CellHeight_ * AspectRatio_;
}

// Each line gives up two spacings in all, however many cells it has.
float FlexibleGridLayout::FittingCell(Axis axis, int count) const {
    return (InnerSize(axis) - 2 * Spacing_[axis]) / static_cast<float>(count);
}

void FlexibleGridLayout::PlaceChildren() const {
    // Checked before the first child is moved, so a wrong alignment doesn't leave a half-placed
    // grid.
    if (TextAnchorExtensions::GetVerticalAlignment(ChildAlignment()) != VerticalAlignment::Top)
        throw NotImplementedException("A FlexibleGridLayout can only be aligned to the top.");
    const int count = static_cast<int>(RectChildren().size());
    for (int child = 0; child < count; ++child) {
        const int row = child / Columns_, column = child % Columns_;
        // Tells the alignment how many cells the row really has: of five children in 3 columns,
        // row 1 gets min(5 - 3, 3) = 2.
        const float x = ColumnStart(column, std::min(count - row * Columns_, Columns_));
        const float y = (Spacing_.y + CellHeight_) * static_cast<float>(row) + Padding().top;
        RectChildren()[child]->PlaceInGroup(AxisX, x, CellWidth_);
        RectChildren()[child]->PlaceInGroup(AxisY, y, CellHeight_);
    }
}

float FlexibleGridLayout::ColumnStart(int column, int columnsInRow) const {
    const float step = CellWidth_ + Spacing_.x, place = static_cast<float>(column);
    const float width = GetRectTransform().Size().x, inRow = static_cast<float>(columnsInRow);
    switch (TextAnchorExtensions::GetHorizontalAlignment(ChildAlignment())) {
    case HorizontalAlignment::Left: return step * place + Padding().left;
    case HorizontalAlignment::Center:
        // Counts from the middle between the paddings. In a width of 300 without padding and with
        // a step of 110, a row of two starts at 150 - 110 = 40 and a row of one at 150 - 55 = 95.
        return (width + Padding().left - Padding().right) / 2 + (place - inRow / 2) * step;
    // Counts back from the right edge, so that a short row lacks cells on its left.
    case HorizontalAlignment::Right: return width - (step * (inRow - place) + Padding().right);
    }
    throw ArgumentOutOfRangeException("alignment");
}

} // namespace Qorv
