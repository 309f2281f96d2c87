#pragma once
// A node of the tree behind the badges. It counts what waits for the player, and how much of that is still unseen;
// a total is the node's own count together with those of all the nodes below it.

#include "engine/Engine.h"

namespace Qorv {

class INotificationHolder {
public:
    virtual ~INotificationHolder() = default;

    virtual Signal<>& StateUpdatedSignal() = 0;

    virtual int TotalNotificationsCount() const = 0;
    virtual int OwnNotificationsCount() const = 0;
    virtual void OwnNotificationsCount(int count) = 0;
    bool OwnNotificationEnabled() const { return OwnNotificationsCount() > 0; }
    void OwnNotificationEnabled(bool enabled) { OwnNotificationsCount(enabled ? 1 : 0); }
    // When the own count last rose, in real seconds since the program's start.
    virtual float OwnEnabledTimestamp() const = 0;

    virtual int OwnUnseenCount() const = 0;
    virtual void OwnUnseenCount(int count) = 0;
    virtual int TotalUnseenCount() const = 0;
};

} // namespace Qorv
