#pragma once
// A leaf of the badge tree that lives as long as its scene object, such as one row of a list.
// Its unseen count is a plain value: it doesn't follow the count, and setting it tells nobody. So set it first.

#include "framework/ui/badges/INotificationHolder.h"

namespace Qorv {

class GlobalNotificationHolder;

class DynamicNotificationHolder : public Component, public virtual INotificationHolder {
public:
    static void Describe(TypeBuilder<DynamicNotificationHolder>& type);

    Signal<>& StateUpdatedSignal() override { return stateUpdated_; }

    int TotalNotificationsCount() const override { return ownNotificationCount_; }
    int OwnNotificationsCount() const override { return ownNotificationCount_; }
    void OwnNotificationsCount(int count) override;
    float OwnEnabledTimestamp() const override { return ownEnabledTimestamp_; }

    int TotalUnseenCount() const override { return ownUnseenCount_; }
    int OwnUnseenCount() const override { return ownUnseenCount_; }
    void OwnUnseenCount(int count) override { ownUnseenCount_ = count; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Ref<GlobalNotificationHolder> GlobalParentHolder_;

    Signal<> stateUpdated_;
    int ownNotificationCount_ = 0;
    int ownUnseenCount_ = 0;
    float ownEnabledTimestamp_ = 0;
};

// For components that can be given either kind of holder: the global one wins.
Ref<INotificationHolder> EitherHolder(const Ref<GlobalNotificationHolder>& global,
                                      const Ref<DynamicNotificationHolder>& dynamic);

} // namespace Qorv
