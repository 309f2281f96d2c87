/*
 * Starts the game's hero equipment services on top of the test inventory, and gives tests short
 * ways to make, own and wear gear, to set the wallet and to print rewards. Pieces are made from
 * the game's definitions by ID; GiveGear() hands them to the module, and Wear() takes them to the
 * equip controller. The services live only as long as the game manager's scenes, so a reboot
 * starts them anew after the base has restarted the inventory.
 */
#include "testing/TestGear.h"

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/rewards/model/RewardUtils.h"
#include "testing/TestServices.h"

namespace Qorv {

TestGear::TestGear(const std::map<std::string, std::string>& savedEntries) : TestInventory(savedEntries) {
    StartGear();
}

void TestGear::Reboot() {
    TestInventory::Reboot();
    StartGear();
}

// Started in the order of this list, after the inventory's manager and modules.
void TestGear::StartGear() {
    for (const char* name : {"modifier-manager", "timers", "currency", "reward-claimer", "equipment-sets",
                             "rarity-order", "hero-equipment", "materials", "equipment-levels", "equipment-merging"})
        StartService(name);
}

// The qualified name is needed: inside the class the member hides the free function of the same
// name.
Ref<SceneObject> TestGear::StartService(std::string_view name) {
    return Qorv::StartService(*this, name);
}

Ref<HeroEquipItemInstance> TestGear::GiveGear(std::string_view id, std::string_view rarity, int level) {
    const auto item = MakeGear(id, rarity, level);
    Gear()->AddItem(item);
    return item;
}

// Only the first slot of the item's type is tried, and its answer is returned even if it refuses.
// Without such a slot the result is false. The item must not be null.
bool TestGear::Wear(const Ref<HeroEquipItemInstance>& item) {
    for (const auto& slot : Gear()->EquipmentSlotDefinitions())
        if (slot->Type() == item->Type())
            return Gear()->EquipController()->TrySetEquippedItem(slot, item, DirtyFlag::OnEndOfFrame);
    return false;
}

// The currency must have a global pocket, as the result of the search is used at once.
int TestGear::Balance(std::string_view currency) {
    return FindGlobalPocket(ABaseCurrencyDefinition::FromSaveID(currency))->CurrencyAmount()->GetValue<int>();
}

// Replaces the balance, and adds nothing to it.
void TestGear::SetBalance(std::string_view currency, int value) {
    AGame::Service<ICurrencyManager>()->SetCurrency(ABaseCurrencyDefinition::FromSaveID(currency), value);
}

Ref<BaseHeroEquipRarityDefinition> GearRarity(std::string_view id) {
    return Assets::Load<BaseHeroEquipRarityDefinition>(Format("inventory/rarities/{0}", id));
}

// The ID must belong to a HeroEquipItemDefinition. The piece is in no module until somebody adds
// it, as GiveGear() does.
Ref<HeroEquipItemInstance> MakeGear(std::string_view id, std::string_view rarity, int level) {
    const auto definition = ItemDefinitionsTranslator::Instance()->GetDefinition(id).As<HeroEquipItemDefinition>();
    return definition->GenerateItemInstance(GearRarity(rarity), level).As<HeroEquipItemInstance>();
}

Ref<HeroEquipMaterialItemInstance> MakeMaterial(std::string_view id, int count) {
    const auto definition = ItemDefinitionsTranslator::Instance()->GetDefinition(id).As<HeroEquipMaterialDefinition>();
    return New<HeroEquipMaterialItemInstance>(definition, count);
}

// Flattens nested rewards, and gives text for items and int currencies. A rare star-lance with 6
// blueprints reads "star-lance:rare 6weapon-blueprints". A common piece keeps its ":common", since
// PrintItem() drops only "tin".
std::string PrintGearReward(const Ref<IRewardInstance>& reward) {
    if (!reward) return "none";
    std::string text;
    for (const Ref<IRewardInstance>& leaf : RewardUtils::FlattenRewardInstanceToList(reward)) {
        if (!text.empty()) text += ' ';
        if (const auto item = leaf.As<ItemRewardInstance>()) text += PrintItem(item->Item());
        if (const auto money = leaf.As<CurrencyIntRewardInstance>())
            text += Format("{0}{1}", money->Value(), money->CurrencyDefinition()->UniqueID());
    }
    return text;
}

} // namespace Qorv
