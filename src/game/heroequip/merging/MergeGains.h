#pragma once
// What a piece gains by a merge, as both the merge window and the window of its result show it.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {
class AttributeUpgradeDisplay;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities::MergeGains {

// Row i is for the piece's attribute i, and is hidden unless that changes.
void ShowAttributes(const std::vector<Ref<AttributeUpgradeDisplay>>& rows, const HeroEquipItemRef& before,
                    const HeroEquipItemRef& after);

// The toggle is on if the piece's rarity is the one that unlocks a bonus. The toggle and the text may be none.
void ShowNewAbility(const Ref<AToggleableBehaviour>& toggle, const Ref<TextBinder>& text,
                    const IBaseHeroEquipItemInstance& after);

} // namespace Entities::MergeGains
