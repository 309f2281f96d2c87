#pragma once
// The game's inventory service, which is also found by its own class. It adds two gates to the framework's: one before
// the inventory as a whole, and one before the hero and her equipment. Neither keeps an item from being granted.

#include "framework/inventory/items/AInventoryManager.h"

namespace Qorv {
class IRequirement;
}

namespace Entities {

class InventoryConfig;

class InventoryManager : public AInventoryManager {
public:
    static void Describe(TypeBuilder<InventoryManager>& type);

    bool InventoryUnlocked() const;
    bool HeroEquipUnlocked() const;
    const Ref<IRequirement>& HeroEquipUnlockRequirement() const;

    // These are dispatched whenever the answer may have changed, not only when the gate opens.
    Signal<>& UnlockedSignal() { return unlockedSignal_; }
    Signal<>& HeroEquipUnlockedSignal() { return heroEquipUnlockedSignal_; }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    void OnLoaded() override;
    void RegisterService() override;
    void UnregisterService() override;
    void OnDestroy() override;

private:
    void AnnounceInventoryGate() { unlockedSignal_.Dispatch(); }
    void AnnounceHeroEquipGate() { heroEquipUnlockedSignal_.Dispatch(); }

    Ref<InventoryConfig> Config_;

    Signal<> unlockedSignal_;
    Signal<> heroEquipUnlockedSignal_;
    bool isWatchingGates_ = false;
};

} // namespace Entities
