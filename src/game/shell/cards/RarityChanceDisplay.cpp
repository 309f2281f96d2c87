/*
 * Fills one row of a chance table: the rarity goes to an atomic display, and the chance, a
 * fraction, becomes a percentage, so 0.22 reads 22%.
 */
#include "game/shell/cards/RarityChanceDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "framework/ui/atomic/ParentAtomicDisplay.h"

namespace Entities {

REGISTER_TYPE(RarityChanceDisplay);

void RarityChanceDisplay::Describe(TypeBuilder<RarityChanceDisplay>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("RarityChance", &RarityChanceDisplay::RarityChance_);
    type.Field("ParentAtomicDisplay", &RarityChanceDisplay::ParentAtomicDisplay_);
    type.Field("DisableWhen0", &RarityChanceDisplay::DisableWhen0_);
}

void RarityChanceDisplay::SetDisplay(const Ref<BaseRarityDefinition>& rarity, float chance) {
    // Set both ways, so that a row hidden at 0 comes back when the next page gives it a chance.
    if (DisableWhen0_) GetObject().SetActive(chance > 0);
    if (ParentAtomicDisplay_) ParentAtomicDisplay_->DisplayObject(rarity);
    // With all of its digits, a chance of 0.6 would read 60.000004%.
    if (RarityChance_) RarityChance_->Content(Format("{0:G7}%", chance * 100));
}

} // namespace Entities
