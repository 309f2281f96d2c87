/*
 * Offers the window's card as a passive card, while opening, listening and levelling up come from
 * the base.
 */
#pragma once
// The window of an artefact.

#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "game/battle/skills/windows/ACardWindowController.h"

namespace Entities {

class ItemDetailWindowController : public ACardWindowController {
public:
    // Null if the window was opened for another kind of item.
    Ref<IPassiveCardItemInstance> Item() const { return Card().As<IPassiveCardItemInstance>(); }

private:
    Ref<ICardItemInstance> AsOwnKind(const Ref<IItemInstance>& item) const override;
};

} // namespace Entities
