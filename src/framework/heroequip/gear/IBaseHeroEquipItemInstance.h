#pragma once
// One piece of hero equipment, whatever its class. Its attributes and modifiers follow from its definition, its rarity
// and its level.

#include "framework/heroequip/gear/EquipmentAttachments.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/rarities/IItemWithType.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/inventory/stats/IAttributeDefinition.h"
#include "framework/modifiers/IModifier.h"

namespace Qorv {

class ABaseHeroEquipItemDefinition;

enum class ReadyForMergeStates { Unknown, NotReady, Ready };

// An item that remembers the answer of the last merge check, so that views need not repeat it. That isn't saved.
class IMergeableItem {
public:
    virtual ~IMergeableItem() = default;

    virtual ReadyForMergeStates ReadyForMergeState() const = 0;
    virtual void ReadyForMergeState(ReadyForMergeStates state) = 0;
    bool IsReadyForMerge() const { return ReadyForMergeState() == ReadyForMergeStates::Ready; }
    // Asks the merge module whether these items would do. Without that module the last answer stands.
    virtual bool RefreshReadyToMergeState(const ItemList& mergeItems) = 0;
};

class IBaseHeroEquipItemInstance : public virtual IItemInstanceWithType,
                                   public virtual IModifierProvider,
                                   public virtual IMergeableItem,
                                   public virtual IItemWithRarity,
                                   public virtual IItemWithLevelUp,
                                   public virtual IItemWithMaxLevel,
                                   public virtual IItemWithAttribute,
                                   public virtual IItemWithAttachments {
public:
    // May be none for an item that is not valid.
    virtual Ref<ABaseHeroEquipItemDefinition> HeroEquipItemDefinition() const = 0;

    // Slots don't keep this flag. To learn whether an item is worn, ask the equip controller.
    virtual bool IsEquipped() const = 0;
    virtual void IsEquipped(bool isEquipped) = 0;
};

using HeroEquipItemRef = Ref<IBaseHeroEquipItemInstance>;

} // namespace Qorv
