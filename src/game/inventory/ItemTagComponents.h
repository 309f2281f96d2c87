/*
 * Binds the framework's tag templates to ItemTags, which gives plain classes that can be
 * registered by name. They add no behaviour of their own, so a change in one of the templates
 * takes effect here directly.
 */
#pragma once
// The components that give, take and show the game's tags.

#include "framework/inventory/tags/AItemTagRemoverOnClick.h"
#include "framework/inventory/tags/AItemTagToggleDisplay.h"
#include "framework/inventory/tags/AMirrorItemWithDefinitionTagDisplay.h"
#include "framework/inventory/tags/InventoryTagging.h"
#include "game/inventory/ItemTags.h"

namespace Entities {

class NewItemTagging : public ANewItemTagging<ItemTags> {};
class ItemTagRemoverOnClick : public AItemTagRemoverOnClick<ItemTags> {};
class ItemTagToggleDisplay : public AItemTagToggleDisplay<ItemTags> {};
class MirrorItemWithDefinitionTagDisplay : public AMirrorItemWithDefinitionTagDisplay<ItemTags> {};

} // namespace Entities
