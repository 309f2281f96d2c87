#pragma once
// Offers the modifiers of all items in one equipment set as its own. Its owner adds it to the ModifierManager.

#include "framework/inventory/slots/AEquipmentStatsProvider.h"
#include "framework/modifiers/IModifier.h"

namespace Qorv {

class InventoryEquipmentModifiersProvider : public AEquipmentStatsProvider, public virtual IModifierProvider {
public:
    static void Describe(TypeBuilder<InventoryEquipmentModifiersProvider>& type);

    // Copies that keep their IDs and name this provider. Without a controller there are none.
    ModifierList GetCurrentModifiers() override;
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }

protected:
    void OnDestroy() override;
    void ListenTo(const Ref<IItemInstance>& item) override;
    void StopListeningTo(const Ref<IItemInstance>& item) override;
    void AnnounceChange() override { modifiersUpdatedSignal_.Dispatch(*this); }

private:
    void RelayUpdate(IModifierProvider& source);

    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Qorv
