#pragma once
// The service through which a piece of hero equipment climbs to the next rarity by consuming other items, and through
// which the steps to an enhanced grade are undone.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class IClaimMetaData;
class IMergePattern;
class ISafeCommand;
class MergeAllContext;
class MergePatternSetDefinition;

class IHeroEquipMergeModule : public virtual IService, public virtual IInventoryModule {
public:
    // One merge. It consumes every item that it is given, a stack with its whole count. The refunds for their levels
    // are appended, and are the caller's to grant.
    virtual Ref<MergePatternSetDefinition> GetMergePatternSetDefinition(const HeroEquipItemRef& item) const = 0;
    virtual bool TryGetMergePattern(const HeroEquipItemRef& item, Ref<IMergePattern>& pattern) const = 0;
    virtual bool CanCompleteMergeWith(const HeroEquipItemRef& item, const ItemList& mergeItems) const = 0;
    virtual bool TryMergeItems(const HeroEquipItemRef& targetItem, const ItemList& mergeItems, RewardList& refunds) = 0;

    // Steps along the chain of rarities, which consume nothing and refund nothing.
    virtual bool CanEnhanceRarity(const HeroEquipItemRef& item) const = 0;
    virtual bool TryEnhanceRarity(const HeroEquipItemRef& item) = 0;
    virtual Ref<IRarityDefinition> GetDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const = 0;
    virtual bool CanDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const = 0;
    virtual bool DowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) = 0;

    // Changes nothing. The preview is only to be shown; the command grants the refund and lowers the item.
    virtual bool TryPrepareRarityDowngrade(const HeroEquipItemRef& item, const Ref<IClaimMetaData>& claimMetaData,
                                           Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) = 0;

    // Merging all. The two flags are as of the end of the last frame in which the inventory changed.
    virtual Ref<IRarityDefinition> MaxRarityForMergeAll() const = 0;
    virtual bool IsMergeAllAvailable() const = 0;
    virtual void IsMergeAllAvailable(bool isAvailable) = 0;
    virtual bool IsMergeAnyAvailable() const = 0;
    virtual void IsMergeAnyAvailable(bool isAvailable) = 0;
    virtual bool TryMergeAll(Ref<MergeAllContext>& result) = 0;
};

} // namespace Qorv
