/*
 * Flips the canvas and the time scale on each back key press or call of Pause, and quits the
 * application on request.
 */
#include "framework/view/screens/PauseManager.h"

#include "engine/app/Application.h"
#include "engine/canvas/Canvas.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PauseManager);

void PauseManager::Describe(TypeBuilder<PauseManager>& type) {
    type.Base<Component>();
    type.Requires<Canvas>();
    type.Method<&PauseManager::Pause>("Pause");
    type.Method<&PauseManager::Quit>("Quit");
}

void PauseManager::OnStart() {
    // Pause flips canvas and time each on its own, so they have to begin in step: hidden while
    // time runs.
    GetComponent<Canvas>()->Enabled(false);
}

void PauseManager::OnFrame() {
    if (Input::BackPressed()) Pause();
}

void PauseManager::Pause() {
    Canvas& canvas = *GetComponent<Canvas>();
    canvas.Enabled(!canvas.Enabled());
    // Any scale but 0 becomes 0, and 0 becomes 1.
    Time::Scale(Time::Scale() == 0 ? 1 : 0);
}

void PauseManager::Quit() {
    Application::Quit();
}

} // namespace Qorv
