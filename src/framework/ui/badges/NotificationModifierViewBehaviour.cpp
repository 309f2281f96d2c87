/*
 * Changes a holder's count by one authored operation, at one authored moment of its view. OnShow
 * and OnHide each let the base act first and then call Modify if the moment is theirs, so one show
 * and hide changes the count at most once. All changes go through the holder's own setters, so its
 * rules on unseen counts and signals hold here too.
 */
#include "framework/ui/badges/NotificationModifierViewBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {

REGISTER_TYPE(NotificationModifierViewBehaviour);
REGISTER_ENUM(NotificationModifierViewBehaviour::ModifierType, Increment, Decrement, Set, Enable, Clear);
REGISTER_ENUM(NotificationModifierViewBehaviour::ModifyOnType, OnShow, OnHide);

void NotificationModifierViewBehaviour::Describe(TypeBuilder<NotificationModifierViewBehaviour>& type) {
    using Self = NotificationModifierViewBehaviour;
    type.Base<AViewBehaviour>();
    type.Field("NotificationHolder", &Self::NotificationHolder_);
    type.Field("ModifierType", &Self::ModifierType_);
    type.Field("NotificationCount", &Self::NotificationCount_);
    type.Field("ModifyOnType", &Self::ModifyOnType_);
    type.Field("Condition", &Self::Condition_);
}

void NotificationModifierViewBehaviour::OnShow() {
    AViewBehaviour::OnShow();
    if (ModifyOnType_ == ModifyOnType::OnShow) Modify();
}

void NotificationModifierViewBehaviour::OnHide() {
    AViewBehaviour::OnHide();
    if (ModifyOnType_ == ModifyOnType::OnHide) Modify();
}

void NotificationModifierViewBehaviour::Modify() {
    // The condition is asked at the moment of the change, and an unmet one skips it for good:
    // nothing is made up for later.
    if (!NotificationHolder_ || !ConditionExtensions::TryEvaluate(Condition_)) return;
    GlobalNotificationHolder& holder = *NotificationHolder_;
    const int count = holder.OwnNotificationsCount();
    switch (ModifierType_) {
    case ModifierType::Increment: return holder.OwnNotificationsCount(count + 1);
    case ModifierType::Decrement:
        // At 0 the setter isn't called at all, so the count can't go negative and no signal is
        // sent.
        if (count > 0) holder.OwnNotificationsCount(count - 1);
        return;
    case ModifierType::Set: return holder.OwnNotificationsCount(NotificationCount_);
    // This sets the count to exactly 1: from 0 it is a rise, but from 2 it is a fall, which makes
    // nothing newly unseen.
    case ModifierType::Enable: return holder.OwnNotificationEnabled(true);
    case ModifierType::Clear: return holder.OwnNotificationEnabled(false);
    }
}

} // namespace Qorv
