/*
 * Fits root canvases to the screen or to a camera's view, and walks the objects below a canvas to
 * draw them. UpdateAll first fits the enabled canvases and then runs the layout, which can so
 * build on the new sizes. Settings are read from the root, found by climbing the parents, and a
 * change to them fits the canvas again at once. Drawing goes down the tree with a CanvasNode for
 * each object, multiplying alpha and nesting masks. A nested canvas that sorts itself is left out
 * of that walk and starts one of its own.
 */
#include "engine/canvas/Canvas.h"

#include "engine/base/Logger.h"
#include "engine/canvas/CanvasNode.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/device/Screen.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Engine {
namespace {

// These are plain pointers, so a canvas has to leave the list in OnDisable before it is destroyed.
std::vector<Canvas*> enabledCanvases;

// The first component is skipped, so the object must have at least one.
void DrawGraphics(DrawList& list, const SceneObject& object, float alpha) {
    for (Component* component : object.Components().subspan(1))
        if (auto* graphic = dynamic_cast<Graphic*>(component); graphic && graphic->Enabled())
            Logger::Guard([&] { graphic->Draw(list, alpha); }, graphic);
}

void DrawTree(DrawList& list, const Transform& transform, const CanvasNode& node, float inheritedAlpha) {
    const float alpha = inheritedAlpha * node.alpha;
    // Returning here drops the whole branch, and does so before the mask is pushed, so that Push
    // and Pop stay paired.
    if (!node.isShown || alpha <= 0) return;
    if (node.hasGraphics && (!node.mask || node.mask->ShowsOwnGraphic()))
        DrawGraphics(list, transform.GetObject(), alpha);

    // Pushed after the object's own graphics are drawn: the mask cuts what lies below the object,
    // not the object itself.
    if (node.mask) node.mask->Push(list);
    for (const Transform* child : transform.Children())
        if (const CanvasNode childNode(child->GetObject()); !childNode.sortsItself)
            DrawTree(list, *child, childNode, alpha);
    if (node.mask) node.mask->Pop(list);
}

// Touches only what differs, so that a canvas at rest marks nothing as moved.
void PlaceInWorld(Transform& transform, Vector3 position, Quaternion rotation, float scale) {
    // Dividing by the parent's scale makes the result hold in the world: under a parent of scale
    // 2, a wanted 0.5 becomes 0.25 locally. A parent scale of zero is not divided by.
    const float parentScale = transform.Parent() ? transform.Parent()->LossyScale().y : 1;
    const Vector3 localScale = Vector3::One() * (parentScale == 0 ? scale : scale / parentScale);
    if (transform.LocalScale() != localScale) transform.LocalScale(localScale);
    // A quaternion and its negative are the same rotation, hence the absolute value; a dot product
    // near 1 means that nothing turned.
    if (std::abs(Dot(transform.Rotation(), rotation)) < 0.9999999f) transform.Rotation(rotation);
    if (!Approximately(transform.Position(), position)) transform.Position(position);
}

} // namespace

REGISTER_ENUM(CanvasMode, Overlay, Camera, World);
REGISTER_TYPE(Canvas);

void Canvas::Describe(TypeBuilder<Canvas>& type) {
    type.Base<Drawable>();
    type.Requires<RectTransform>();
    type.Field("mode", &Canvas::mode_);
    type.Field("camera", &Canvas::camera_);
    type.Field("planeDistance", &Canvas::planeDistance_);
    type.Field("overrideSorting", &Canvas::overrideSorting_);
}

std::span<Canvas* const> Canvas::AllEnabled() {
    return enabledCanvases;
}

void Canvas::UpdateAll() {
    // Counting by index keeps the loop valid should the list grow while a canvas is being fitted.
    for (std::size_t index = 0; index < enabledCanvases.size(); ++index)
        enabledCanvases[index]->FitToScreen();
    Layout::RebuildMarked();
}

// The search starts at the parent, as it would otherwise find this canvas again. Inactive canvases
// count, so switching one off does not make a root of those below it.
Canvas& Canvas::RootCanvas() {
    const Ref<Transform> parent = GetTransform().Parent();
    const Ref<Canvas> above = parent ? parent->GetComponentInParent<Canvas>(Search::IncludeInactive) : nullptr;
    return above ? above->RootCanvas() : *this;
}

const Canvas& Canvas::RootCanvas() const {
    return const_cast<Canvas*>(this)->RootCanvas();
}

void Canvas::Mode(CanvasMode mode) {
    mode_ = mode;
    FitToScreen();
}

// Null in overlay mode even if a camera is set, which is what makes PixelRect fall back to the
// whole screen.
Ref<Camera> Canvas::WorldCamera() const {
    const Canvas& root = RootCanvas();
    return root.mode_ == CanvasMode::Overlay ? nullptr : root.camera_;
}

void Canvas::WorldCamera(Ref<Camera> camera) {
    camera_ = std::move(camera);
    FitToScreen();
}

void Canvas::PlaneDistance(float distance) {
    planeDistance_ = distance;
    FitToScreen();
}

Rect Canvas::PixelRect() const {
    const Ref<Camera> camera = WorldCamera();
    return camera ? camera->GetPixelRect() : Rect({}, Screen::Size());
}

float Canvas::ScaleFactor() const {
    if (Mode() == CanvasMode::World) return 1;
    const Ref<CanvasScaler> scaler = RootCanvas().GetComponent<CanvasScaler>();
    // A disabled scaler counts as none, and the defaults of CanvasScaling apply.
    return (scaler && scaler->Enabled() ? scaler->Scaling() : CanvasScaling()).FactorFor(PixelRect().Size());
}

void Canvas::FitToScreen() {
    RectTransform* rect = RectTransform::Of(GetTransform());
    // An empty pixel area would make the factor zero, and the size below is divided by it.
    if (!rect || mode_ == CanvasMode::World || !IsRootCanvas() || PixelRect().IsEmpty()) return;

    // On a screen of 360 by 800 the default scaling gives 0.5, and so a canvas of 720 by 1600.
    const float factor = ScaleFactor();
    const Vector2 size = PixelRect().Size() / factor;
    rect->Pivot({0.5f, 0.5f});
    rect->FitTo(AxisX, size.x);
    rect->FitTo(AxisY, size.y);
    if (const Ref<Camera> camera = WorldCamera()) {
        const Transform& eye = camera->GetTransform();
        // The scale is world units per reference pixel: a view 10 units high over a canvas of 1600
        // gives 0.00625.
        PlaceInWorld(*rect, eye.Position() + eye.TransformDirection({0, 0, planeDistance_}), eye.Rotation(),
                     camera->ViewSizeAt(planeDistance_).y / size.y);
    } else {
        PlaceInWorld(*rect, PixelRect().Center(), Quaternion::Identity(), factor);
    }
}

// A nested canvas that does not sort itself is refused here because the walk of the canvas above
// draws it.
bool Canvas::IsSeenBy(const Camera& camera) const {
    return SortsItself() && (Mode() == CanvasMode::World || WorldCamera().Get() == &camera) &&
           Drawable::IsSeenBy(camera);
}

bool Canvas::IsOverlay() const {
    return SortsItself() && Mode() != CanvasMode::World && !WorldCamera();
}

void Canvas::Draw(DrawList& list) {
    DrawTree(list, GetTransform(), CanvasNode(GetObject()), InheritedAlpha());
}

void Canvas::OnPlaced() {
    FitToScreen();
}

void Canvas::OnEnable() {
    Drawable::OnEnable();
    enabledCanvases.push_back(this);
    FitToScreen();
}

void Canvas::OnDisable() {
    std::erase(enabledCanvases, this);
    Drawable::OnDisable();
}

// A canvas that sorts itself is not reached from above, so the fading of its ancestors is gathered
// here. One hidden ancestor makes it zero, and DrawTree then stops at once.
float Canvas::InheritedAlpha() const {
    float alpha = 1;
    for (Ref<Transform> above = GetTransform().Parent(); above; above = above->Parent()) {
        const CanvasNode node(above->GetObject());
        alpha *= node.isShown ? node.alpha : 0;
    }
    return alpha;
}

} // namespace Engine
