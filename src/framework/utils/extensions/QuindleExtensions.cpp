/*
 * Runs actions later through routines, and sorts the children of a transform. The Invoke functions
 * differ in the waits they hand to Start, which starts a routine on `me` that sits through them
 * and then runs the action.
 */
#include "framework/utils/extensions/QuindleExtensions.h"

#include <algorithm>

namespace Qorv::QuindleExtensions {
namespace {

// Takes its parameters by value, so that they live in the coroutine and outlast the call that
// started it.
Routine CallAfter(Wait first, Wait second, Action<> action) {
    co_await std::move(first);
    co_await std::move(second);
    action();
}

RoutineHandle Start(const Ref<Component>& me, Action<> action, Wait first, Wait second = Wait::Frames(0)) {
    // Checked here so that an empty action throws at the caller, not later inside the routine.
    if (action == Action<>()) throw ArgumentNullException();
    return me->StartRoutine(CallAfter(std::move(first), std::move(second), std::move(action)));
}

} // namespace

RoutineHandle InvokeAfterTime(const Ref<Component>& me, Action<> action, float time) {
    return Start(me, std::move(action), Wait::Seconds(time));
}

RoutineHandle InvokeAfterTimeRealtime(const Ref<Component>& me, Action<> action, float time) {
    return Start(me, std::move(action), Wait::RealSeconds(time));
}

RoutineHandle InvokeInFrames(const Ref<Component>& me, Action<> action, int frames) {
    return Start(me, std::move(action), Wait::Frames(std::max(frames, 0)));
}

RoutineHandle InvokeNextFrame(const Ref<Component>& me, Action<> action) {
    return InvokeInFrames(me, std::move(action), 1);
}

RoutineHandle InvokeOnEndOfFrame(const Ref<Component>& me, Action<> action) {
    return Start(me, std::move(action), Wait::EndOfFrame());
}

RoutineHandle InvokeNextEndOfFrame(const Ref<Component>& me, Action<> action) {
    // The first wait leaves the current frame; without it the action could still run at the end of
    // this one.
    return Start(me, std::move(action), Wait::NextFrame(), Wait::EndOfFrame());
}

RoutineHandle InvokeWhen(const Ref<Component>& me, Callback<bool()> predicate, Action<> action) {
    return Start(me, std::move(action), Wait::Until(std::move(predicate)));
}

void SortChildren(Transform& transform, const Callback<int(Transform&, Transform&)>& comparison) {
    // A copy, because setting sibling indices reorders the live list.
    std::vector<Ref<Transform>> children = transform.ChildrenCopy();
    // Stable, so children that compare as equal keep their order.
    std::stable_sort(children.begin(), children.end(),
                     [&](const auto& first, const auto& second) { return comparison(*first, *second) < 0; });
    for (int index = 0; const Ref<Transform>& child : children)
        child->SiblingIndex(index++);
}

} // namespace Qorv::QuindleExtensions
