/*
 * Switches components, runs their routines and passes destruction on to LifeCycle, which decides
 * what hooks to call. The handles of started routines are kept so that all can be stopped
 * together.
 */
#include "engine/scene/Component.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/LifeCycle.h"

namespace Engine {

REGISTER_TYPE(Component);

void Component::Describe(TypeBuilder<Component>& type) {
    type.Field("enabled", &Component::isEnabled_);
}

std::string Component::ToString() const {
    return object_ ? object_->Path() + ":" + TypeName() : TypeName();
}

void Component::Enabled(bool enabled) {
    if (std::exchange(isEnabled_, enabled) != enabled) LifeCycle::Refresh(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (isDying_ || !object_ || !object_->ActiveInHierarchy()) return {};
    // Drops finished runs, so that the list doesn't grow with each start.
    std::erase_if(routines_, [](const RoutineHandle& handle) { return !handle.IsRunning(); });
    const auto run = New<RoutineRun>(std::move(routine), RoutineRun::Pace::ByWaits);
    // Stored before the first stretch runs, so that a StopAllRoutines within it reaches this
    // routine too.
    const RoutineHandle handle = routines_.emplace_back(run);
    run->ResumeAndLog();
    return handle;
}

void Component::StopAllRoutines() {
    // The list is emptied first, so changes to it during the loop do no harm.
    for (const RoutineHandle& handle : std::exchange(routines_, {}))
        handle.Stop();
}

void Destroy(const Ref<Component>& component) {
    if (component) LifeCycle::Condemn(component);
}

void DestroyNow(const Ref<Component>& component) {
    if (component) LifeCycle::DestroyNow(*component);
}

} // namespace Engine
