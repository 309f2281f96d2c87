#pragma once
// Lists the percentages that an item adds, one in each row, and hides the rows that are left over. Flat bonuses don't
// show here.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Qorv {

class AModifiedValueDefinitions;
class ItemFloatModifierDisplay;

class ItemFloatModifiersDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemFloatModifiersDisplay>& type);

    // Shows the item once, without following it.
    void SetInstance(const Ref<IItemInstance>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override { SetInstance(item); }

private:
    std::vector<Ref<ItemFloatModifierDisplay>> ModifierDisplays_;
    Ref<AModifiedValueDefinitions> ModifiedValueDefinitions_;
};

} // namespace Qorv
