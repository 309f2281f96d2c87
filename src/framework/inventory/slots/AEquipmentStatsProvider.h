#pragma once
// The base of the components that work out what the items of one set give. It listens to the set and to every item in
// it, and says when the answer may have changed. Nothing is cached.

#include "framework/inventory/slots/AEquipControllerListenerBehaviour.h"

namespace Qorv {

class AEquipmentStatsProvider : public AEquipControllerListenerBehaviour {
protected:
    void HandleEquipControllerLinked(const Ref<IEquipController>& controller) override;
    void HandleEquipControllerUnlinked(const Ref<IEquipController>& controller) override;
    void HandleEquippedItemChanged(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item,
                                   bool isEquipped) override;

    virtual void ListenTo(const Ref<IItemInstance>& item);
    virtual void StopListeningTo(const Ref<IItemInstance>& item);
    virtual void AnnounceChange() = 0;

    // IsActive, with a warning if it isn't.
    bool CheckActive() const;

private:
    void HandleItemChanged(const Ref<IItemInstance>& item) { AnnounceChange(); }
};

} // namespace Qorv
