#pragma once
// Draws a part of its camera's view into a part of the screen; the rest is left out, not squeezed. It always works from
// a snapshot of the camera, so it can be applied again and again, and undone.

#include "engine/Engine.h"
#include "engine/math/Rect.h"

namespace Qorv {

class CameraCutout : public Component {
public:
    static void Describe(TypeBuilder<CameraCutout>& type);

    void TakeSettingsSnapshot();
    void Apply();
    void RestoreSettingsSnapshot();

    // The snapshot.
    float OrthographicSize = 0;
    float AspectRatio = 0;
    float FieldOfView = 0;
    Vector3 Position;
    Quaternion Rotation;

    bool AutoUpdate = false;
    // What to show and where, from (0, 0) at the lower left to (1, 1).
    Rect CameraCutoutRect{0, 0, 1, 1};
    Rect ViewportCutoutRect{0, 0, 1, 1};

protected:
    void OnCreate() override { TakeSettingsSnapshot(); }

private:
    void OnFrame() override;

    bool aspectFollowedScreen_ = true;
};

} // namespace Qorv
