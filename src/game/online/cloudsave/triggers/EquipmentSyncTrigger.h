#pragma once
// Uploads once the inventory has come to rest, or as soon as the player leaves the screen on which it was changed.

#include "game/online/cloudsave/triggers/AQuietTimeSyncTrigger.h"

namespace Qorv {
class IInventoryManager;
class IScreenDefinition;
class ScreenManager;
} // namespace Qorv

namespace Entities {

class EquipmentSyncTrigger : public AQuietTimeSyncTrigger {
public:
    static void Describe(TypeBuilder<EquipmentSyncTrigger>& type);

    void Register() override;
    void Unregister() override;

private:
    void WatchInventory(Ref<IInventoryManager> inventory);
    void WatchScreens(Ref<ScreenManager> screens);
    void OnEquipmentChanged() { RestartQuietTime(); }
    void OnScreenChanged(Ref<IScreenDefinition> screen);

    bool TriggerWhenChangedScreen_ = false;
};

} // namespace Entities
