#pragma once
// Rows and columns. A child that has a size of its own keeps it; any other gets what it asks for along the line, and
// stretches across it unless it is a picture or has a fitter.

#include "engine/layout/LayoutGroup.h"

namespace Engine {

class LinearLayout : public LayoutGroup {
public:
    static void Describe(TypeBuilder<LinearLayout>& type);

    float Spacing() const { return spacing_; }
    void Spacing(float spacing) { ChangeLayout(spacing_, spacing); }
    bool Reverse() const { return reverse_; }
    void Reverse(bool reverse) { ChangeLayout(reverse_, reverse); }
    // Whether spare room is shared out evenly among the children's places.
    bool Expand() const { return expand_; }
    void Expand(bool expand) { ChangeLayout(expand_, expand); }

    void CalculateLayout(Axis axis) override;
    void SetLayout(Axis axis) override;

protected:
    explicit LinearLayout(Axis along) : along_(along) {}

private:
    LayoutSize PlaceFor(LayoutSize child) const;
    void SetAlong();
    void SetAcross(Axis axis);

    Axis along_;
    float spacing_ = 0;
    bool reverse_ = false;
    bool expand_ = false;
    LayoutSize line_;
};

class RowLayout : public LinearLayout {
public:
    static void Describe(TypeBuilder<RowLayout>& type);
    RowLayout() : LinearLayout(AxisX) {}
};

class ColumnLayout : public LinearLayout {
public:
    static void Describe(TypeBuilder<ColumnLayout>& type);
    ColumnLayout() : LinearLayout(AxisY) {}
};

} // namespace Engine
