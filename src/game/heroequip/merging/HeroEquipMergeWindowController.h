#pragma once
// The merge window under the name by which its template asks for it.

#include "game/heroequip/merging/ItemMergeWindowController.h"

namespace Entities {

class HeroEquipMergeWindowController : public ItemMergeWindowController {};

} // namespace Entities
