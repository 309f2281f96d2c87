/*
 * Renders an object into a sprite with a camera of its own. The public CreateSprite with an
 * instance moves it under the parent transform and returns a promise at once; Deliver waits for
 * the end of the frame, takes the picture, fulfils the promise and clears the booth. The camera is
 * fitted to the content before each picture.
 */
#include "game/battle/icons/PreviewItemRenderer.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Entities {

namespace {

const int OffscreenLayer = Layers::Define(20, "OffscreenRendering");

} // namespace

REGISTER_TYPE(PreviewItemRenderer);
void PreviewItemRenderer::Describe(TypeBuilder<PreviewItemRenderer>& type) {
    type.Base<Component>();
    type.Field("ParentTransform", &PreviewItemRenderer::ParentTransform_).Required();
    type.Field("Camera", &PreviewItemRenderer::Camera_).Required();
    type.Field("TextureSize", &PreviewItemRenderer::TextureSize_);
}

Ref<IPromise<Ref<Sprite>>> PreviewItemRenderer::CreateSprite(SceneObject& instance) {
    // Only one object may stand here, or both would be in the picture. A second request in the
    // same frame would thus remove the first one's object.
    TransformExtensions::DestroyChildren(*ParentTransform_);
    instance.GetTransform().SetParent(ParentTransform_, Keep::LocalPlacement);
    // Moves the children along too, as a unit can consist of many sprites.
    StagelExtensions::SetLayer(instance, OffscreenLayer, true);
    const auto promise = New<Promise<Ref<Sprite>>>();
    StartRoutine(Deliver(promise));
    return promise;
}

Routine PreviewItemRenderer::Deliver(Ref<IPromise<Ref<Sprite>>> promise) {
    co_await Wait::EndOfFrame();
    promise->Dispatch(CreateSprite());
    TransformExtensions::DestroyChildren(*ParentTransform_);
}

Ref<Sprite> PreviewItemRenderer::CreateSprite() {
    const auto target = New<RenderTexture>(TextureSize_.x, TextureSize_.y);
    Camera_->TargetTexture(target);
    FrameContent();
    Camera_->Render();
    // Detaches the texture, so that later renders of this camera don't draw into it.
    Camera_->TargetTexture(nullptr);
    return New<Sprite>(target->Copy(), Vector2::Zero());
}

// The camera draws back from what wouldn't fit into its view. All stand on the picture's lower edge.
void PreviewItemRenderer::FrameContent() {
    const auto renderers = ParentTransform_->GetComponentsInChildren<SpriteRenderer>();
    // With nothing to measure, the camera stays where it is and the picture is still taken.
    if (renderers.empty()) return;
    // Starts from a real piece. An empty box at the origin would stretch the frame from there to
    // the distant booth.
    Bounds all = renderers.front()->WorldBounds();
    for (const Ref<SpriteRenderer>& renderer : renderers) {
        const Bounds piece = renderer->WorldBounds();
        all = Bounds::MinMax(Min(all.Min(), piece.Min()), Max(all.Max(), piece.Max()));
    }
    // The largest of three half heights wins; width counts through the aspect. At size 1, aspect 1
    // and extents of 3 by 2 the result is 3. As the present size takes part, the camera never
    // moves closer, and small objects look small.
    const float halfHeight =
        std::max({Camera_->OrthographicSize(), all.Extents().y, all.Extents().x / Camera_->Aspect()});
    Camera_->OrthographicSize(halfHeight);
    Transform& camera = Camera_->GetTransform();
    // Puts the lower edge of the view on that of the content: with a lowest point of -500 and a
    // half height of 3, the camera goes to -497. Its depth is kept.
    camera.Position({all.center.x, all.Min().y + halfHeight, camera.Position().z});
}

} // namespace Entities
