#pragma once
// Says outright what an object asks of the group above it, over whatever its other components would ask. A negative
// value leaves that one to them.

#include "engine/canvas/UiComponent.h"
#include "engine/layout/Layout.h"

namespace Engine {

class LayoutElement : public UiComponent, public virtual ILayoutElement {
public:
    static void Describe(TypeBuilder<LayoutElement>& type);

    Vector2 MinSize() const { return min_; }
    void MinSize(Vector2 size) { ChangeLayout(min_, size); }
    Vector2 PreferredSize() const { return preferred_; }
    void PreferredSize(Vector2 size) { ChangeLayout(preferred_, size); }
    Vector2 FlexibleSize() const { return flexible_; }
    void FlexibleSize(Vector2 weights) { ChangeLayout(flexible_, weights); }
    bool IgnoreLayout() const override { return ignore_; }
    void IgnoreLayout(bool ignore) { ChangeLayout(ignore_, ignore); }

    LayoutSize Measure(Axis axis) override;
    LayoutPriority Priority() const override { return priority_; }
    void Priority(LayoutPriority priority) { ChangeLayout(priority_, priority); }

protected:
    void OnEnable() override { SetLayoutDirty(); }
    void OnDisable() override { SetLayoutDirty(); }

private:
    static constexpr Vector2 Unsaid{LayoutSize::Unsaid, LayoutSize::Unsaid};

    Vector2 min_ = Unsaid;
    Vector2 preferred_ = Unsaid;
    Vector2 flexible_ = Unsaid;
    bool ignore_ = false;
    LayoutPriority priority_ = LayoutPriority::Explicit;
};

} // namespace Engine
