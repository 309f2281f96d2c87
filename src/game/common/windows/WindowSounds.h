#pragma once
// Plays a sound when the window on its object begins to open, and one when it begins to close.

#include "framework/view/windows/AWindowBehaviour.h"

namespace Entities {

class WindowSounds : public AWindowAttachedBehaviour {
public:
    static void Describe(TypeBuilder<WindowSounds>& type);

protected:
    void OnWindowStateChanged(WindowState state) override;

private:
    std::string OpenSound_ = "WindowOpen";
    std::string CloseSound_ = "WindowClose";
    WindowState lastState_ = WindowState::Undefined;
};

} // namespace Entities
