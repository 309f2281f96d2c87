#pragma once
// Small pictures of what the cameras see: blurred for the backgrounds of windows, and plain for screen transitions.
// Whoever gets a texture gives it back. Overlay canvases belong to no camera and are not in these pictures.

#include "engine/Engine.h"
#include "engine/graphics/Blit.h"
#include "engine/scene/LayerMask.h"

namespace Qorv::CachedRenderTextures {

// Around the capture of a blurred background, so that views can prepare for it.
Signal<>& SignalWillRenderBlurredBackground();
Signal<>& SignalBlurredBackgroundRenderingFinished();

Ref<RenderTexture> GetRenderTexture(int width, int height);
// How many were handed out and not yet given back.
int ActiveCount();

// Each step of `downsample` halves the screen's size. Without a material there is an error and no picture.
Ref<RenderTexture> CreateBackground(const Ref<Material>& blurMaterial, int downsample, const BlurSettings& blur,
                                    bool gammaCorrection, LayerMask cameraLayerMask);
bool CreateBackground(const Ref<RenderTexture>& texture, const Ref<Material>& blurMaterial, const BlurSettings& blur,
                      bool gammaCorrection, LayerMask cameraLayerMask);
void ReleaseBackground(const Ref<RenderTexture>& texture);

Ref<RenderTexture> CreateScreenshot(int downsample, bool gammaCorrection, LayerMask cameraLayerMask);
bool CreateScreenshot(const Ref<RenderTexture>& texture, bool gammaCorrection, LayerMask cameraLayerMask);
void ReleaseScreenshot(const Ref<RenderTexture>& texture);

} // namespace Qorv::CachedRenderTextures
