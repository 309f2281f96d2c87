#pragma once
// Two displays that show where an item's levels lead.

#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"

namespace Qorv {
class AProgressBarController;
}

namespace Entities {

// Fills a bar by the item's level, out of the highest that it can have.
class ItemLevelBarDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemLevelBarDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<AProgressBarController> Bar_;
};

// Shows an attribute of a piece beside what it will be at the next level, if there is one.
class NextLevelAttributeDisplay : public AttributeUpgradeDisplay {
public:
    void SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item) override;
};

} // namespace Entities
