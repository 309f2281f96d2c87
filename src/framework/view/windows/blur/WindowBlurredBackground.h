#pragma once
// A blurred picture of what lies behind a window, shown in the raw image on this object. The window's controller has it
// taken just before the window opens, and released when it has closed.

#include "engine/Engine.h"
#include "engine/graphics/Blit.h"
#include "engine/scene/LayerMask.h"

namespace Qorv {

class AWindowBlurredBackground : public Component {
public:
    static void Describe(TypeBuilder<AWindowBlurredBackground>& type);

    virtual void CreateBackground() = 0;
    virtual void ReleaseBackground() { Show(nullptr); }

protected:
    void OnDestroy() override { ReleaseBackground(); }

    // Releases the one before.
    void Show(const Ref<RenderTexture>& texture);
    const Ref<RenderTexture>& ShownTexture() const { return renderTexture_; }

private:
    Ref<RenderTexture> renderTexture_;
};

// The kind that takes its picture inside the call.
class WindowBlurredBackground : public AWindowBlurredBackground {
public:
    static void Describe(TypeBuilder<WindowBlurredBackground>& type);

    const Ref<Material>& BlurMaterial() const { return BlurMaterial_; }
    void BlurMaterial(Ref<Material> material) { BlurMaterial_ = std::move(material); }
    LayerMask GetLayerMask() const { return LayerMask_; }
    void SetLayerMask(LayerMask layers) { LayerMask_ = layers; }

    void CreateBackground() override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnFrame() override;
    // Without its tint, lest the background of a window above be darkened twice.
    void OnBeforeRender();
    void OnAfterRender();
    BlurSettings Settings() const { return {Iterations_, KernelSize_, Interpolation_}; }

    Ref<Material> BlurMaterial_;
    int Downsample_ = 2;
    int Iterations_ = 2;
    BlurKernelSize KernelSize_ = BlurKernelSize::Medium;
    float Interpolation_ = 1;
    bool GammaCorrection_ = false;
    LayerMask LayerMask_ = LayerMask::Everything();
    bool UpdateEachFrame_ = false;
    bool CreateOnEnable_ = false;
    Color previousTint_;
};

} // namespace Qorv
