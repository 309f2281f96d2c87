#pragma once
// The base of components that place their children. A rebuild calls, for x and then for y, CalculateLayout on the
// innermost groups first, and then SetLayout on the outermost first. A group whose own rectangle changes on the way is
// run again, so it may do all its work in any one of these passes.

#include "engine/canvas/UiComponent.h"
#include "engine/layout/Layout.h"

#include <vector>

namespace Engine {

enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// 0 at the left or the top, 1 at the right or the bottom.
float ShareOf(Alignment alignment, Axis axis);

class LayoutGroup : public UiComponent, public virtual ILayoutElement {
public:
    static void Describe(TypeBuilder<LayoutGroup>& type);

    const Edges& Padding() const { return padding_; }
    void Padding(const Edges& padding) { ChangeLayout(padding_, padding); }
    Alignment ChildAlignment() const { return alignment_; }
    void ChildAlignment(Alignment alignment) { ChangeLayout(alignment_, alignment); }

    // The children that are active and don't ignore layout, in sibling order.
    const std::vector<Ref<RectTransform>>& RectChildren() const { return children_; }
    // Brings them up to date; the rebuild does so before the first pass.
    void CollectChildren();
    virtual void CalculateLayout(Axis axis) = 0;
    virtual void SetLayout(Axis axis) = 0;

    LayoutSize Measure(Axis axis) override { return sizes_[axis]; }
    LayoutPriority Priority() const override { return LayoutPriority::Group; }

protected:
    explicit LayoutGroup(Alignment alignment = Alignment::Center) : alignment_(alignment) {}

    void OnEnable() override { SetLayoutDirty(); }
    void OnDisable() override { SetLayoutDirty(); }
    void OnRectChange() override { SetLayoutDirty(); }
    void OnChildrenChange() override { SetLayoutDirty(); }

    // Says, from CalculateLayout, what the children need together, without the padding.
    void SetContentSize(Axis axis, const LayoutSize& size);
    // The group's size without the padding.
    float InnerSize(Axis axis) const;
    // How many lines hold so many cells.
    static int LineCount(int cells, int cellsPerLine) { return (cells + cellsPerLine - 1) / cellsPerLine; }
    // Where content begins, from the group's left or top edge, when it leaves `spare` room to align it in.
    float StartOffset(Axis axis, float spare) const;

private:
    Edges padding_;
    Alignment alignment_;
    std::vector<Ref<RectTransform>> children_;
    LayoutSize sizes_[2];
};

} // namespace Engine
