/*
 * Ties a render texture to the time the view is shown. Initialize creates it in the size of the
 * image, then gives it to both the camera and the image, after which OnFrame renders the camera by
 * hand. Terminate undoes this on hide, on disable and at the start of Reset, and may run twice,
 * since it checks each reference before using it.
 */
#include "framework/render/prerender/LiveOffscreenRenderer.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(LiveOffscreenRenderer);
void LiveOffscreenRenderer::Describe(TypeBuilder<LiveOffscreenRenderer>& type) {
    type.Base<AViewBehaviour>();
    type.Field("OutputImage", &LiveOffscreenRenderer::OutputImage_);
    type.Field("RenderCamera", &LiveOffscreenRenderer::RenderCamera_);
    type.Field("ContentRoot", &LiveOffscreenRenderer::ContentRoot_);
}

void LiveOffscreenRenderer::Reset() {
    Terminate();
    Initialize();
}

void LiveOffscreenRenderer::OnShow() {
    AViewBehaviour::OnShow();
    Initialize();
}

void LiveOffscreenRenderer::OnHide() {
    Terminate();
    AViewBehaviour::OnHide();
}

void LiveOffscreenRenderer::OnDisable() {
    AViewBehaviour::OnDisable();
    Terminate();
}

// Without a texture the camera would draw to the screen.
void LiveOffscreenRenderer::OnFrame() {
    if (renderTexture_ && RenderCamera_ && OutputImage_) RenderCamera_->Render();
}

// The size is truncated to whole pixels, so 300.5 by 200 gives 300 by 200. A width of 0.5 becomes
// 0 and returns before anything is switched on.
void LiveOffscreenRenderer::Initialize() {
    if (!OutputImage_) return;
    const Vector2 size = OutputImage_->GetRectTransform().LocalRect().Size();
    const int width = int(size.x), height = int(size.y);
    if (width < 1 || height < 1) return;
    ReleaseTexture();
    renderTexture_ = New<RenderTexture>(width, height);
    if (ContentRoot_) ContentRoot_->SetActive(true);
    if (RenderCamera_) {
        RenderCamera_->TargetTexture(renderTexture_);
        RenderCamera_->OnlyScene(RenderCamera_->GetObject().GetScene());
        RenderCamera_->Enabled(true);
    }
    OutputImage_->SetTexture(renderTexture_);
}

// Image and camera let go of the texture before it is released, so neither is left pointing at a
// released one.
void LiveOffscreenRenderer::Terminate() {
    if (OutputImage_) OutputImage_->SetTexture(nullptr);
    if (RenderCamera_) {
        RenderCamera_->Enabled(false);
        RenderCamera_->TargetTexture(nullptr);
    }
    if (ContentRoot_) ContentRoot_->SetActive(false);
    ReleaseTexture();
}

void LiveOffscreenRenderer::ReleaseTexture() {
    if (renderTexture_) renderTexture_->Release();
    renderTexture_ = nullptr;
}

} // namespace Qorv
