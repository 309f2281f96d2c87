#pragma once
// Automatic layout. Elements say how much room they want, groups and fitters place rectangles, and this file runs them:
// first for widths, then for heights, so that a text knows its width when it is asked for its height. Changes only mark
// a rectangle; what is marked is laid out once, before the frame is drawn.

#include "engine/canvas/RectTransform.h"
#include "engine/layout/LayoutSize.h"

namespace Engine {

// Where several components of one object ask for room, each of the three values comes from the highest that says it.
enum class LayoutPriority { Graphic, Group, OwnSize, Fitter, Explicit };

class ILayoutElement {
public:
    virtual LayoutSize Measure(Axis axis) = 0;
    virtual LayoutPriority Priority() const { return LayoutPriority::Graphic; }
    // Whether a group above leaves the object where it is.
    virtual bool IgnoreLayout() const { return false; }

protected:
    ~ILayoutElement() = default;
};

namespace Layout {

void MarkForRebuild(RectTransform& rect);
// The frame's layout step.
void RebuildMarked();

// Lays out everything from the transform down, and the groups that place it; the result can be read on return. Works on
// templates too.
void RebuildNow(Transform& transform);

// What the object asks of a group, and what its contents alone would ask. Minimum and preferred size are always said.
LayoutSize Measure(RectTransform& rect, Axis axis);
LayoutSize MeasureContents(RectTransform& rect, Axis axis);

bool IsIgnored(RectTransform& rect);

} // namespace Layout
} // namespace Engine
