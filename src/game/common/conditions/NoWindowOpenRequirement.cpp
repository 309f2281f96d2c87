/*
 * Answers from the WindowManager's list of opened windows and passes its window events on as state
 * changes. If the manager is not there yet, Listen is called once it is.
 */
#include "game/common/conditions/NoWindowOpenRequirement.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {

REGISTER_TYPE(NoWindowOpenRequirement);

void NoWindowOpenRequirement::Describe(TypeBuilder<NoWindowOpenRequirement>& type) {
    type.Base<ABoolRequirement>();
}

void NoWindowOpenRequirement::RegisterListeners() {
    AGame::OnServiceWeak<WindowManager>(Bind<&NoWindowOpenRequirement::Listen>(this));
}

void NoWindowOpenRequirement::Listen(Ref<WindowManager> windows) {
    windows->WindowEventSignal().AddListener(Bind<&NoWindowOpenRequirement::OnWindowEvent>(this));
}

void NoWindowOpenRequirement::UnregisterListeners() {
    // Both the wait and the listener are removed, so it does not matter whether the manager has
    // come yet.
    AGame::CancelOnServiceWeak<WindowManager>(Bind<&NoWindowOpenRequirement::Listen>(this));
    if (const auto windows = AGame::Service<WindowManager>())
        windows->WindowEventSignal().RemoveListener(Bind<&NoWindowOpenRequirement::OnWindowEvent>(this));
}

bool NoWindowOpenRequirement::GetValue() const {
    const auto windows = AGame::Service<WindowManager>();
    // True without a manager and for an empty list. One window in a state other than Closing makes
    // it false.
    return !windows || std::ranges::all_of(windows->OpenedWindows(), [](const Ref<WindowDetail>& window) {
        return window->State() == WindowState::Closing;
    });
}

} // namespace Entities
