#pragma once
// Gives every child a cell of the same size, row by row from the upper left. The grid has as many columns as fit,
// unless it is told a number of columns or of rows.

#include "engine/layout/LayoutGroup.h"

namespace Engine {

class GridLayout : public LayoutGroup {
public:
    static void Describe(TypeBuilder<GridLayout>& type);

    Vector2 CellSize() const { return cellSize_; }
    void CellSize(Vector2 size) { ChangeLayout(cellSize_, size); }
    Vector2 Spacing() const { return spacing_; }
    void Spacing(Vector2 spacing) { ChangeLayout(spacing_, spacing); }
    // 0 leaves the number open.
    int Columns() const { return columns_; }
    void Columns(int columns) { ChangeLayout(columns_, columns); }
    int Rows() const { return rows_; }
    void Rows(int rows) { ChangeLayout(rows_, rows); }

    void CalculateLayout(Axis axis) override;
    void SetLayout(Axis axis) override;

private:
    int ChildCount() const { return static_cast<int>(RectChildren().size()); }
    int ColumnCount() const;
    int CellCount(Axis axis) const;
    float Extent(Axis axis, int cells) const;

    Vector2 cellSize_{100, 100};
    Vector2 spacing_;
    int columns_ = 0;
    int rows_ = 0;
};

} // namespace Engine
