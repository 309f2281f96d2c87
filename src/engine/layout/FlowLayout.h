#pragma once
// Places children like words: at their preferred sizes from left to right, beginning a new row when one is full.

#include "engine/layout/LayoutGroup.h"

namespace Engine {

class FlowLayout : public LayoutGroup {
public:
    static void Describe(TypeBuilder<FlowLayout>& type);

    Vector2 Spacing() const { return spacing_; }
    void Spacing(Vector2 spacing) { ChangeLayout(spacing_, spacing); }

    void CalculateLayout(Axis axis) override;
    void SetLayout(Axis axis) override;

private:
    struct Row {
        std::size_t begin = 0, end = 0;
        Vector2 size;
    };

    void CalculateWidth();
    void SetWidths();
    void BreakIntoRows();
    void CalculateHeight();
    void SetHeights();
    float SizeOf(std::size_t child, Axis axis) const;

    Vector2 spacing_;
    std::vector<Row> rows_;
    float height_ = 0;
};

} // namespace Engine
