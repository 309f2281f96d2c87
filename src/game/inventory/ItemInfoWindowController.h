#pragma once
// The window of an item that the player may not own yet. It tells what any kind of item is, and changes nothing.

#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/view/windows/WindowController.h"

namespace Qorv {
class AItemMasterDisplay;
class AModifiedValueDefinitions;
} // namespace Qorv

namespace Entities {

class ItemInfoWindowController : public WindowController<InventoryWindowContext<>> {
public:
    static void Describe(TypeBuilder<ItemInfoWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) override;

private:
    std::vector<Ref<AItemMasterDisplay>> ItemDisplays_;
    Ref<AModifiedValueDefinitions> ModifiedValueDefinitions_;
};

} // namespace Entities
