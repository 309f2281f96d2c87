/*
 * Turns the switching of scene objects into a holder's count of 1 or 0. Each
 * EnabledSignalDispatcher signals when it goes on or off, and the setter answers any of these
 * signals by asking all its dispatchers again. The holder is looked up at each change, with the
 * global one preferred.
 */
#include "framework/ui/badges/NotificationSetters.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/badges/DynamicNotificationHolder.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(EnabledSignalDispatcher);
REGISTER_TYPE(ANotificationSetter);
REGISTER_TYPE(NotificationEnabledSetter);

void ANotificationSetter::Describe(TypeBuilder<ANotificationSetter>& type) {
    type.Base<Component>();
    type.Field("GlobalHolder", &ANotificationSetter::GlobalHolder_);
    type.Field("DynamicHolder", &ANotificationSetter::DynamicHolder_);
}

Ref<INotificationHolder> ANotificationSetter::CurrentHolder() const {
    return EitherHolder(GlobalHolder_, DynamicHolder_);
}

void NotificationEnabledSetter::Describe(TypeBuilder<NotificationEnabledSetter>& type) {
    type.Base<ANotificationSetter>();
    type.Field("EnableDispatchers", &NotificationEnabledSetter::EnableDispatchers_);
}

void NotificationEnabledSetter::OnCreate() {
    // Only listeners are added here, so the holder keeps whatever count it has until the first
    // switch.
    const Action<bool> listener = Bind<&NotificationEnabledSetter::OnDispatcherChanged>(this);
    for (const Ref<EnabledSignalDispatcher>& dispatcher : EnableDispatchers_)
        if (dispatcher) dispatcher->StateChangedSignal().AddListener(listener);
}

void NotificationEnabledSetter::OnDispatcherChanged(bool) {
    const Ref<INotificationHolder> holder = CurrentHolder();
    if (!holder) return;
    // The signal's own value isn't enough, as one dispatcher going off says nothing about the
    // others. The dispatcher stores its new state before it signals, so this already sees it.
    // Empty entries count as off.
    holder->OwnNotificationEnabled(std::ranges::any_of(
        EnableDispatchers_, [](const auto& dispatcher) { return dispatcher && dispatcher->IsSwitchedOn(); }));
}

} // namespace Qorv
