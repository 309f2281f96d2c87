#pragma once
// The two gates of the InventoryManager as requirements, for other features to put into their data. Without that
// service, both gates count as closed.

#include "framework/data/logic/ARequirement.h"

namespace Entities {

class InventoryManager;

// It repeats its gate's signal, from the moment that the manager is there.
class AInventoryGateRequirement : public ABoolRequirement {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

    virtual bool IsOpen(const InventoryManager& inventory) const = 0;
    virtual Signal<>& SignalOf(InventoryManager& inventory) const = 0;

private:
    void Listen(Ref<InventoryManager> inventory);
};

class InventoryUnlockedRequirement : public AInventoryGateRequirement {
protected:
    bool IsOpen(const InventoryManager& inventory) const override;
    Signal<>& SignalOf(InventoryManager& inventory) const override;
};

class HeroEquipUnlockedRequirement : public AInventoryGateRequirement {
protected:
    bool IsOpen(const InventoryManager& inventory) const override;
    Signal<>& SignalOf(InventoryManager& inventory) const override;
};

} // namespace Entities
