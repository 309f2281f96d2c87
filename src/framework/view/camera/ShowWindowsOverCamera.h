#pragma once
// For a camera that covers the whole game, as the loading screen's does: stacks the windows' camera on it for as long
// as a window is open. Not for longer, because that camera also draws the screen that is being covered.

#include "engine/Engine.h"

namespace Qorv {

class ShowWindowsOverCamera : public Component {
public:
    static void Describe(TypeBuilder<ShowWindowsOverCamera>& type);

protected:
    void OnLateFrame() override;
};

} // namespace Qorv
