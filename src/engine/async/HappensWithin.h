#pragma once
// Waiting for something that may never happen.

#include "engine/async/Task.h"

namespace Engine {

// Asks at once and then once a frame. True when it has happened, and false after so many seconds of real time.
Task<bool> HappensWithin(double realSeconds, Callback<bool()> hasHappened);

// What the last frame adds to such a wait, for those who count for themselves. A long one counts only in part: while
// the game was suspended or busy, nobody could have answered.
double SecondsWaitedInFrame();

} // namespace Engine
