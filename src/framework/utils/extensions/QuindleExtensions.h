#pragma once
// Helpers on components, above all for calling something later. A delayed call is a routine of `me`: its handle stops
// it, and it is dropped when that component's object is deactivated or destroyed.

#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv::QuindleExtensions {

using StagelExtensions::GetOrAddComponent;

RoutineHandle InvokeAfterTime(const Ref<Component>& me, Action<> action, float time);
RoutineHandle InvokeAfterTimeRealtime(const Ref<Component>& me, Action<> action, float time);
// With 0 frames or fewer the action runs inside the call.
RoutineHandle InvokeInFrames(const Ref<Component>& me, Action<> action, int frames);
RoutineHandle InvokeNextFrame(const Ref<Component>& me, Action<> action);
RoutineHandle InvokeOnEndOfFrame(const Ref<Component>& me, Action<> action);
RoutineHandle InvokeNextEndOfFrame(const Ref<Component>& me, Action<> action);
RoutineHandle InvokeWhen(const Ref<Component>& me, Callback<bool()> predicate, Action<> action);

// The comparison answers below 0 when its first child belongs before its second.
void SortChildren(Transform& transform, const Callback<int(Transform&, Transform&)>& comparison);

} // namespace Qorv::QuindleExtensions
