#pragma once
// Raises the picture of the world by the room that is kept for the banner, so that the lane stays as far above the
// controls as it is without one.

#include "framework/ui/camera/OrthographicCameraKeepWidth.h"

namespace Entities {

class LiftWorldAboveBanner : public Component {
public:
    static void Describe(TypeBuilder<LiftWorldAboveBanner>& type);

private:
    void OnCreate() override;
    void OnFrame() override;

    Ref<OrthographicCameraKeepWidth> framing_;
    float authoredOffset_ = 0;
};

} // namespace Entities
