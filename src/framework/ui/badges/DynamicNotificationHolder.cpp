/*
 * Ties a scene object's counts to an asset in the badge tree. Creation adds the holder to its
 * parent and destruction takes it out, so in between the parent's totals include it and its
 * signals climb through the parent.
 */
#include "framework/ui/badges/DynamicNotificationHolder.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {

REGISTER_TYPE(DynamicNotificationHolder);

void DynamicNotificationHolder::Describe(TypeBuilder<DynamicNotificationHolder>& type) {
    type.Base<Component>();
    type.Implements<INotificationHolder>();
    type.Field("GlobalParentHolder", &DynamicNotificationHolder::GlobalParentHolder_);
}

void DynamicNotificationHolder::OnCreate() {
    if (GlobalParentHolder_) GlobalParentHolder_->AddDynamicHolder(*this);
}

void DynamicNotificationHolder::OnDestroy() {
    if (GlobalParentHolder_) GlobalParentHolder_->RemoveDynamicHolder(*this);
}

void DynamicNotificationHolder::OwnNotificationsCount(int count) {
    // Only a rise moves the timestamp, and it does so before the signal, so listeners already read
    // the new time.
    if (count > ownNotificationCount_) ownEnabledTimestamp_ = static_cast<float>(Time::RealNow());
    ownNotificationCount_ = count;
    stateUpdated_.Dispatch();
}

Ref<INotificationHolder> EitherHolder(const Ref<GlobalNotificationHolder>& global,
                                      const Ref<DynamicNotificationHolder>& dynamic) {
    if (global) return global;
    return dynamic;
}

} // namespace Qorv
