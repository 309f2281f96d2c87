#pragma once
// One tab of a window that names its tabs by an enumeration and switches between them itself.

#include "engine/widgets/Button.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

template <class T> class TabData {
public:
    static void Describe(TypeBuilder<TabData>& type) {
        type.Field("Tab", &TabData::Tab_);
        type.Field("Button", &TabData::Button_);
        type.Field("Toggle", &TabData::Toggle_);
        type.Field("NotificationHolder", &TabData::NotificationHolder_);
    }

    T Tab() const { return Tab_; }
    const Ref<Engine::Button>& Button() const { return Button_; }
    // Seen ones count too.
    bool HasActiveNotification() const {
        return NotificationHolder_ &&
               (NotificationHolder_->OwnNotificationEnabled() || NotificationHolder_->TotalNotificationsCount() > 0);
    }
    void SetActive(bool active) const {
        if (Toggle_) Toggle_->State(active);
    }

private:
    T Tab_{};
    Ref<Engine::Button> Button_;
    Ref<AToggleableBehaviour> Toggle_;
    Ref<GlobalNotificationHolder> NotificationHolder_;
};

} // namespace Entities
