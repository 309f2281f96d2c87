#pragma once
// The two pictures with which transitions cover the screen. They lie on top of the window manager's bottom layer, and
// so under all windows, and take the touches while they are enabled.

#include "engine/Engine.h"
#include "engine/canvas/Image.h"
#include "engine/scene/LayerMask.h"

namespace Engine {
class RenderTexture;
}

namespace Qorv {

namespace ScreenTransitionUtils {

// Disabled when new.
Ref<Image> GetOrCreateImage();
Ref<RawImage> GetOrCreateRawImage();

} // namespace ScreenTransitionUtils

// A still of the screen, shown on the raw image.
class FrozenScreen {
public:
    // None unless it is shown.
    const Ref<RawImage>& Picture() const { return picture_; }

    void Show(int downSample, LayerMask ignoredLayers, Color tint);
    void Release();

private:
    Ref<RawImage> picture_;
    Ref<RenderTexture> screenshot_;
};

} // namespace Qorv
