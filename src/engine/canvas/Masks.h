#pragma once
// Masks hide what their object's descendants draw outside a shape, and keep pointers outside the rectangle from them.

#include "engine/canvas/UiComponent.h"

namespace Engine {

class DrawList;

class Mask : public UiComponent {
public:
    static void Describe(TypeBuilder<Mask>& type);

    virtual Rect Area() const { return GetRectTransform().LocalRect(); }
    virtual bool ShowsOwnGraphic() const { return true; }
    virtual void Push(DrawList& list) = 0;
    virtual void Pop(DrawList& list) = 0;
};

// The upright rectangle. It costs next to nothing: take it wherever it will do.
class RectMask : public Mask {
public:
    static void Describe(TypeBuilder<RectMask>& type);

    const Edges& Padding() const { return padding_; }
    void Padding(const Edges& padding) { padding_ = padding; }

    Rect Area() const override { return Mask::Area().Inset(padding_); }
    void Push(DrawList& list) override;
    void Pop(DrawList& list) override;

private:
    Edges padding_;
};

// The opaque part of the graphic on its object.
class ShapeMask : public Mask {
public:
    static void Describe(TypeBuilder<ShapeMask>& type);

    bool ShowsOwnGraphic() const override { return showGraphic_; }
    void ShowsOwnGraphic(bool shows) { showGraphic_ = shows; }

    void Push(DrawList& list) override;
    void Pop(DrawList& list) override;

private:
    bool showGraphic_ = true;
};

} // namespace Engine
