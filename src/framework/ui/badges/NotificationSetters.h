#pragma once
// Components with which an author drives a holder without code, from whether certain scene objects are switched on.

#include "framework/ui/badges/INotificationHolder.h"

namespace Qorv {

class DynamicNotificationHolder;
class GlobalNotificationHolder;

// Tells when its object is switched on or off.
class EnabledSignalDispatcher : public Component {
public:
    // Unlike the component's own switch, this follows the object too.
    bool IsSwitchedOn() const { return isSwitchedOn_; }
    Signal<bool>& StateChangedSignal() { return stateChanged_; }

protected:
    void OnEnable() override { stateChanged_.Dispatch(isSwitchedOn_ = true); }
    void OnDisable() override { stateChanged_.Dispatch(isSwitchedOn_ = false); }

private:
    Signal<bool> stateChanged_;
    bool isSwitchedOn_ = false;
};

class ANotificationSetter : public Component {
public:
    static void Describe(TypeBuilder<ANotificationSetter>& type);

    Ref<INotificationHolder> CurrentHolder() const;

protected:
    ANotificationSetter() = default;

private:
    Ref<GlobalNotificationHolder> GlobalHolder_;
    Ref<DynamicNotificationHolder> DynamicHolder_;
};

// Keeps its holder on while any of its dispatchers is, from the first switch after its own creation.
class NotificationEnabledSetter : public ANotificationSetter {
public:
    static void Describe(TypeBuilder<NotificationEnabledSetter>& type);

protected:
    void OnCreate() override;

private:
    void OnDispatcherChanged(bool isOn);

    std::vector<Ref<EnabledSignalDispatcher>> EnableDispatchers_;
};

} // namespace Qorv
