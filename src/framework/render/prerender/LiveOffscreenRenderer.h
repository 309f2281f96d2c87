#pragma once
// Shows what a camera sees now as a picture in the user interface. The camera, what stands before it and the texture
// are in use only while the view is shown.

#include "engine/canvas/Image.h"
#include "engine/rendering/Camera.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class LiveOffscreenRenderer : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<LiveOffscreenRenderer>& type);

    // Call it when the image has got another size.
    void Reset();

protected:
    void OnShow() override;
    void OnHide() override;
    void OnDisable() override;

private:
    void OnFrame() override;

    void Initialize();
    void Terminate();
    void ReleaseTexture();

    Ref<RawImage> OutputImage_;
    Ref<Camera> RenderCamera_;
    Ref<SceneObject> ContentRoot_;
    Ref<RenderTexture> renderTexture_;
};

} // namespace Qorv
