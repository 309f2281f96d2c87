/*
 * Merges pieces and materials into a target whose rarity rises by one step, and prepares the way
 * back, with a refund. LoadRoutine fetches the services that the other methods then use without a
 * null check, so it has to come first. A refresh works out which pieces are ready to merge and
 * sets the flags and notifications from that. Merge patterns, chosen by an item's definition and
 * its present rarity, serve both directions: they check what a merge consumes, and their
 * components tell what a downgrade gives back.
 */
#include "framework/heroequip/merging/AHeroEquipItemMergeModule.h"

#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "framework/heroequip/merging/DowngradeRarityCommand.h"
#include "framework/heroequip/merging/MergeAllBuilder.h"
#include "framework/heroequip/merging/MergePatternSetDefinition.h"
#include "framework/inventory/growth/LevelUpCurrencyDefinition.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"
#include "framework/inventory/rarities/RarityGradeUtils.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

#include <map>

namespace Qorv {

template <class T> void AHeroEquipItemMergeModule<T>::Describe(TypeBuilder<AHeroEquipItemMergeModule>& type) {
    using Self = AHeroEquipItemMergeModule;
    type.template Base<ABaseLoadableServiceManager>();
    type.template Implements<IHeroEquipMergeModule, IInventoryModule>();
    type.Field("ModuleID", &Self::ModuleID_);
    type.Field("MaxRarityForMergeAll", &Self::MaxRarityForMergeAll_);
    type.Field("DefaultMergePatternSet", &Self::DefaultMergePatternSet_);
    type.Field("DefaultLevelUpCurrencyDefinition", &Self::DefaultLevelUpCurrencyDefinition_);
    type.Field("MergeAllAvailableNotification", &Self::MergeAllAvailableNotification_);
    type.Field("MergeAnyAvailableNotification", &Self::MergeAnyAvailableNotification_);
    type.Field("SendEquipmentMergedEvent", &Self::SendEquipmentMergedEvent_);
}

template <class T> void AHeroEquipItemMergeModule<T>::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    // LoadRoutine fetches these same services and throws if one is missing, so a service that is
    // added there belongs here too.
    dependencies.Add<IHeroEquipItemsModule, HeroEquipMaterialModule, IRarityOrderInventoryModule,
                     IInventoryEquipmentSetsModule>();
}

template <class T> Task<> AHeroEquipItemMergeModule<T>::LoadRoutine(Action<float> progress) {
    // The cast succeeds only for a module that keeps pieces of class T, so a service for another
    // class ends in the exception as well.
    pieces_ = AGame::Service<IHeroEquipItemsModule>().As<IHeroEquipItemsModuleOf<T>>();
    if (!pieces_) throw Exception("Unable to find IHeroEquipItemsModule service");
    materials_ = AGame::Service<HeroEquipMaterialModule>();
    if (!materials_) throw Exception("Unable to find HeroEquipMaterialModule service");
    rarityOrder_ = AGame::Service<IRarityOrderInventoryModule>();
    if (!rarityOrder_) throw Exception("Unable to find IRarityOrderInventoryModule service");
    sets_ = AGame::Service<IInventoryEquipmentSetsModule>();
    if (!sets_) throw Exception("Unable to find IInventoryEquipmentSetsModule service");

    // A merge removes its items one by one. Listening at the end of the frame keeps the search for
    // mergeable pieces from running in between.
    const auto refresh = Bind<&AHeroEquipItemMergeModule::OnInventoriesChanged>(this);
    pieces_->InventoryChangedSignal().AddEOFListener(refresh);
    materials_->InventoryChangedSignal().AddEOFListener(refresh);
    co_return;
}

template <class T> void AHeroEquipItemMergeModule<T>::OnLoaded() {
    ALoadableServiceManager::OnLoaded();
    // Works out the first state without waiting for an inventory to change.
    RefreshReadyToMergeState();
}

// Returns the number of pieces that are ready. With three ready pieces, one of them within the
// limit for merging all, it returns 3 and both flags are on.
template <class T> int AHeroEquipItemMergeModule<T>::RefreshReadyToMergeState() {
    const ItemList pool = PiecesAndMaterials();
    int readyCount = 0;
    // Reset here, because the loop only ever switches it on.
    isMergeAllAvailable_ = false;

    // Pieces of one definition and rarity all get the same answer, so only the first of them searches the pool.
    std::map<std::pair<const IItemDefinition*, const IRarityDefinition*>, Ref<T>> firstOfKind;
    for (const Ref<T>& piece : pieces_->GetAllItems()) {
        // An existing entry is left alone, so it goes on pointing to the piece that did the
        // search. The keys are pointers: kinds are told apart by the identity of definition and
        // rarity. Four equal pieces cost one search and three copies of its answer.
        const auto [first, isNew] =
            firstOfKind.try_emplace({piece->BaseDefinition().Get(), piece->Rarity().Get()}, piece);
        if (isNew)
            piece->RefreshReadyToMergeState(pool);
        else
            piece->ReadyForMergeState(first->second->ReadyForMergeState());

        if (!piece->IsReadyForMerge()) continue;
        ++readyCount;
        // One ready piece at or below the limit is enough. Pieces above it still count for the
        // other flag and for the result.
        isMergeAllAvailable_ |= piece->Rarity() <= MaxRarityForMergeAll();
    }
    isMergeAnyAvailable_ = readyCount > 0;

    if (MergeAllAvailableNotification_) MergeAllAvailableNotification_->OwnNotificationEnabled(isMergeAllAvailable_);
    if (MergeAnyAvailableNotification_) MergeAnyAvailableNotification_->OwnNotificationEnabled(isMergeAnyAvailable_);
    return readyCount;
}

// Builds a new list on each call, which is why a refresh makes it once and hands it to all pieces.
template <class T> ItemList AHeroEquipItemMergeModule<T>::PiecesAndMaterials() const {
    ItemList items(pieces_->GetAllItems().begin(), pieces_->GetAllItems().end());
    items.insert(items.end(), materials_->GetAllItems().begin(), materials_->GetAllItems().end());
    return items;
}

template <class T>
Ref<MergePatternSetDefinition>
AHeroEquipItemMergeModule<T>::GetMergePatternSetDefinition(const HeroEquipItemRef& item) const {
    const auto definition = item->HeroEquipItemDefinition();
    // An item without a definition, or whose definition names no set of its own, falls back to the
    // default.
    const bool hasItsOwn = definition && definition->CustomMergePatternSet();
    return hasItsOwn ? definition->CustomMergePatternSet() : DefaultMergePatternSet_;
}

template <class T>
bool AHeroEquipItemMergeModule<T>::TryGetMergePattern(const HeroEquipItemRef& item, Ref<IMergePattern>& pattern) const {
    // Cleared first, so an item that isn't valid leaves no pattern from an earlier call. The
    // lookup goes by the rarity that the item has now, which the downgrade uses by changing the
    // rarity of a copy.
    pattern = nullptr;
    return item->IsValid() && GetMergePatternSetDefinition(item)->TryGetPattern(item->Rarity(), pattern);
}

template <class T>
bool AHeroEquipItemMergeModule<T>::CanCompleteMergeWith(const HeroEquipItemRef& item,
                                                        const ItemList& mergeItems) const {
    Ref<IMergePattern> pattern;
    // Changes nothing. There must be a rarity above the present one, a pattern for the present
    // one, and items that fulfil this pattern.
    return CanEnhanceRarity(item) && TryGetMergePattern(item, pattern) && pattern->CanFulfillWith(item, mergeItems);
}

template <class T>
bool AHeroEquipItemMergeModule<T>::TryMergeItems(const HeroEquipItemRef& targetItem, const ItemList& mergeItems,
                                                 RewardList& refunds) {
    // The caller's reference may point into a list that the merge changes.
    const HeroEquipItemRef target = targetItem;
    if (!CanCompleteMergeWith(target, mergeItems)) return Fail("Unable to Complete merge");
    // The rarity rises before anything is consumed, so if this fails, no component is lost.
    if (!TryEnhanceRarity(target)) return Fail("Unable to Increment Rarity");

    // Remembers where the last worn component was. If components were worn in slots A and B, in
    // this order, the target is offered slot B only.
    std::optional<Place> vacated;
    for (const Ref<IItemInstance>& item : mergeItems)
        Consume(item, refunds, vacated);
    if (SendEquipmentMergedEvent_) TriggerMergedEvent(target, mergeItems);

    // A target that is worn stays where it is, since in two slots it would count twice.
    if (vacated && !PlaceOf(target)) TrySetEquippedItem(vacated->Set, vacated->Slot, target, DirtyFlag::OnEndOfFrame);
    // Counts merges and not components, so a merge that consumed three items still reports 1.
    itemsMerged_.Dispatch(1);
    return true;
}

template <class T>
void AHeroEquipItemMergeModule<T>::Consume(const Ref<IItemInstance>& item, RewardList& refunds,
                                           std::optional<Place>& vacated) {
    if (const auto piece = item.As<IBaseHeroEquipItemInstance>()) {
        // Level 1 is where an item starts, so there is nothing to refund for it. The refund is
        // collected while the piece is still in the inventory.
        if (piece->Level() > 1) GetRefundsForEquipmentLevelReset(piece, refunds);
        if (const auto place = PlaceOf(piece)) {
            // Taken off before it is removed below, so that no slot goes on holding a piece that
            // the inventory no longer has.
            sets_->TryUnEquipItem(place->Set, place->Slot, piece, DirtyFlag::OnEndOfFrame);
            vacated = place;
        }
        pieces_->RemoveItem(piece->UniqueID());
    } else if (item.Is<HeroEquipMaterialItemInstance>()) {
        materials_->RemoveItem(item);
    } else {
        // An item of another kind is logged and not removed, and the merge goes on.
        Debug::LogErrorFormat("item type support not implemented for {0}!", item.AsObject()->TypeName());
    }
}

// Empty for a piece that isn't worn, which lets callers test and use the place in one step.
template <class T>
auto AHeroEquipItemMergeModule<T>::PlaceOf(const HeroEquipItemRef& piece) const -> std::optional<Place> {
    Place place;
    if (!TryGetBaseSlotWithEquippedItem(piece->UniqueID(), place.Set, place.Slot)) return std::nullopt;
    return place;
}

template <class T>
bool AHeroEquipItemMergeModule<T>::TryGetBaseSlotWithEquippedItem(int itemID, SetRef& set, SlotRef& slot) const {
    return sets_->TryGetBaseSlotWithEquippedItem(itemID, set, slot);
}

template <class T>
bool AHeroEquipItemMergeModule<T>::TrySetEquippedItem(const SetRef& set, const SlotRef& slot,
                                                      const Ref<IItemInstance>& item, DirtyFlag dirtyFlag) {
    return sets_->TrySetEquippedItem(set, slot, item, dirtyFlag);
}

template <class T>
void AHeroEquipItemMergeModule<T>::TriggerMergedEvent(const HeroEquipItemRef& target,
                                                      const ItemList& mergeItems) const {
    const std::string targetID = target->BaseDefinition()->AnalyticsID();
    // The target's ID leads the list, so a target A with components B and C is reported as
    // [A,B,C].
    std::string ids = targetID;
    for (const Ref<IItemInstance>& item : mergeItems)
        ids += "," + std::string(item->BaseDefinition()->AnalyticsID());

    // The target already has its new rarity here, so the one it came from is looked up as the step
    // below.
    const RarityRef previous = rarityOrder_->GetPrevRarity(target->Rarity());
    AGame::GlobalEventAggregator()->Trigger(
        EquipmentMergedEvent{.ItemId = targetID,
                             .ItemRarityFrom = previous ? previous->UniqueID() : "N/A",
                             .ItemRarityTo = target->Rarity()->UniqueID(),
                             .MergeComponents = "[" + ids + "]"});
}

template <class T> bool AHeroEquipItemMergeModule<T>::Fail(std::string_view problem) const {
    Debug::LogError(Format("{0}{1}", Log::I(this), problem), this);
    return false;
}

template <class T> Ref<IRarityDefinition> AHeroEquipItemMergeModule<T>::MaxRarityForMergeAll() const {
    return MaxRarityForMergeAll_;
}

template <class T> bool AHeroEquipItemMergeModule<T>::TryMergeAll(Ref<MergeAllContext>& result) {
    result = nullptr;
    // The builder is given this module to work with. On a refusal no event is triggered, since the
    // event reads its numbers from the result.
    if (!IsMergeAllAvailable() || !MergeAllBuilder<T>(pieces_->GetAllItems()).TryExecute(*this, result)) return false;

    AGame::GlobalEventAggregator()->Trigger(EquipmentMergeAllEvent{.ResultRewardsCount = result->ResultRewardsCount(),
                                                                   .BestRarity = result->BestRarity(),
                                                                   .ConsumedItems = result->ConsumedItems(),
                                                                   .ResultRewards = result->ResultRewards()});
    return true;
}

template <class T> bool AHeroEquipItemMergeModule<T>::CanEnhanceRarity(const HeroEquipItemRef& item) const {
    // An item without a rarity can't rise, and neither can one at the end of the order.
    return item->Rarity() && !rarityOrder_->IsLastRarity(item->Rarity());
}

template <class T> bool AHeroEquipItemMergeModule<T>::TryEnhanceRarity(const HeroEquipItemRef& item) {
    RarityRef next;
    // Each step needs the one before it: without a next rarity the setter isn't reached, and the
    // item stays as it is.
    return item->Rarity() && rarityOrder_->TryGetNextRarity(item->Rarity(), next) && item->TrySetRarity(next);
}

template <class T>
Ref<IRarityDefinition>
AHeroEquipItemMergeModule<T>::GetDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const {
    // Stays null if the lookup sets nothing, so callers have to test the result, as
    // DowngradeRarityToBaseGrade does.
    RarityRef baseGrade;
    RarityGradeUtils::TryGetBaseGradeRarity(*rarityOrder_, targetItem->Rarity(), baseGrade);
    return baseGrade;
}

template <class T>
bool AHeroEquipItemMergeModule<T>::CanDowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) const {
    const auto graded = targetItem->Rarity().As<IRarityWithGrade>();
    // Grade 0 has no lower grade to return to, so grades 1 and 2 pass and 0 doesn't. A rarity
    // without grades is refused too.
    return graded && graded->Grade() > 0;
}

template <class T> bool AHeroEquipItemMergeModule<T>::DowngradeRarityToBaseGrade(const HeroEquipItemRef& targetItem) {
    // The level is reset even if no base grade is found afterwards. TryPrepareRarityDowngrade
    // calls this on a copy, so there a failure costs the real item nothing.
    targetItem->TrySetLevel(1);
    const RarityRef baseGrade = GetDowngradeRarityToBaseGrade(targetItem);
    return baseGrade && targetItem->TrySetRarity(baseGrade);
}

template <class T>
bool AHeroEquipItemMergeModule<T>::TryPrepareRarityDowngrade(const HeroEquipItemRef& item,
                                                             const Ref<IClaimMetaData>& claimMetaData,
                                                             Ref<IRewardInstance>& preview,
                                                             Ref<ISafeCommand>& command) {
    // Both are cleared first, so a refusal never leaves the caller with a command from an earlier
    // call.
    preview = nullptr;
    command = nullptr;
    if (!CanDowngradeRarityToBaseGrade(item)) return false;

    // Without a base grade the command would grant its refund and leave the item its rarity, as often as it is made.
    const auto downgraded = item->GetCopyAs<IBaseHeroEquipItemInstance>();
    if (!DowngradeRarityToBaseGrade(downgraded)) return false;

    using ItemRewardsExtensionMethods::FlattenAndSimplifyCurrencies;
    RewardList rewards;
    // Reckoned from the item itself, since the copy has already lost the levels and the grade that
    // the refund is for.
    GetRefundsForEquipmentRarityDowngrade(item, rewards);
    const auto refund = FlattenAndSimplifyCurrencies(New<MultiRewardInstance>(rewards));
    command = New<DowngradeRarityCommand>(item, downgraded->Rarity(), refund, claimMetaData);
    // Added only after the refund has been built from the same list. The command is to pay the
    // refund and change the item that the player has, so the copy must appear in the preview
    // alone.
    rewards.insert(rewards.begin(), New<ItemRewardInstance>(downgraded));
    preview = FlattenAndSimplifyCurrencies(New<MultiRewardInstance>(rewards));
    return true;
}

template <class T>
void AHeroEquipItemMergeModule<T>::GetRefundsForEquipmentRarityDowngrade(const HeroEquipItemRef& item,
                                                                         RewardList& refundRewards) const {
    // Components refund by the item as it was before their merge. A copy of it as it is now would bring its grade and
    // its levels a second time, and could be downgraded in turn without end.
    const auto earlierForm = item->GetCopyAs<IBaseHeroEquipItemInstance>();
    earlierForm->TrySetLevel(1);

    for (const RarityRef& rarity : RarityGradeUtils::YieldDowngradeRarities(*rarityOrder_, item->Rarity())) {
        Ref<IMergePattern> pattern;
        // The rarity has to be set first, because the pattern is looked up by it. This touches the
        // copy only. A rarity that can't be set, or has no pattern, adds nothing.
        if (!earlierForm->TrySetRarity(rarity) || !TryGetMergePattern(earlierForm, pattern)) continue;
        for (const Ref<AMergeComponent>& component : pattern->GetSortedMergeComponents())
            if (const auto refund = component->GetRefundInstance(earlierForm)) refundRewards.push_back(refund);
    }
    // Comes before the level refunds are added, so those stay separate here.
    // TryPrepareRarityDowngrade simplifies the currencies afterwards.
    ItemRewardsExtensionMethods::SumUpStackItemRewardInstances(refundRewards);
    // Takes the real item, as the copy is at level 1 and has no levels left to refund.
    GetRefundsForEquipmentLevelReset(item, refundRewards);
}

// The template's members are defined in this source file, so other files can link to them only for
// the classes instantiated here. A further class of item needs a line of its own.
template class AHeroEquipItemMergeModule<HeroEquipItemInstance>;

} // namespace Qorv
