#pragma once
// Shows an item's one bonus, a percentage or a flat value, in one row. Of several, the last stays on show; with none,
// the row keeps what it has.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Qorv {

class AItemFloatModifierDisplay;
class AModifiedValueDefinitions;

class ItemSingleFloatModifierDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemSingleFloatModifierDisplay>& type);

    // Shows the item once, without following it.
    void SetInstance(const Ref<IItemInstance>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override { SetInstance(item); }

private:
    Ref<AItemFloatModifierDisplay> ModifierDisplay_;
    Ref<AModifiedValueDefinitions> ModifiedValueDefinitions_;
};

} // namespace Qorv
