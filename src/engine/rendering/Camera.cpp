/*
 * Keeps the enabled cameras in one list and turns them into pictures. RenderAll sorts a copy of
 * that list by depth; a base camera then draws itself and the overlays of its stack into one
 * target. For each of these, a draw list is set up from the camera's matrices and pixel rectangle,
 * filled by DrawQueue and handed to the graphics device, between two events. The conversions
 * between world, viewport and screen points use the same view matrix, view size and pixel
 * rectangle, so that they agree with the picture.
 */
#include "engine/rendering/Camera.h"

#include "engine/base/Logger.h"
#include "engine/device/Screen.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/DrawQueue.h"
#include "engine/rendering/Rendering.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Engine {
namespace {

std::vector<Ref<Camera>> enabledCameras;

// Between the world's z, which points away from the viewer, and that of a camera's own space.
Matrix4 FlipZ() {
    // Its own inverse: with a view matrix that follows the transform, the flip there and the one
    // in the projection cancel out.
    return Matrix4::Scale({1, 1, -1});
}

// Those of one depth stay in the order in which they were enabled.
void ListByDepth(std::vector<Ref<Camera>>& cameras) {
    cameras.clear();
    // The upper bound lies behind equal depths: cameras enabled with depths 0, 1, 0 are listed as
    // first, third, second.
    for (const Ref<Camera>& camera : enabledCameras)
        cameras.insert(std::ranges::upper_bound(cameras, camera->Depth(), {}, [](auto& c) { return c->Depth(); }),
                       camera);
}

void Raise(const Event<Camera&>& event, Camera& camera) {
    Logger::Guard([&] { event.Invoke(camera); }, &camera);
}

} // namespace

REGISTER_ENUM(CameraRole, Base, Overlay);

REGISTER_TYPE(Camera);
// The names are what authored data uses. The own aspect, the only scene, the renderer index and a
// view matrix that has been set are not among them.
void Camera::Describe(TypeBuilder<Camera>& type) {
    type.Base<Component>();
    type.Field("orthographic", &Camera::orthographic_);
    type.Field("size", &Camera::orthographicSize_);
    type.Field("fieldOfView", &Camera::fieldOfView_);
    type.Field("near", &Camera::nearPlane_);
    type.Field("far", &Camera::farPlane_);
    type.Field("viewport", &Camera::viewportRect_);
    type.Field("target", &Camera::targetTexture_);
    type.Field("clears", &Camera::clears_);
    type.Field("background", &Camera::backgroundColor_);
    type.Field("layers", &Camera::cullingMask_);
    type.Field("depth", &Camera::depth_);
    type.Field("role", &Camera::role_);
    type.Field("stack", &Camera::stack_);
}

Ref<Camera> Camera::Main() {
    // Goes by the order of enabling, not by depth.
    for (const Ref<Camera>& camera : enabledCameras) {
        if (camera->GetObject().Tag() == "MainCamera") return camera;
    }
    return nullptr;
}

std::vector<Ref<Camera>> Camera::All() {
    std::vector<Ref<Camera>> cameras;
    ListByDepth(cameras);
    return cameras;
}

Event<Camera&>& Camera::OnBeginRendering() {
    static Event<Camera&> event;
    return event;
}

Event<Camera&>& Camera::OnEndRendering() {
    static Event<Camera&> event;
    return event;
}

void Camera::OnEnable() {
    // A camera that is enabled again goes to the end, and so behind others of its depth.
    enabledCameras.push_back(this);
}

void Camera::OnDisable() {
    std::erase(enabledCameras, Ref(this));
}

// An overlay takes the greatest pair among the stacks that hold it: second in a stack of depth 3
// gives {3, 2}, first in one of depth 5 gives {5, 1}, and the latter wins. In no enabled camera's
// stack, it gets its own depth and place 1.
std::pair<float, int> Camera::DrawingOrder() const {
    if (role_ == CameraRole::Base) return {depth_, 0};
    std::optional<std::pair<float, int>> latest;
    for (const Ref<Camera>& base : enabledCameras) {
        for (int index = 0; index < std::ssize(base->stack_); ++index)
            if (base->stack_[index].Get() == this)
                latest = std::max(latest, std::optional(std::pair(base->depth_, index + 1)));
    }
    return latest.value_or(std::pair(depth_, 1));
}

float Camera::Aspect() const {
    if (aspect_) return *aspect_;
    const Rect pixels = GetPixelRect();
    return pixels.IsEmpty() ? 1 : pixels.width / pixels.height;
}

Rect Camera::GetPixelRect() const {
    return PixelRectIn(targetTexture_ ? targetTexture_->Size() : Screen::Size());
}

void Camera::SetPixelRect(Rect pixels) {
    const Vector2 size = targetTexture_ ? targetTexture_->Size() : Screen::Size();
    // Kept as fractions, so the rectangle grows and shrinks with the target.
    viewportRect_ = {pixels.x / size.x, pixels.y / size.y, pixels.width / size.x, pixels.height / size.y};
}

Rect Camera::PixelRectIn(Vector2 targetSize) const {
    // What reaches beyond the target is cut off. {0.25, 0.5, 0.75, 0.5} of 64 by 128 pixels gives
    // {16, 64, 48, 64}.
    const Rect shown = viewportRect_.Intersection({0, 0, 1, 1});
    return {Scale(shown.Min(), targetSize), Scale(shown.Size(), targetSize)};
}

Matrix4 Camera::WorldToCameraMatrix() const {
    if (worldToCamera_) return *worldToCamera_;
    const Transform& transform = GetTransform();
    // Read from the right: move the camera to the origin, undo its rotation, flip z. The
    // transform's scale plays no part.
    return FlipZ() * Matrix4::Rotate(transform.Rotation().Inverse()) * Matrix4::Translate(-transform.Position());
}

Matrix4 Camera::ProjectionMatrix() const {
    if (!orthographic_) return Matrix4::Perspective(fieldOfView_, Aspect(), nearPlane_, farPlane_) * FlipZ();
    // An orthographic view has one size at all distances, so the 0 doesn't matter.
    const Vector2 half = ViewSizeAt(0) / 2;
    return Matrix4::Orthographic(-half.x, half.x, -half.y, half.y, nearPlane_, farPlane_) * FlipZ();
}

Vector2 Camera::ViewSizeAt(float distance) const {
    const float halfHeight = orthographic_ ? orthographicSize_ : distance * std::tan(fieldOfView_ / 2 * Math::Deg2Rad);
    return Vector2(Aspect(), 1) * (2 * halfHeight);
}

Vector3 Camera::WorldToViewportPoint(Vector3 point) const {
    const Vector3 seen = WorldToCameraMatrix().MultiplyPoint(point);
    // Dividing by the view size at the point's own distance does the work of the projection
    // matrix.
    const Vector2 size = ViewSizeAt(-seen.z);
    return {seen.x / size.x + 0.5f, seen.y / size.y + 0.5f, -seen.z};
}

Vector3 Camera::ViewportToWorldPoint(Vector3 point) const {
    // In perspective the view size at z 0 is zero, so such a point becomes the camera's own
    // position, whatever its x and y.
    const Vector2 fromMiddle = Scale(point.XY() - Vector2(0.5f, 0.5f), ViewSizeAt(point.z));
    return WorldToCameraMatrix().Inverse().MultiplyPoint({fromMiddle, -point.z});
}

Vector3 Camera::ViewportToScreenPoint(Vector3 point) const {
    return {GetPixelRect().PointAt(point.XY()), point.z};
}

Vector3 Camera::ScreenToViewportPoint(Vector3 point) const {
    const Rect pixels = GetPixelRect();
    if (pixels.IsEmpty()) return {0, 0, point.z};
    return {(point.x - pixels.x) / pixels.width, (point.y - pixels.y) / pixels.height, point.z};
}

void Camera::Render() {
    RenderStack(GraphicsDevice::Current() != nullptr);
}

void Camera::RenderAll(bool drawPixels) {
    static std::vector<Ref<Camera>> spare; // Its memory, kept for the next frame.
    // Moved out, so that a listener calling RenderAll doesn't share the list walked here.
    // Listeners may also enable or disable cameras, hence the copy and the check before each one
    // draws.
    std::vector<Ref<Camera>> cameras = std::move(spare);
    ListByDepth(cameras);
    for (const Ref<Camera>& camera : cameras) {
        if (camera && camera->IsActiveAndEnabled() && camera->role_ == CameraRole::Base)
            camera->RenderStack(drawPixels);
    }
    // Lets go of the cameras but keeps the capacity.
    cameras.clear();
    spare = std::move(cameras);
}

void Camera::RenderStack(bool drawPixels) {
    // Holds the texture until the stack is done, even if a listener gives the camera another
    // target meanwhile.
    const Ref<RenderTexture> own = targetTexture_;
    const RenderTexture* target = !drawPixels ? nullptr : own ? own.Get() : &Rendering::ScreenTexture();
    RenderAlone(target, clears_ ? std::optional(backgroundColor_) : std::nullopt);
    // By index, because a listener may change the stack.
    for (std::size_t index = 0; index < stack_.size(); ++index) {
        // A copy, since a growing stack would move its elements.
        const Ref<Camera> overlay = stack_[index];
        if (overlay && overlay->IsActiveAndEnabled()) overlay->RenderAlone(target, std::nullopt);
    }
}

void Camera::RenderAlone(const RenderTexture* target, std::optional<Color> background) {
    Raise(OnBeginRendering(), *this);
    if (target) {
        static DrawList list;
        // The matrices are taken after the first event, so what its listeners change in the camera
        // still counts for this picture. The shared list is filled and drawn between the events,
        // so a listener that renders another camera doesn't meet it half full.
        list.Begin(
            {ProjectionMatrix() * WorldToCameraMatrix(), PixelRect::Rounded(PixelRectIn(target->Size())), background});
        DrawQueue::DrawSeenBy(*this, list);
        GraphicsDevice::Current()->Draw(list, *target);
    }
    Raise(OnEndRendering(), *this);
}

} // namespace Engine
