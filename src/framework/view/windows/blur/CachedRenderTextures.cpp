/*
 * Renders the scene's base cameras into reduced textures and keeps a list of those it has handed
 * out until they are released. A background runs through Capture and then Blur, with one signal
 * before the capture and one between it and the blur, while a screenshot stops after Capture. The
 * overloads that return a texture take a new one from the list's owner, GetRenderTexture; those
 * that are given a texture draw into it and leave its size and its place in the list alone.
 */
#include "framework/view/windows/blur/CachedRenderTextures.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::CachedRenderTextures {
namespace {

std::vector<Ref<RenderTexture>> activeRenderTextures;
CLEAR_ON_REBOOT(0, activeRenderTextures);

// The shift halves each side once per step, so 1920x1080 with a downsample of 2 gives 480x270.
Ref<RenderTexture> GetDownsampledTexture(int downsample) {
    return GetRenderTexture(Screen::Width() >> downsample, Screen::Height() >> downsample);
}

// Borrows the camera for one extra draw. The mask can only shrink, because it is combined with the
// camera's own, and both settings are put back so that the camera's next regular frame goes to the
// screen unchanged.
void RenderInto(const Ref<RenderTexture>& texture, Camera& camera, LayerMask layers) {
    const LayerMask ownMask = camera.CullingMask();
    const Ref<RenderTexture> ownTarget = camera.TargetTexture();
    camera.CullingMask(ownMask & layers);
    camera.TargetTexture(texture);
    camera.Render();
    camera.TargetTexture(ownTarget);
    camera.CullingMask(ownMask);
}

void Capture(const Ref<RenderTexture>& texture, bool gammaCorrection, LayerMask layers) {
    // Canvas changes made just before the capture, such as a window's alpha set to 0, have to be
    // worked in before the cameras draw.
    Canvas::UpdateAll();
    for (const Ref<Camera>& camera : Camera::All()) {
        // A camera with a target of its own draws something else than the screen.
        const bool drawsTheScreen = camera && camera->Role() == CameraRole::Base && !camera->TargetTexture();
        // The test is on the layer of the camera's own object, so a camera on an excluded layer is
        // skipped whole, whatever it would draw.
        if (drawsTheScreen && layers.Contains(camera->GetObject().Layer())) RenderInto(texture, *camera, layers);
    }
    // Set once the cameras are done, so it is in place for the Blur that follows in
    // CreateBackground, and it stays as it is until the next capture.
    Shader::Keyword("GAMMA_CORRECTION", gammaCorrection);
}

bool CheckMaterial(const Ref<Material>& blurMaterial) {
    if (!blurMaterial) Debug::LogError("[CachedRenderTextures].CreateBackground() blurMaterial is null!");
    return blurMaterial != nullptr;
}

} // namespace

Signal<>& SignalWillRenderBlurredBackground() {
    static Signal<> signal;
    return signal;
}

Signal<>& SignalBlurredBackgroundRenderingFinished() {
    static Signal<> signal;
    return signal;
}

// The list holds a reference of its own, so dropping the returned one does not end the texture's
// life; ReleaseBackground must be called. A side of 3 shifted by 2 would be 0 and is raised to 1.
Ref<RenderTexture> GetRenderTexture(int width, int height) {
    return activeRenderTextures.emplace_back(New<RenderTexture>(std::max(width, 1), std::max(height, 1)));
}

int ActiveCount() {
    return int(activeRenderTextures.size());
}

Ref<RenderTexture> CreateBackground(const Ref<Material>& blurMaterial, int downsample, const BlurSettings& blur,
                                    bool gammaCorrection, LayerMask cameraLayerMask) {
    // Checked before a texture is taken, so that a failure leaves nothing in the list to give
    // back.
    if (!CheckMaterial(blurMaterial)) return nullptr;
    const Ref<RenderTexture> texture = GetDownsampledTexture(downsample);
    CreateBackground(texture, blurMaterial, blur, gammaCorrection, cameraLayerMask);
    return texture;
}

bool CreateBackground(const Ref<RenderTexture>& texture, const Ref<Material>& blurMaterial, const BlurSettings& blur,
                      bool gammaCorrection, LayerMask cameraLayerMask) {
    if (!CheckMaterial(blurMaterial)) return false;
    Logger::Guard([] { SignalWillRenderBlurredBackground().Dispatch(); });
    Capture(texture, gammaCorrection, cameraLayerMask);
    // Goes out before the blur, so listeners can restore their look as soon as the cameras have
    // drawn.
    Logger::Guard([] { SignalBlurredBackgroundRenderingFinished().Dispatch(); });
    Blur(*texture, *blurMaterial, blur);
    return true;
}

// Null is ignored, which lets callers release whatever they held before without checking it.
void ReleaseBackground(const Ref<RenderTexture>& texture) {
    if (!texture) return;
    texture->Release();
    std::erase(activeRenderTextures, texture);
}

Ref<RenderTexture> CreateScreenshot(int downsample, bool gammaCorrection, LayerMask cameraLayerMask) {
    const Ref<RenderTexture> texture = GetDownsampledTexture(downsample);
    Capture(texture, gammaCorrection, cameraLayerMask);
    return texture;
}

bool CreateScreenshot(const Ref<RenderTexture>& texture, bool gammaCorrection, LayerMask cameraLayerMask) {
    Capture(texture, gammaCorrection, cameraLayerMask);
    return true;
}

void ReleaseScreenshot(const Ref<RenderTexture>& texture) {
    ReleaseBackground(texture);
}

} // namespace Qorv::CachedRenderTextures
