#pragma once
// Looks along its object's z axis and draws what it sees to the screen or into a texture. Enabled base cameras draw
// every frame by rising depth, each followed by the overlay cameras of its stack.
// Screen points are pixels and viewport points run from 0 to 1, both from the lower left; their z is the distance
// before the camera.

#include "engine/graphics/Texture.h"
#include "engine/math/Matrix.h"
#include "engine/math/Rect.h"
#include "engine/objects/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

#include <optional>
#include <vector>

namespace Engine {

class Scene;

enum class CameraRole {
    Base,
    Overlay, // Draws only as part of a base camera's stack, over that one's picture and into its target.
};

class Camera : public Component {
public:
    static void Describe(TypeBuilder<Camera>& type);

    // The first enabled camera whose object is tagged "MainCamera".
    static Ref<Camera> Main();
    // The enabled ones by rising depth.
    static std::vector<Ref<Camera>> All();
    // Raised around the drawing of each camera, also when there is no graphics device.
    static Event<Camera&>& OnBeginRendering();
    static Event<Camera&>& OnEndRendering();

    bool Orthographic() const { return orthographic_; }
    void Orthographic(bool value) { orthographic_ = value; }
    // Half the height of the view in world units.
    float OrthographicSize() const { return orthographicSize_; }
    void OrthographicSize(float value) { orthographicSize_ = value; }
    // From the bottom to the top, in degrees.
    float FieldOfView() const { return fieldOfView_; }
    void FieldOfView(float value) { fieldOfView_ = value; }
    float NearPlane() const { return nearPlane_; }
    void NearPlane(float value) { nearPlane_ = value; }
    float FarPlane() const { return farPlane_; }
    void FarPlane(float value) { farPlane_ = value; }
    // Width over height: that of the pixel rectangle, unless one has been set.
    float Aspect() const;
    void Aspect(float value) { aspect_ = value; }
    void ResetAspect() { aspect_.reset(); }
    bool HasOwnAspect() const { return aspect_.has_value(); }

    // The part of the target that is drawn into, from 0 to 1 and in pixels.
    Rect ViewportRect() const { return viewportRect_; }
    void ViewportRect(Rect value) { viewportRect_ = value; }
    Rect GetPixelRect() const;
    void SetPixelRect(Rect pixels);
    const Ref<RenderTexture>& TargetTexture() const { return targetTexture_; }
    void TargetTexture(Ref<RenderTexture> value) { targetTexture_ = std::move(value); }
    bool Clears() const { return clears_; }
    void Clears(bool value) { clears_ = value; }
    Color BackgroundColor() const { return backgroundColor_; }
    void BackgroundColor(Color value) { backgroundColor_ = value; }

    LayerMask CullingMask() const { return cullingMask_; }
    void CullingMask(LayerMask value) { cullingMask_ = value; }
    // When set, the camera sees nothing of other scenes.
    const Ref<Scene>& OnlyScene() const { return onlyScene_; }
    void OnlyScene(Ref<Scene> value) { onlyScene_ = std::move(value); }
    float Depth() const { return depth_; }
    void Depth(float value) { depth_ = value; }
    CameraRole Role() const { return role_; }
    void Role(CameraRole value) { role_ = value; }
    std::vector<Ref<Camera>>& Stack() { return stack_; }
    // The depth of the base camera with which it draws, and its place after that one: the greater covers the lesser.
    std::pair<float, int> DrawingOrder() const;
    // A number for the listeners of OnBeginRendering and OnEndRendering, which may treat the picture by it.
    int RendererIndex() const { return rendererIndex_; }
    void RendererIndex(int value) { rendererIndex_ = value; }

    // In its own space the camera looks down -z. The matrix follows the transform, unless one has been set.
    Matrix4 WorldToCameraMatrix() const;
    void WorldToCameraMatrix(const Matrix4& value) { worldToCamera_ = value; }
    void ResetWorldToCameraMatrix() { worldToCamera_.reset(); }
    Matrix4 ProjectionMatrix() const;
    // Width and height of the view in world units, at a distance before the camera.
    Vector2 ViewSizeAt(float distance) const;

    Vector3 WorldToViewportPoint(Vector3 point) const;
    Vector3 ViewportToWorldPoint(Vector3 point) const;
    Vector3 ViewportToScreenPoint(Vector3 point) const;
    Vector3 ScreenToViewportPoint(Vector3 point) const;
    Vector3 WorldToScreenPoint(Vector3 point) const { return ViewportToScreenPoint(WorldToViewportPoint(point)); }
    Vector3 ScreenToWorldPoint(Vector3 point) const { return ViewportToWorldPoint(ScreenToViewportPoint(point)); }

    // Draws now, with the stack, whether the camera is enabled or not.
    void Render();
    // Lets all enabled base cameras draw; once a frame.
    static void RenderAll(bool drawPixels);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void RenderStack(bool drawPixels);
    void RenderAlone(const RenderTexture* target, std::optional<Color> background);
    Rect PixelRectIn(Vector2 targetSize) const;

    bool orthographic_ = true;
    float orthographicSize_ = 1280 / 120.0f / 2; // One reference pixel of a sprite is one of the screen.
    float fieldOfView_ = 60;
    float nearPlane_ = 0.3f, farPlane_ = 1000;
    std::optional<float> aspect_;
    Rect viewportRect_{0, 0, 1, 1};
    Ref<RenderTexture> targetTexture_;
    bool clears_ = true;
    Color backgroundColor_ = Color::Black();
    LayerMask cullingMask_ = LayerMask::Everything();
    Ref<Scene> onlyScene_;
    float depth_ = 0;
    CameraRole role_ = CameraRole::Base;
    std::vector<Ref<Camera>> stack_;
    int rendererIndex_ = 0;
    std::optional<Matrix4> worldToCamera_;
};

} // namespace Engine
