#pragma once
// One frame of the whole engine, the same in a window, headless and in tests.

#include "engine/objects/Event.h"

namespace Engine {

void RunFrame(double elapsedSeconds);

// Destroys all scenes, routines, tasks and assets, and leaves the engine as it was before its first frame.
void ShutDownEngine();
// For statics that outlive even a reboot; raised when the assets are gone.
Event<>& OnEngineShutDown();

} // namespace Engine
