#pragma once
// Waiting for something that may never happen.

#include "engine/async/Task.h"

namespace Engine {

// Asks at once and then once a frame. True when it has happened, and false after so many seconds of real time.
Task<bool> HappensWithin(double realSeconds, Callback<bool()> hasHappened);

} // namespace Engine
