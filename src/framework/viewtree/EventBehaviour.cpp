/*
 * Carries events up the tree through subscriptions. A parent adds its SendGameEvent_Internal to
 * the child's onGameEvent_, so raising that event runs the step in each parent, which then raises
 * its own. The child list and the subscription change together.
 */
#include "framework/viewtree/EventBehaviour.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(EventBehaviour);

void EventBehaviour::Describe(TypeBuilder<EventBehaviour>& type) {
    type.Base<Component>();
}

void EventBehaviour::SendGameEvent(std::string_view eventID, const Any& param, bool skipSelfHandle) {
    if (skipSelfHandle)
        SendGameEventSkipSelf_Internal(eventID, param);
    else
        SendGameEvent_Internal(eventID, param);
}

bool EventBehaviour::AddChildBehaviour(const Ref<EventBehaviour>& child) {
    if (std::ranges::find(childEventBehaviors_, child) != childEventBehaviors_.end()) return false;
    child->onGameEvent_.Add(Bind<&EventBehaviour::SendGameEvent_Internal>(this));
    childEventBehaviors_.push_back(child);
    return true;
}

void EventBehaviour::RemoveChildBehaviour(const Ref<EventBehaviour>& child) {
    if (std::erase(childEventBehaviors_, child) > 0 && child)
        child->onGameEvent_.Remove(Bind<&EventBehaviour::SendGameEvent_Internal>(this));
}

void EventBehaviour::RemoveFromParent() {
    SendGameEventSkipSelf_Internal(UNLINK_REQUEST_EVENT, this);
}

void EventBehaviour::OnDestroy() {
    RemoveFromParent();
    // The Ref is a copy because RemoveChildBehaviour erases the element that front() refers to and
    // still needs the child afterwards.
    while (!childEventBehaviors_.empty())
        RemoveChildBehaviour(Ref(childEventBehaviors_.front()));
    onGameEvent_.Clear();
}

void EventBehaviour::SendGameEvent_Internal(std::string_view eventID, const Any& param) {
    // Consumed here, so the request reaches a node's direct parents and climbs no further.
    if (eventID == UNLINK_REQUEST_EVENT) return RemoveChildBehaviour(param.As<EventBehaviour>());
    // Each parent's step has its own flag, so a stop ends one chain and leaves the others running.
    bool stopPropagation = false;
    HandleGameEvent(eventID, param, stopPropagation);
    if (!stopPropagation) SendGameEventSkipSelf_Internal(eventID, param);
}

void EventBehaviour::SendGameEventSkipSelf_Internal(std::string_view eventID, const Any& param) {
    onGameEvent_.Invoke(eventID, param);
}

} // namespace Qorv
