/*
 * Keeps no flag of its own: the notification is pending for as long as its listener is on the
 * window signal. An allowed window or a claim takes it off.
 */
#include "game/progression/quests/PendingQuestNotification.h"

#include "framework/view/windows/WindowManager.h"
#include "game/progression/quests/KvoQuestsManager.h"

namespace Entities {

void PendingQuestNotification::Set() {
    AGame::Service<WindowManager>()->WindowEventSignal().AddListener(
        Bind<&PendingQuestNotification::OnWindowsChanged>(this));
}

void PendingQuestNotification::OnWindowsChanged(WindowEventType, const Ref<WindowDetail>& window) {
    const auto manager = KvoQuestsManager::Find();
    if (!window || !manager) return;
    // The kind of event is not looked at, so whatever happens to an allowed window ends the wait.
    if (std::ranges::count(manager->NotificationsAllowedWindows(), window->GetWindowDefinition()) > 0) Clear();
}

void PendingQuestNotification::Clear() {
    if (const auto windows = AGame::Service<WindowManager>())
        windows->WindowEventSignal().RemoveListener(Bind<&PendingQuestNotification::OnWindowsChanged>(this));
}

} // namespace Entities
