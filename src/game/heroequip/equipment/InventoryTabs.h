#pragma once
// The tabs that choose what the equipment window lists.

#include "framework/inventory/displays/lists/ATabController.h"

namespace Entities {

enum class InventoryTabType { Items, Materials, Blueprints };

class HeroEquipInventoryTabButton : public ATabButton<InventoryTabType> {};
class HeroEquipInventoryTabController : public ATabController<InventoryTabType> {};

} // namespace Entities
