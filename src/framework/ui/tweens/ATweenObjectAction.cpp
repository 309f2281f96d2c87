/*
 * Turns an authored action into a tween on a concrete object. The part of the target that fits
 * TargetType() goes to the subclass, which builds the bare tween, and the ease and delay that all
 * actions share are then put on it.
 */
#include "framework/ui/tweens/ATweenObjectAction.h"

#include "engine/assets/Cloner.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/tweens/TweenObjectReference.h"
#include "framework/utils/extensions/StringExtensions.h"

namespace Qorv {

REGISTER_TYPE(ATweenObjectAction);

void ATweenObjectAction::Describe(TypeBuilder<ATweenObjectAction>& type) {
    type.Field("Delay", &ATweenObjectAction::Delay_);
    type.Field("Duration", &ATweenObjectAction::Duration_);
    type.Field("Ease", &ATweenObjectAction::Ease_);
}

std::string ATweenObjectAction::ToString() const {
    // The suffix has to go before the name is split into words, since "Tween Action" would no
    // longer match.
    return StringExtensions::Nicify(Strings::Replace(TypeName(), "TweenAction", ""));
}

Ref<ATweenObjectAction> ATweenObjectAction::GetCopy() const {
    return Cloner::CopyValue(*this).As<ATweenObjectAction>();
}

bool ATweenObjectAction::IsValidFor(const Ref<Object>& target) const {
    return bool(TweenTargetOfKind(target, TargetType()));
}

bool ATweenObjectAction::IsValidFor(const Type& targetType) const {
    return targetType.IsA(TargetType());
}

// Overwrites the tween even on failure, so a caller who passes the same variable twice doesn't
// keep the earlier one.
bool ATweenObjectAction::TryGetTween(const Ref<Object>& target, Tween& tween) const {
    const Ref<Object> fitting = TweenTargetOfKind(target, TargetType());
    tween = fitting ? GetTween(*fitting) : Tween();
    if (!IsDurationZero()) Ease_.SetEase(tween);
    tween.Delayed(Delay_);
    return bool(fitting);
}

} // namespace Qorv
