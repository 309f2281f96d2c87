/*
 * Compares, for each type of equipment with a slot, the best owned rarity with the worst worn one,
 * and passes the outcome to listeners. Results live in a cache with one entry for each type: a
 * change of the inventory or the controller recounts all entries, a change in a slot just one.
 * Queries only read that cache and never start a count. A recount needs both the equipment module
 * and a controller, so the cache stays empty until both are there.
 */
#include "framework/heroequip/gear/ItemRecommendationModule.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

namespace Qorv {

REGISTER_TYPE(AItemRecommendationModule);
REGISTER_TYPE(HeroEquipItemRecommendationModule);

void AItemRecommendationModule::Describe(TypeBuilder<AItemRecommendationModule>& type) {
    type.Base<AInventoryModule>();
    type.Field("ModuleID", &AItemRecommendationModule::ModuleID_);
    type.Field("EquipmentSetDefinition", &AItemRecommendationModule::EquipmentSetDefinition_);
}

void AItemRecommendationModule::HandleModuleAvailable(const Ref<IInventoryModule>& module) {
    // The first match wins. Later announcements are ignored, so a second match can't add the
    // listener or build the link again.
    if (heroEquipItemsModule_ || !module.Is<IHeroEquipItemsModule>() || module->ModuleID() != ModuleID()) return;
    heroEquipItemsModule_ = module.As<IHeroEquipItemsModule>();
    StopWaitingForModules();

    heroEquipItemsModule_->InventoryChangedSignal().AddEOFListener(
        Bind<&AItemRecommendationModule::HandleInventoryChanged>(this));
    // The link has to exist before the first count, because HandleInventoryChanged asks it for the
    // controller without a null check.
    equipControllerLink_ = New<EquipControllerLink>(EquipmentSetDefinition_, this);
    HandleInventoryChanged();
}

void AItemRecommendationModule::OnDestroy() {
    AInventoryModule::OnDestroy();
    heroEquipItemsModule_ = nullptr;
    // The link is null if the equipment module never turned up.
    if (equipControllerLink_) equipControllerLink_->Dispose();
    cachedEquipmentTypeInfo_.clear();
}

// Without a controller nothing is known about worn items, so the cache is emptied and queries
// return false for each type. Listeners aren't told in that case.
void AItemRecommendationModule::HandleInventoryChanged() {
    if (const auto controller = equipControllerLink_->EquipController())
        RefreshEquipmentSlotInfo(*controller);
    else
        cachedEquipmentTypeInfo_.clear();
}

void AItemRecommendationModule::HandleEquipControllerLinked(const Ref<IEquipmentSetDefinition>& set,
                                                            const Ref<IEquipController>& controller) {
    if (set == EquipmentSetDefinition_) RefreshEquipmentSlotInfo(*controller);
}

void AItemRecommendationModule::HandleEquipControllerUnlinked(const Ref<IEquipmentSetDefinition>& set,
                                                              const Ref<IEquipController>& controller) {
    if (set == EquipmentSetDefinition_) RefreshEquipmentSlotInfo(*controller);
}

void AItemRecommendationModule::HandleEquippedItemChanged(const Ref<IEquipmentSetDefinition>& set,
                                                          const Ref<IEquipmentSlotDefinition>& slot,
                                                          const Ref<IItemInstance>&, bool) {
    // A slot of another class gives no type to count for, so it is passed over.
    const auto typedSlot = slot.As<BaseTypeEquipmentSlotDefinition>();
    if (set == EquipmentSetDefinition_ && typedSlot)
        RefreshEquipmentSlotInfo(*equipControllerLink_->EquipController(), *typedSlot);
}

void AItemRecommendationModule::RefreshEquipmentSlotInfo(const IEquipController& controller) {
    // Gives each slot's type an entry. Two slots of one type share an entry, since EntryOf
    // searches before it appends.
    if (heroEquipItemsModule_)
        for (const auto& slot : heroEquipItemsModule_->EquipmentSlotDefinitions())
            EntryOf(slot->Type());
    const ItemList owned = OwnedItems();
    // All entries are recounted before the first dispatch, so a listener that asks about another
    // type gets a fresh answer too.
    for (Entry& entry : cachedEquipmentTypeInfo_)
        Recount(entry, controller, owned);
    // Listeners get copies, since one of them may equip what has just been recommended.
    for (const Entry& entry : std::vector(cachedEquipmentTypeInfo_))
        onEquipmentInfoChanged_.Dispatch(entry.Type, entry.Info);
}

void AItemRecommendationModule::RefreshEquipmentSlotInfo(const IEquipController& controller,
                                                         const BaseTypeEquipmentSlotDefinition& slot) {
    Entry& entry = EntryOf(slot.Type());
    Recount(entry, controller, OwnedItems());
    // The copy also matters because a listener may cause a refresh that appends entries, and then
    // the reference above would dangle.
    onEquipmentInfoChanged_.Dispatch(slot.Type(), EquipmentTypeCachedInfo(entry.Info));
}

// Appends a blank entry if the type has none. The reference holds only until the next append or
// clear of the cache.
auto AItemRecommendationModule::EntryOf(const Ref<IItemTypeDefinition>& type) -> Entry& {
    const auto found = std::ranges::find(cachedEquipmentTypeInfo_, type, &Entry::Type);
    return found != cachedEquipmentTypeInfo_.end() ? *found : cachedEquipmentTypeInfo_.emplace_back(Entry{type, {}});
}

ItemList AItemRecommendationModule::OwnedItems() const {
    return heroEquipItemsModule_ ? heroEquipItemsModule_->GetAllItems() : ItemList();
}

// Rebuilds the entry from nothing. Say two slots of the type hold rarities 2 and 4, and a 3 lies
// unworn: the worst worn is 2, the best owned is 4, and so a recommendation is available.
void AItemRecommendationModule::Recount(Entry& entry, const IEquipController& controller, const ItemList& owned) const {
    EquipmentTypeCachedInfo& info = entry.Info;
    info.Clear();
    if (!heroEquipItemsModule_) return;

    for (const auto& slot : heroEquipItemsModule_->EquipmentSlotDefinitions()) {
        if (slot->Type() != entry.Type) continue;
        // Starts as null for each slot, so a slot that yields no item counts as empty.
        Ref<IItemInstance> worn;
        controller.TryGetEquippedItem(slot, worn);
        CountWorn(info, worn);
    }
    for (const Ref<IItemInstance>& item : owned)
        if (const auto piece = AsValidEquipment(item); piece && piece->Type() == entry.Type)
            info.BestOwnedRarity = std::max(info.BestOwnedRarity, piece->Rarity());
    info.RefreshRecommendationAvailability();
}

// One empty slot is worse than whatever the others hold.
void AItemRecommendationModule::CountWorn(EquipmentTypeCachedInfo& info, const Ref<IItemInstance>& item) const {
    const auto piece = AsValidEquipment(item);
    // Unset isn't equal to true, so the first slot decides alone, and after that a true sticks.
    // Slots with rarity 3, nothing and 1 give false, true, true, while the worst rarity goes 3,
    // none, none.
    info.IsEmpty = !piece || info.IsEmpty == true;
    if (*info.IsEmpty)
        info.WorstEquippedRarity = nullptr;
    else if (!info.WorstEquippedRarity || piece->Rarity() < info.WorstEquippedRarity)
        info.WorstEquippedRarity = piece->Rarity();
}

// An item that isn't valid counts as none: worn, it leaves its slot empty, and owned, it adds
// nothing.
HeroEquipItemRef AItemRecommendationModule::AsValidEquipment(const Ref<IItemInstance>& item) const {
    return item && item->IsValid() ? AsEquipment(item) : nullptr;
}

bool AItemRecommendationModule::TryGetEquipmentTypeInfo(const Ref<IItemTypeDefinition>& type,
                                                        EquipmentTypeCachedInfo& info) const {
    const auto found = std::ranges::find(cachedEquipmentTypeInfo_, type, &Entry::Type);
    const bool isKnown = found != cachedEquipmentTypeInfo_.end();
    // Overwritten in both cases, so an unknown type leaves no values from an earlier query behind.
    info = isKnown ? found->Info : EquipmentTypeCachedInfo();
    return isKnown;
}

} // namespace Qorv
