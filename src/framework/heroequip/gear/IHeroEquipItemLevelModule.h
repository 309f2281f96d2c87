#pragma once
// The service that sells the levels of hero equipment, and takes them back with a full refund.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class IClaimMetaData;
class ICurrencyAmount;
class ISafeCommand;

class IHeroEquipItemLevelModule : public virtual IService, public virtual IInventoryModule {
public:
    using Pricing = std::vector<Ref<ICurrencyAmount>>;

    // Dispatched once the level is paid for.
    virtual Signal<const Ref<IItemInstance>&>& OnItemLeveledUpEvent() = 0;

    // Whether the rarity leaves room for another level, whatever that costs.
    virtual bool CanLevelUp(const HeroEquipItemRef& item) const = 0;
    virtual Pricing GetLevelUpPricing(const HeroEquipItemRef& item) const = 0;
    // Whether there is room, and the wallet covers each amount of the price on its own.
    virtual bool IsLevelUpAvailable(const HeroEquipItemRef& item) const = 0;
    // False if nothing is missing, and at the highest level.
    virtual bool TryGetMissingCurrenciesForUpgrade(const HeroEquipItemRef& item, Pricing& missing) const = 0;
    virtual bool TryLevelUp(const HeroEquipItemRef& item) = 0;
    // Buys level after level, as far as the wallet reaches.
    virtual void LevelUpToMax(const HeroEquipItemRef& item) = 0;

    virtual bool CanLevelDown(const HeroEquipItemRef& item) const = 0;
    // Sets the level to 1 without a refund.
    virtual bool TryLevelDown(const HeroEquipItemRef& item) = 0;
    // Appends what the item's levels cost at today's prices, one reward for each level and currency.
    virtual void GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item, RewardList& refunds) const = 0;
    // Changes nothing. The preview is only to be shown: the item at level 1, then the refund that the command grants.
    virtual bool TryPrepareLevelDown(const HeroEquipItemRef& item, const Ref<IClaimMetaData>& claimMetaData,
                                     Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) = 0;
};

} // namespace Qorv
