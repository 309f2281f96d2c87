#pragma once
// The kind of blurred background that comes a frame later, once the windows' camera has drawn. The window must still
// be unseen then, so its open animation waits a frame or two.

#include "framework/core/services/AService.h"
#include "framework/view/windows/blur/WindowBlurredBackground.h"

namespace Qorv {

// Whoever gets the texture gives it back to CachedRenderTextures.
using WindowBlurPromise = Promise<Ref<RenderTexture>>;

class RuvelBlurScreenShotService : public AServiceManager<RuvelBlurScreenShotService> {
public:
    static void Describe(TypeBuilder<RuvelBlurScreenShotService>& type);

    // None while blurred backgrounds are turned off.
    Ref<WindowBlurPromise> WhenBlurRTReady();
    void EnqueueBlur() { WhenBlurRTReady(); }
    const std::vector<Ref<WindowBlurPromise>>& BlurPromises() const { return blurPromises_; }

    void RegisterRenderCallbacks();
    void UnregisterRenderCallbacks();

private:
    void SetCameraScreenshotRender(Camera& camera);
    void ResetCameraScreenshotRender(Camera& camera);
    void FulfilRequests();

    int ClassicRendererIndex_ = 0;
    int ScreenshotRendererIndex_ = 0;
    bool TurnOffBlurredBackgrounds_ = false;
    Ref<Material> BlurMaterial_;
    std::vector<Ref<WindowBlurPromise>> blurPromises_;
};

class RuvelWindowBlurController : public AWindowBlurredBackground {
public:
    void CreateBackground() override;
    void OnRTReady(const Ref<RenderTexture>& texture) { Show(texture); }
};

} // namespace Qorv
