#pragma once
// The base of the merge module, for any class of items; the source file instantiates it. It saves nothing itself. At
// the end of every frame in which pieces or materials have changed, it finds out anew which pieces could merge.

#include "framework/core/services/AService.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"

namespace Qorv {

class BaseRarityDefinition;
class GlobalNotificationHolder;
class HeroEquipMaterialModule;
class IRarityOrderInventoryModule;
class LevelUpCurrencyDefinition;

template <class TItemInstance>
class AHeroEquipItemMergeModule : public ALoadableServiceManager<IHeroEquipMergeModule>,
                                  public virtual IHeroEquipMergeModule {
public:
    static void Describe(TypeBuilder<AHeroEquipItemMergeModule>& type);

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    const Ref<MergePatternSetDefinition>& DefaultMergePatternSet() const { return DefaultMergePatternSet_; }
    // Merging doesn't read this; refunds are priced by the level module.
    const Ref<LevelUpCurrencyDefinition>& DefaultLevelUpCurrencyDefinition() const {
        return DefaultLevelUpCurrencyDefinition_;
    }
    // Dispatched with 1 after every merge.
    Signal<int>& ItemsMerged() { return itemsMerged_; }

    // Sets each piece's merge state, the two flags and their badges. Returns how many pieces are ready.
    virtual int RefreshReadyToMergeState();
    bool IsMergeAllAvailable() const override { return isMergeAllAvailable_; }
    void IsMergeAllAvailable(bool isAvailable) override { isMergeAllAvailable_ = isAvailable; }
    bool IsMergeAnyAvailable() const override { return isMergeAnyAvailable_; }
    void IsMergeAnyAvailable(bool isAvailable) override { isMergeAnyAvailable_ = isAvailable; }

    Ref<MergePatternSetDefinition> GetMergePatternSetDefinition(const HeroEquipItemRef& item) const override;
    bool TryGetMergePattern(const HeroEquipItemRef& item, Ref<IMergePattern>& pattern) const override;
    bool CanCompleteMergeWith(const HeroEquipItemRef& item, const ItemList& mergeItems) const override;
    bool TryMergeItems(const HeroEquipItemRef& targetItem, const ItemList& mergeItems, RewardList& refunds) override;

    Ref<IRarityDefinition> MaxRarityForMergeAll() const override;
    bool TryMergeAll(Ref<MergeAllContext>& result) override;

    bool CanEnhanceRarity(const HeroEquipItemRef& item) const override;
    bool TryEnhanceRarity(const HeroEquipItemRef& item) override;
    Ref<IRarityDefinition> GetDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const override;
    bool CanDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const override;
    bool DowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) override;

    bool TryPrepareRarityDowngrade(const HeroEquipItemRef& item, const Ref<IClaimMetaData>& claimMetaData,
                                   Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) override;
    // Appends what the merges above the base grade have consumed, the last merge first, and then the levels' price.
    void GetRefundsForEquipmentRarityDowngrade(const HeroEquipItemRef& item, RewardList& refundRewards) const;

protected:
    using SetRef = IInventoryEquipmentSetsModule::SetRef;
    using SlotRef = IInventoryEquipmentSetsModule::SlotRef;

    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnLoaded() override;
    void OnInventoriesChanged() { RefreshReadyToMergeState(); }

    // Appends what the item's levels are worth.
    virtual void GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item, RewardList& refundRewards) const {}
    virtual bool TryGetBaseSlotWithEquippedItem(int itemID, SetRef& set, SlotRef& slot) const;
    virtual bool TrySetEquippedItem(const SetRef& set, const SlotRef& slot, const Ref<IItemInstance>& item,
                                    DirtyFlag dirtyFlag);

private:
    struct Place {
        SetRef Set;
        SlotRef Slot;
    };

    ItemList PiecesAndMaterials() const;
    void Consume(const Ref<IItemInstance>& item, RewardList& refunds, std::optional<Place>& vacated);
    std::optional<Place> PlaceOf(const HeroEquipItemRef& piece) const;
    void TriggerMergedEvent(const HeroEquipItemRef& target, const ItemList& mergeItems) const;
    bool Fail(std::string_view problem) const;

    Ref<InventoryModuleID> ModuleID_;
    Ref<BaseRarityDefinition> MaxRarityForMergeAll_; // None switches merging all off.
    Ref<MergePatternSetDefinition> DefaultMergePatternSet_;
    Ref<LevelUpCurrencyDefinition> DefaultLevelUpCurrencyDefinition_;
    Ref<GlobalNotificationHolder> MergeAllAvailableNotification_;
    Ref<GlobalNotificationHolder> MergeAnyAvailableNotification_;
    bool SendEquipmentMergedEvent_ = false;

    Ref<IHeroEquipItemsModuleOf<TItemInstance>> pieces_;
    Ref<HeroEquipMaterialModule> materials_;
    Ref<IRarityOrderInventoryModule> rarityOrder_;
    Ref<IInventoryEquipmentSetsModule> sets_;
    Signal<int> itemsMerged_;
    bool isMergeAllAvailable_ = false;
    bool isMergeAnyAvailable_ = false;
};

} // namespace Qorv
