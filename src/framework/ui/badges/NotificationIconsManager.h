#pragma once
// The service that wires the badge tree up, so that a change climbs from a holder to those above it.
// Its list must name every holder that has children, not only the roots.

#include "framework/core/services/AService.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {

// T is the service's key.
template <class T> class ANotificationTreeManager : public AServiceManager<T> {
public:
    static void Describe(TypeBuilder<ANotificationTreeManager>& type) {
        type.template Base<ABaseServiceManager>();
        type.Field("GlobalNotificationHolders", &ANotificationTreeManager::GlobalNotificationHolders_);
    }

protected:
    void OnCreate() override {
        AServiceManager<T>::OnCreate();
        for (const Ref<GlobalNotificationHolder>& holder : GlobalNotificationHolders_)
            if (holder) holder->Initialize();
    }

private:
    std::vector<Ref<GlobalNotificationHolder>> GlobalNotificationHolders_;
};

class NotificationIconsManager : public ANotificationTreeManager<NotificationIconsManager> {};

} // namespace Qorv
