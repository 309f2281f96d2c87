#pragma once
// What passive and equipped cards have in common: they are owned in copies, spend those on levels, and give modifiers
// that grow with the level.

#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/items/IItemWithStack.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/inventory/stats/ILeveledModifierProvider.h"

namespace Qorv {

class ICardItemInstance : public virtual IItemInstance,
                          public virtual ILeveledModifierProvider,
                          public virtual ILevelUpStackRequirements,
                          public virtual IItemWithLevelUp,
                          public virtual IItemWithStack,
                          public virtual IItemWithRarity,
                          public virtual IItemWithUnlock {};

} // namespace Qorv
