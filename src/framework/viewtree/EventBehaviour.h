#pragma once
// A node in the tree of view events. An event, a name with a parameter, is offered to the node that sends it and then
// climbs from parent to parent until a handler stops it. A node may have several parents; the first one's whole chain
// hears an event before the second.

#include "engine/Engine.h"

namespace Qorv {

class EventBehaviour : public Component {
public:
    static void Describe(TypeBuilder<EventBehaviour>& type);

    static constexpr std::string_view UNLINK_REQUEST_EVENT = "__UNLINK__";

    void SendGameEvent(std::string_view eventID, const Any& param = {}, bool skipSelfHandle = false);
    // Raised with each event that leaves this node upwards; the parents listen here.
    Event<std::string_view, const Any&>& OnGameEvent() { return onGameEvent_; }

    // False if it is a child already.
    bool AddChildBehaviour(const Ref<EventBehaviour>& child);
    void RemoveChildBehaviour(const Ref<EventBehaviour>& child);
    void RemoveFromParent();
    const std::vector<Ref<EventBehaviour>>& ChildEventBehaviors() const { return childEventBehaviors_; }

    template <class T> Ref<T> GetLastChildBehaviourOfType() const { return GetLastChildBehaviourOfType<T>(*this); }
    template <class T> static Ref<T> GetLastChildBehaviourOfType(const EventBehaviour& node) {
        for (auto child = node.childEventBehaviors_.rbegin(); child != node.childEventBehaviors_.rend(); ++child)
            if (Ref<T> match = child->As<T>()) return match;
        return nullptr;
    }

protected:
    // Overrides call this one last.
    void OnDestroy() override;

    // The step at each node. An override passes on what it doesn't consume.
    virtual void SendGameEvent_Internal(std::string_view eventID, const Any& param);
    virtual void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {}
    void SendGameEventSkipSelf_Internal(std::string_view eventID, const Any& param);

private:
    std::vector<Ref<EventBehaviour>> childEventBehaviors_;
    Event<std::string_view, const Any&> onGameEvent_;
};

} // namespace Qorv
