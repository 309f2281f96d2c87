#pragma once
// The inventory module that knows, for each type of equipment, whether the player owns something better than what is
// worn. Only rarities count.

#include "framework/inventory/rarities/IItemWithType.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/inventory/slots/IEquipmentSlotDefinition.h"

namespace Qorv {

struct EquipmentTypeCachedInfo {
    void Clear() { *this = {}; }
    void RefreshRecommendationAvailability() {
        IsRecommendationAvailable = BestOwnedRarity && (IsEmpty == true || BestOwnedRarity > WorstEquippedRarity);
    }

    Ref<IRarityDefinition> BestOwnedRarity;     // Worn items count as owned.
    Ref<IRarityDefinition> WorstEquippedRarity; // None while a slot of the type is empty.
    std::optional<bool> IsEmpty;                // Whether one is; unset until a slot has been looked at.
    bool IsRecommendationAvailable = false;
};

class IItemRecommendationModule {
public:
    using InfoSignal = Signal<const Ref<IItemTypeDefinition>&, const EquipmentTypeCachedInfo&>;

    virtual ~IItemRecommendationModule() = default;

    virtual Ref<IEquipmentSetDefinition> EquipmentSetDefinition() const = 0;
    // Dispatched for each type that has been looked at again, whether or not its answer has changed.
    virtual InfoSignal& OnEquipmentInfoChangedEvent() = 0;
    // False for a type without a slot, and until the items and their slots are there.
    virtual bool TryGetEquipmentTypeInfo(const Ref<IItemTypeDefinition>& type, EquipmentTypeCachedInfo& info) const = 0;
};

// For an item that knows the answer itself.
class IItemWithRecommendation {
public:
    virtual ~IItemWithRecommendation() = default;
    virtual bool IsRecommended() const = 0;
};

} // namespace Qorv
