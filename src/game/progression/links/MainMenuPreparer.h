#pragma once
// Brings the player to the bare main menu before a link's action runs: no
// window is open, and none of the pop-ups that greet the player there will
// cover what the action opens. A link that arrives during a battle is dropped,
// since the battle would be lost.

#include "framework/links/deep/AppStatePrepareSetup.h"

namespace Qorv {
class ScreenDefinition;
class ScreenManager;
class TaskQueueDefinition;
class WindowManager;
} // namespace Qorv

namespace Entities {

class MainMenuPreparer : public AAppStatePreparer {
public:
    static void Describe(TypeBuilder<MainMenuPreparer>& type);

    Task<bool> TryPrepareState() override;

private:
    // These two give up after ten seconds.
    Task<bool> ClearMenu(Ref<WindowManager> windows);
    Task<bool> ReturnToMenu(Ref<ScreenManager> screens, Ref<WindowManager> windows);

    Ref<ScreenDefinition> MainMenuScreen_;
    Ref<TaskQueueDefinition> MainTaskQueue_;
};

} // namespace Entities
