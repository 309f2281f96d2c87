/*
 * Brings the layouts up to date, then walks the texts and controls of one view and puts a sentence
 * for each problem into a set, where equal ones merge. Texts are measured against their boxes.
 * Controls become Targets with two screen rectangles, which are compared with the safe area, with
 * what a raycast hits first, and with one another. The helpers keep no state, so the result rests
 * on the scene as it stands.
 */
#include "testing/Misfits.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Masks.h"
#include "engine/events/EventSystem.h"
#include "engine/rendering/Camera.h"
#include "engine/text/Text.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Selectable.h"

#include <ranges>

namespace Engine {
namespace {

// In pixels, and for texts in units of their box.
constexpr float Tolerance = 3;

// The face is neither clipped nor padded, while touch is both, so the middle of a half-hidden face
// may lie outside its touch area.
struct Target {
    Ref<SceneObject> object;
    Rect face;  // Where it is seen.
    Rect touch; // Where a finger hits it.
    bool scrolls = false;
};

// Stops at the view. For an object that isn't below the view, such as a foreign cover, the path
// goes up to the root.
std::string PathOf(const SceneObject& object, const SceneObject& view) {
    const Ref<Transform> parent = object.GetTransform().Parent();
    return &object == &view || !parent ? object.Name() : PathOf(parent->GetObject(), view) + "/" + object.Name();
}

// Without a canvas camera, world points are taken as screen pixels.
Rect OnScreen(const RectTransform& rect, const Rect& local) {
    const Ref<Canvas> canvas = rect.GetObject().GetComponentInParent<Canvas>();
    const Ref<Camera> camera = canvas ? canvas->WorldCamera() : nullptr;
    const auto project = [&](Vector2 point) {
        const Vector3 world = rect.TransformPoint(point);
        return (camera ? camera->WorldToScreenPoint(world) : world).XY();
    };
    // Rotation or a negative scale may swap the two corners, so they are sorted again.
    const Vector2 a = project(local.Min()), b = project(local.Max());
    return Rect::MinMax(Min(a, b), Max(a, b));
}

// What the masks above let through.
Rect Clip(Rect area, const SceneObject& object) {
    // A mask on the object itself doesn't clip it; those further up do.
    for (const Ref<Mask>& mask : object.GetComponentsInParent<Mask>())
        if (&mask->GetObject() != &object) area = area.Intersection(OnScreen(mask->GetRectTransform(), mask->Area()));
    return area;
}

bool IsVisible(const SceneObject& object) {
    return std::ranges::none_of(object.GetComponentsInParent<CanvasGroup>(),
                                [](const Ref<CanvasGroup>& group) { return group->Alpha() <= 0; });
}

bool CanBeHit(const Graphic& graphic) {
    return graphic.IsActiveAndEnabled() && graphic.RaycastTarget() &&
           std::ranges::all_of(graphic.GetObject().GetComponentsInParent<CanvasGroup>(),
                               [](const Ref<CanvasGroup>& group) { return group->BlocksRaycasts(); });
}

// A box side of 0 sets no limit. At a width of 100 an extent of 103 passes and 104 doesn't; two
// lines with a Size of 20 in a box 50 high may reach 60.
bool IsTooLarge(Text& text) {
    const TextLayout& layout = text.GetLayout();
    const Vector2 box = layout.Options().box, extent = layout.Extent();
    const bool isTooWide = box.x > 0 && extent.x > box.x + Tolerance;
    // A single line may stand out of a low box, in which it is centred.
    const bool isTooHigh = layout.Lines().size() > 1 && box.y > 0 && extent.y > box.y + layout.Size() / 2;
    return isTooWide || isTooHigh;
}

// Keeps the order in which the view lists its controls, because MisfitsIn drops targets by their
// position.
std::vector<Target> TargetsIn(const SceneObject& view) {
    std::vector<Target> targets;
    for (const Ref<Selectable>& control : view.GetComponentsInChildren<Selectable>()) {
        const SceneObject& object = control->GetObject();
        const Ref<Graphic> graphic = object.GetComponent<Graphic>();
        if (!control->IsInteractable() || !graphic || !CanBeHit(*graphic) || !IsVisible(object)) continue;
        const RectTransform& rect = graphic->GetRectTransform();
        const Rect face = OnScreen(rect, rect.LocalRect());
        const Rect touch = Clip(OnScreen(rect, rect.LocalRect().Inset(graphic->HitPadding() * -1)), object);
        if (!touch.IsEmpty())
            targets.push_back({&control->GetObject(), face, touch, !!object.GetComponentInParent<ScrollView>()});
    }
    return targets;
}

// Up to 3 pixels may be missing in either direction: of a width of 100, 97 are enough.
bool IsInside(const Rect& inner, const Rect& outer) {
    const Rect common = inner.Intersection(outer);
    return common.width >= inner.width - Tolerance && common.height >= inner.height - Tolerance;
}

// What a finger in the middle of the target would hit instead.
Ref<SceneObject> CoverOf(const Target& target) {
    std::vector<Ref<SceneObject>> hits;
    EventSystem::RaycastAll(target.face.Center(), hits);
    // A hit on the target's own label or icon is no cover.
    if (hits.empty() || hits.front()->GetTransform().IsChildOf(target.object->GetTransform())) return nullptr;
    return hits.front();
}

// Touch areas may share a strip of up to 3 pixels. A control whose face lies within another's,
// like a button on a card, doesn't collide with it.
bool Collide(const Target& one, const Target& other) {
    const Rect common = one.touch.Intersection(other.touch);
    if (common.width <= Tolerance || common.height <= Tolerance) return false;
    return !IsInside(one.face, other.face) && !IsInside(other.face, one.face);
}

} // namespace

std::set<std::string> MisfitsIn(const SceneObject& view, const Rect& safeArea) {
    Canvas::UpdateAll();
    std::set<std::string> misfits;
    for (const Ref<Text>& text : view.GetComponentsInChildren<Text>())
        if (IsVisible(text->GetObject()) && text->Alpha() > 0 && IsTooLarge(*text))
            misfits.insert(PathOf(text->GetObject(), view) + " is too small for \"" + text->Content() + "\"");

    // What takes a tap anywhere is no control among others: all that lies under it waits for that tap.
    std::vector<Target> targets = TargetsIn(view);
    const auto isEverywhere = [&](const Target& target) { return IsInside(safeArea, target.face); };
    // Searching backwards finds the last such target, and base() points just behind it. If the
    // third of five fills the safe area, the fourth and fifth remain; if none does, base() is
    // begin() and nothing is erased.
    const auto last = std::ranges::find_if(targets | std::views::reverse, isEverywhere);
    targets.erase(targets.begin(), last.base());
    for (auto target = targets.begin(); target != targets.end(); ++target) {
        const std::string path = PathOf(*target->object, view);
        if (!target->scrolls && !IsInside(target->face, safeArea)) misfits.insert(path + " leaves the safe area");
        // If a mask hides the middle, a finger there can't be meant for this target, so no cover
        // is looked for.
        if (target->touch.Contains(target->face.Center()))
            if (const Ref<SceneObject> cover = CoverOf(*target))
                misfits.insert(path + " lies under " + PathOf(*cover, view));
        // Starting behind the target compares a pair once.
        for (auto other = std::next(target); other != targets.end(); ++other)
            if (Collide(*target, *other)) misfits.insert(path + " overlaps " + PathOf(*other->object, view));
    }
    return misfits;
}

} // namespace Engine
