#pragma once
// When the device runs short of memory, it switches off the preloading of windows and screens, also for later runs, and
// has the engine let go of what nothing refers to. A user who insists on preloading is left alone.

#include "engine/Engine.h"

namespace Qorv {

class LowMemoryDetectionForPreload : public Component {
public:
    static bool PreloadUserOverride();
    static void PreloadUserOverride(bool insists);

protected:
    void OnStart() override;

private:
    void OnLowMemory();
};

} // namespace Qorv
