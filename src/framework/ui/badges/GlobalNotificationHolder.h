#pragma once
// A node of the badge tree as an asset, so that a feature and every screen that shows its badge can share it.
// A rise of its count makes all of it unseen. A fall leaves the unseen count as it is, unless nothing is left.
//
//     ClaimableQuests_->OwnNotificationsCount(3);

#include "framework/ui/badges/INotificationHolder.h"

namespace Qorv {

class DynamicNotificationHolder;
class IRequirement;

class GlobalNotificationHolder : public DataAsset, public virtual INotificationHolder {
public:
    static void Describe(TypeBuilder<GlobalNotificationHolder>& type);

    // From now on it passes on the changes of its children and of its requirement. They aren't initialized with it.
    void Initialize();
    void AddDynamicHolder(DynamicNotificationHolder& holder);
    void RemoveDynamicHolder(DynamicNotificationHolder& holder);

    Signal<>& StateUpdatedSignal() override { return stateUpdated_; }

    int TotalNotificationsCount() const override;
    int OwnNotificationsCount() const override { return ownNotificationsCount_; }
    void OwnNotificationsCount(int count) override;
    float OwnEnabledTimestamp() const override { return ownEnabledTimestamp_; }

    int TotalUnseenCount() const override;
    int OwnUnseenCount() const override { return ownUnseenCount_; }
    void OwnUnseenCount(int count) override;
    bool OwnUnseenEnabled() const { return ownUnseenCount_ > 0; }
    void OwnUnseenEnabled(bool enabled) { OwnUnseenCount(enabled ? 1 : 0); }

    // While the player looks at what it stands for, its unseen count can't rise.
    bool IsObserved() const { return isObserved_; }
    void IsObserved(bool observed) { isObserved_ = observed; }

private:
    void BreakCycles();
    bool LeadsTo(const GlobalNotificationHolder& holder) const;
    void OnChildUpdated() { stateUpdated_.Dispatch(); }
    bool IsOpen() const;
    int SumOfChildren(int (INotificationHolder::*total)() const) const;

    std::vector<Ref<GlobalNotificationHolder>> GlobalChildHolders_;
    Ref<IRequirement> Requirement_; // Until it is met, what the badge leads to is locked, and the totals are 0.

    std::vector<Ref<DynamicNotificationHolder>> dynamicChildHolders_;
    Signal<> stateUpdated_;
    int ownNotificationsCount_ = 0;
    int ownUnseenCount_ = 0;
    float ownEnabledTimestamp_ = 0;
    bool isObserved_ = false;
};

} // namespace Qorv
