#pragma once
// A grid whose rows, columns and cells follow the number of its children and its own size. A short last row keeps to
// the alignment, of which only the upper three are possible.

#include "engine/layout/LayoutGroup.h"

namespace Qorv {

class FlexibleGridLayout : public LayoutGroup {
public:
    // The first three make a square of cells that fill the rectangle. Then the rows follow from the columns for Width
    // and FixedColumns, and the columns from the rows for Height and FixedRows.
    enum class FitType { Uniform, Width, Height, FixedRows, FixedColumns };

    static void Describe(TypeBuilder<FlexibleGridLayout>& type);

    FlexibleGridLayout() : LayoutGroup(Alignment::TopLeft) {}

    void CalculateLayout(Axis axis) override;
    void SetLayout(Axis) override {}

private:
    void CountRowsAndColumns();
    void MeasureCells();
    float FittingCell(Axis axis, int count) const;
    void PlaceChildren() const;
    float ColumnStart(int column, int columnsInRow) const;

    FitType FitType_ = FitType::Uniform;
    int Rows_ = 0;
    int Columns_ = 0;
    Vector2 Spacing_;
    float CellWidth_ = 0;
    float CellHeight_ = 0;
    bool ExpandToFitX_ = false;
    bool ExpandToFitY_ = false;
    bool UseAspectRatio_ = false; // Derives one side of the cell from the other, which fits.
    float AspectRatio_ = 1;       // Width to height.
};

} // namespace Qorv
