/*
 * Runs automatic layout over trees of rectangles. Marks pile up in one list; RebuildMarked turns
 * them into the topmost rectangles concerned, the roots, and rebuilds these in rounds, while
 * RebuildNow walks a tree at once and leaves the marks alone. Both go through Rebuild, which
 * finishes the x axis before it starts on y. Groups measure from the inside out and place from the
 * outside in, and Measure merges the wishes of an object's components into one size. The two lists
 * are shared by the whole program, and a filled root list means that a rebuild is running.
 */
#include "engine/layout/Layout.h"

#include "engine/base/Logger.h"
#include "engine/layout/Fitters.h"
#include "engine/layout/LayoutGroup.h"

#include <algorithm>

namespace Engine::Layout {
namespace {

// A rebuild marks the groups that it resizes, so it takes rounds to settle. What still moves waits for the next frame.
constexpr int MaxRounds = 8;

// Both lists hold references that are tested before use, since an object may go away between its
// mark and its turn.
std::vector<Ref<RectTransform>> marked;
std::vector<Ref<RectTransform>> roots;

// The size and the component are read anew on each turn, so a visit may add components to the
// object.
template <class T, class Visit> void ForEachEnabled(const RectTransform& rect, Visit visit) {
    const SceneObject& object = rect.GetObject();
    for (std::size_t index = 1; index < object.Components().size(); ++index) {
        Component* component = object.Components()[index];
        if (T* match = dynamic_cast<T*>(component); match && component->Enabled()) visit(*match);
    }
}

// Where several match, the last one wins. A null rectangle gives null, so the result of ParentOf
// can be passed straight in.
template <class T> T* FindEnabled(const RectTransform* rect) {
    T* found = nullptr;
    if (rect) ForEachEnabled<T>(*rect, [&](T& match) { found = &match; });
    return found;
}

RectTransform* ParentOf(const RectTransform& rect) {
    return rect.Parent() ? RectTransform::Of(*rect.Parent()) : nullptr;
}

bool IsPlacedByGroup(RectTransform& rect) {
    return FindEnabled<LayoutGroup>(ParentOf(rect)) && rect.GetObject().ActiveSelf() && !IsIgnored(rect);
}

// Climbs for as long as a group places the rectangle. IsPlacedByGroup is true only where there is
// a parent, which makes the dereference valid.
RectTransform& RootOf(RectTransform& rect) {
    return IsPlacedByGroup(rect) ? RootOf(*ParentOf(rect)) : rect;
}

// Children come first because a group's CalculateLayout measures them. The child list is collected
// for x only; y and both Set passes reuse it.
void Calculate(RectTransform& rect, Axis axis) {
    LayoutGroup* group = FindEnabled<LayoutGroup>(&rect);
    if (!group) return;
    if (axis == AxisX) group->CollectChildren();
    for (const Ref<RectTransform>& child : group->RectChildren())
        Calculate(*child, axis);
    group->CalculateLayout(axis);
}

// The group goes before its children, which divide up the size that it has just given them.
void Set(RectTransform& rect, Axis axis) {
    LayoutGroup* group = FindEnabled<LayoutGroup>(&rect);
    if (!group) return;
    group->SetLayout(axis);
    for (const Ref<RectTransform>& child : group->RectChildren())
        Set(*child, axis);
}

void Rebuild(RectTransform& root) {
    for (const Axis axis : {AxisX, AxisY}) {
        Calculate(root, axis);
        // The root's fitters run between the two passes: they need the calculated contents, and
        // Set needs the size they arrive at.
        ForEachEnabled<LayoutFitter>(root, [&](LayoutFitter& fitter) { fitter.Fit(axis); });
        Set(root, axis);
    }
}

void RebuildTree(Transform& transform) {
    // A rectangle placed by a group is skipped, as the rebuild of its root reaches it. The walk
    // still goes on below it, where further roots may lie.
    if (RectTransform* rect = RectTransform::Of(transform); rect && !IsPlacedByGroup(*rect)) Rebuild(*rect);
    for (int index = 0; index < transform.ChildCount(); ++index)
        if (transform.GetChild(index).GetObject().ActiveSelf()) RebuildTree(transform.GetChild(index));
}

void AddRootOf(RectTransform& rect) {
    if (!rect.GetObject().ActiveInHierarchy()) return;
    RectTransform* root = &RootOf(rect);
    // Without a group or a fitter on the root there is nothing to lay out.
    if (!FindEnabled<LayoutGroup>(root) && !FindEnabled<LayoutFitter>(root)) return;
    if (std::find(roots.begin(), roots.end(), root) == roots.end()) roots.emplace_back(root);
}

int DepthOf(const Ref<Transform>& transform) {
    return transform ? 1 + DepthOf(transform->Parent()) : 0;
}

void GatherRoots() {
    for (const Ref<RectTransform>& rect : marked) {
        if (!rect) continue;
        AddRootOf(*rect);
        // It may just have left that group, by being switched off or ignored.
        if (FindEnabled<LayoutGroup>(ParentOf(*rect))) AddRootOf(*ParentOf(*rect));
    }
    // Emptied before the rebuilds start, so that whatever they mark is kept for the next round.
    marked.clear();
    // Outer roots go first, because their rebuild may resize the inner ones.
    std::sort(roots.begin(), roots.end(), [](const auto& a, const auto& b) { return DepthOf(a) < DepthOf(b); });
}

// One of the three values: of the highest priority that says it, the largest.
struct Claim {
    float value = LayoutSize::Unsaid;
    LayoutPriority priority = LayoutPriority::Graphic;

    // Pairs compare by priority first and by value second. After a Group's 50, a Graphic's 80 is
    // passed over, but another Group's 60 is taken.
    void Hear(float other, LayoutPriority otherPriority) {
        if (other >= 0 && std::pair(otherPriority, other) > std::pair(priority, value)) *this = {other, otherPriority};
    }
};

LayoutSize MeasureUpTo(LayoutPriority highest, RectTransform& rect, Axis axis) {
    Claim min, preferred, flexible;
    const auto hear = [&](const LayoutSize& size, LayoutPriority priority) {
        min.Hear(size.min, priority);
        preferred.Hear(size.preferred, priority);
        flexible.Hear(size.flexible, priority);
    };
    ForEachEnabled<ILayoutElement>(rect, [&](ILayoutElement& element) {
        if (element.Priority() <= highest) hear(element.Measure(axis), element.Priority());
    });
    // MeasureContents stops at Group and so leaves the object's own size out of account.
    if (const float own = rect.Placement().ownSize[axis]; own > 0 && highest >= LayoutPriority::OwnSize)
        hear(LayoutSize::Fixed(own), LayoutPriority::OwnSize);

    // A minimum of 100 with a preferred size of 40 gives 100 for both. LineShare relies on
    // preferred never being below min. Flexible may stay unsaid.
    const float least = std::max(min.value, 0.0f);
    return {least, std::max(preferred.value, least), flexible.value};
}

} // namespace

void MarkForRebuild(RectTransform& rect) {
    // Catches only repeats in a row, which is cheap. Other duplicates end in AddRootOf, which adds
    // each root once.
    if (marked.empty() || marked.back() != &rect) marked.emplace_back(&rect);
}

void RebuildMarked() {
    // Called from a hook inside a rebuild, whose next round takes up what is marked.
    if (!roots.empty()) return;
    for (int round = 0; round < MaxRounds && !marked.empty(); ++round) {
        GatherRoots();
        for (const Ref<RectTransform>& root : roots)
            if (root) Logger::Guard([&] { Rebuild(*root); }, root.Get());
        // Until this line a nested RebuildMarked returns at once, so the list cannot change under
        // the loop above.
        roots.clear();
    }
}

void RebuildNow(Transform& transform) {
    RectTransform* rect = RectTransform::Of(transform);
    Transform& top = rect ? RootOf(*rect) : transform;
    // The second time is for widths that follow from heights, and for groups that place while they calculate.
    RebuildTree(top);
    RebuildTree(top);
}

LayoutSize Measure(RectTransform& rect, Axis axis) {
    return MeasureUpTo(LayoutPriority::Explicit, rect, axis);
}

LayoutSize MeasureContents(RectTransform& rect, Axis axis) {
    return MeasureUpTo(LayoutPriority::Group, rect, axis);
}

bool IsIgnored(RectTransform& rect) {
    bool isIgnored = false;
    ForEachEnabled<ILayoutElement>(rect, [&](ILayoutElement& element) { isIgnored |= element.IgnoreLayout(); });
    return isIgnored;
}

} // namespace Engine::Layout
