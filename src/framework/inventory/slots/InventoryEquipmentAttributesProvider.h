#pragma once
// Sums up an attribute over the items of one equipment set.

#include "framework/inventory/slots/AEquipmentStatsProvider.h"
#include "framework/inventory/stats/IAttributeDefinition.h"

namespace Qorv {

class InventoryEquipmentAttributesProvider : public AEquipmentStatsProvider {
public:
    // Dispatched whenever a total may have changed.
    Signal<>& OnAttributesChangedEvent() { return onAttributesChangedEvent_; }

    // The value is the attribute's base value and what the items add. False if that is 0, or there is no controller.
    bool TryGetTotalAttributeValue(const Ref<IAttributeDefinitionOf<float>>& attribute, float& value) const;
    bool TryGetTotalAttributeValue(const Ref<IAttributeDefinitionOf<int>>& attribute, int& value) const;

protected:
    void OnDestroy() override;
    void AnnounceChange() override { onAttributesChangedEvent_.Dispatch(); }

private:
    template <class T> bool TrySum(const Ref<IAttributeDefinitionOf<T>>& attribute, T& total) const;

    Signal<> onAttributesChangedEvent_;
};

} // namespace Qorv
