#pragma once
// Starting and stopping a routine as a pair, for code that keeps the handle in a member.

#include "engine/Engine.h"

namespace Qorv::CoroutineUtility {

inline RoutineHandle EnhancedStartCoroutine(Component& component, Routine routine) {
    return component.StartRoutine(std::move(routine));
}

// The handle knows its component. One that was never started is harmless.
inline void EnhancedStopCoroutine(const RoutineHandle& routine) {
    routine.Stop();
}

} // namespace Qorv::CoroutineUtility
