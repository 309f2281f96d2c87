#pragma once
// Components that size their own rectangle. Under a layout group they ask the group for that size instead.

#include "engine/canvas/UiComponent.h"
#include "engine/layout/Layout.h"

namespace Engine {

class LayoutFitter : public UiComponent, public virtual ILayoutElement {
public:
    static void Describe(TypeBuilder<LayoutFitter>& type);

    void Fit(Axis axis);
    LayoutPriority Priority() const override { return LayoutPriority::Fitter; }

protected:
    void OnEnable() override { SetLayoutDirty(); }
    void OnDisable() override { SetLayoutDirty(); }
    void OnRectChange() override { SetLayoutDirty(); }
};

// Makes the rectangle as large as the text, picture or group on it asks for.
class ContentSizeFitter : public LayoutFitter {
public:
    static void Describe(TypeBuilder<ContentSizeFitter>& type);

    bool FitsWidth() const { return width_; }
    void FitsWidth(bool fits) { ChangeLayout(width_, fits); }
    bool FitsHeight() const { return height_; }
    void FitsHeight(bool fits) { ChangeLayout(height_, fits); }

    LayoutSize Measure(Axis axis) override;

private:
    bool width_ = false;
    bool height_ = false;
    Vector2 max_; // 0 for no limit.
};

enum class AspectMode { HeightFromWidth, WidthFromHeight, InsideParent, CoverParent };

// Keeps the rectangle's proportions.
class AspectFitter : public LayoutFitter {
public:
    static void Describe(TypeBuilder<AspectFitter>& type);

    AspectMode Mode() const { return mode_; }
    void Mode(AspectMode mode) { ChangeLayout(mode_, mode); }
    // Width by height.
    float Ratio() const { return ratio_; }
    void Ratio(float ratio) { ChangeLayout(ratio_, ratio); }

    LayoutSize Measure(Axis axis) override;

protected:
    void OnParentRectChange() override { SetLayoutDirty(); }

private:
    AspectMode mode_ = AspectMode::HeightFromWidth;
    float ratio_ = 1;
};

} // namespace Engine
