/*
 * Works out what levels cost, sells them and prepares their refund. Every price passes through
 * PricingAt, so a purchase, the list of missing currencies and a refund agree on the table and on
 * the kind of blueprint. TryLevelUp changes the item, pays and then announces the new level. A
 * reset takes two steps: TryPrepareLevelDown builds a preview and a command, and the item keeps
 * its level until the command is executed.
 */
#include "framework/heroequip/gear/HeroEquipItemLevelModule.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"
#include "framework/heroequip/gear/BlueprintCurrencyDefinition.h"
#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/heroequip/gear/LevelDownCommand.h"
#include "framework/inventory/growth/LevelUpCurrencyDefinition.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemLevelModule);

void HeroEquipItemLevelModule::Describe(TypeBuilder<HeroEquipItemLevelModule>& type) {
    using Self = HeroEquipItemLevelModule;
    type.Base<ABaseServiceManager>();
    type.Implements<IHeroEquipItemLevelModule, IInventoryModule>();
    type.Field("ModuleID", &Self::ModuleID_);
    type.Field("DefaultLevelUpCurrencyDefinition", &Self::DefaultLevelUpCurrencyDefinition_);
    type.Field("BlueprintCurrencyDefinitions", &Self::BlueprintCurrencyDefinitions_);
}

// Gives the price of going from this level to the next. The level is a parameter of its own
// because refunds ask about levels that the item has already left. A definition's own table
// replaces the default one entirely.
auto HeroEquipItemLevelModule::PricingAt(const HeroEquipItemRef& item, int level) const -> Pricing {
    const auto& custom = item->HeroEquipItemDefinition()->CustomLevelUpCurrencyDefinition();
    Pricing pricing = (custom ? custom : DefaultLevelUpCurrencyDefinition_)->GetPricing(item, level);
    for (Ref<ICurrencyAmount>& amount : pricing)
        amount = InBlueprintsOf(item->Type(), amount);
    return pricing;
}

Ref<ICurrencyAmount> HeroEquipItemLevelModule::InBlueprintsOf(const Ref<IItemTypeDefinition>& type,
                                                              const Ref<ICurrencyAmount>& amount) const {
    const auto asked = amount->CurrencyDefinition().As<BlueprintCurrencyDefinition>();
    // Leaves three kinds of amount as they are: other currencies such as gems, blueprints that
    // already name a type, and prices for an item without a type. So a cloak priced in weapon
    // blueprints pays with those.
    if (!asked || asked->Type() || !type) return amount;

    // Stays generic if no blueprint matches. The loop doesn't stop at a match, so of two
    // blueprints for one type the last counts.
    Ref<ICurrencyAmount> typed = amount;
    for (const Ref<BlueprintCurrencyDefinition>& blueprint : BlueprintCurrencyDefinitions_)
        if (blueprint && blueprint->Type() == type) typed = blueprint->CreateAmount(amount->GetValue<int>());
    return typed;
}

bool HeroEquipItemLevelModule::IsLevelUpAvailable(const HeroEquipItemRef& item) const {
    const auto wallet = AGame::Service<ICurrencyManager>();
    return wallet && CanLevelUp(item) && wallet->HasEnoughCurrency(GetLevelUpPricing(item));
}

bool HeroEquipItemLevelModule::TryGetMissingCurrenciesForUpgrade(const HeroEquipItemRef& item, Pricing& missing) const {
    missing.clear();
    // At the highest level there is nothing to buy, so nothing is missing either, however empty
    // the wallet is.
    if (!CanLevelUp(item)) return false;

    const auto wallet = AGame::Service<ICurrencyManager>();
    for (const Ref<ICurrencyAmount>& amount : GetLevelUpPricing(item)) {
        if (wallet && wallet->HasEnoughCurrency(amount)) continue;
        const auto pocket = FindGlobalPocket(amount->CurrencyDefinition());
        // Lists the shortfall and not the price: with 1 blueprint in the pocket and a price of 3,
        // it is 2. Without a pocket the whole amount is missing.
        missing.push_back(pocket ? amount->Subtract(pocket->CurrencyAmount()) : amount);
    }
    return !missing.empty();
}

bool HeroEquipItemLevelModule::TryLevelUp(const HeroEquipItemRef& item) {
    const auto definition = item->BaseDefinition();
    if (!CanLevelUp(item)) {
        Debug::LogWarningFormat("{0}Item {1} ({2}) cannot levelUp", Log::I(this), item->UniqueID(),
                                definition->UniqueID());
        return false;
    }
    const auto wallet = AGame::Service<ICurrencyManager>();
    if (!wallet) {
        Debug::LogError(Log::I(this) + "Unable to get ICurrencyManager", this);
        return false;
    }

    // Both are read before the level changes. Afterwards GetLevelUpPricing would give the price of
    // the level after that: 2 blueprints instead of 1 on the way from level 1 to 2.
    const Pricing price = GetLevelUpPricing(item);
    const int level = item->Level();
    // The level is set before the money goes, so an item that refuses the level costs nothing. The
    // total counts here, which matters when a price names one currency twice.
    if (!wallet->HasEnoughCurrencyTotal(price) || !item->TrySetLevel(level + 1)) return false;
    wallet->SpendCurrency(price, DirtyFlag::OnEndOfFrame);

    AGame::GlobalEventAggregator()->Trigger(EquipmentLevelUpgradedEvent{
        .ItemId = definition->AnalyticsID(), .ItemLevelFrom = level, .ItemLevelTo = item->Level(), .Prices = price});
    // Listeners hear of the level once it is set and paid for, so they can read the new level and
    // balance.
    onItemLeveledUpEvent_.Dispatch(item);
    return true;
}

void HeroEquipItemLevelModule::LevelUpToMax(const HeroEquipItemRef& item) {
    // TryLevelUp can refuse what IsLevelUpAvailable accepts, as it checks the price as a total.
    // Without the return such an item would keep the loop running for ever.
    while (IsLevelUpAvailable(item))
        if (!TryLevelUp(item)) return;
}

void HeroEquipItemLevelModule::GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item,
                                                                RewardList& refunds) const {
    // Adds the price of each step that led to the current level, without clearing the list. Level
    // 4 with a price of 10 gems and L blueprints gives back 10 + 10 + 10 gems and 1 + 2 + 3
    // blueprints.
    for (int level = 1; level < item->Level(); ++level)
        for (const Ref<ICurrencyAmount>& amount : PricingAt(item, level))
            refunds.push_back(New<CurrencyIntRewardInstance>(amount->CurrencyDefinition(), amount->GetValue<int>()));
}

bool HeroEquipItemLevelModule::TryPrepareLevelDown(const HeroEquipItemRef& item,
                                                   const Ref<IClaimMetaData>& claimMetaData,
                                                   Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) {
    preview = nullptr;
    command = nullptr;
    if (!CanLevelDown(item)) return false;

    const auto copy = item->GetCopyAs<IBaseHeroEquipItemInstance>();
    if (!copy) {
        Debug::LogError("HeroEquipItemLevelModule broken item copy (target IBaseHeroEquipItemInstance)", this);
        return false;
    }
    // Lowers the copy and not the item, which must keep its level for the refund to be counted
    // below.
    TryLevelDown(copy);

    using ItemRewardsExtensionMethods::FlattenAndSimplifyCurrencies;
    RewardList rewards;
    GetRefundsForEquipmentLevelReset(item, rewards);
    command =
        New<LevelDownCommand>(item, FlattenAndSimplifyCurrencies(New<MultiRewardInstance>(rewards)), claimMetaData);
    // The copy joins the list after the command has been built. It is there to be shown; in the
    // command it would be granted as a second item.
    rewards.insert(rewards.begin(), New<ItemRewardInstance>(copy));
    preview = FlattenAndSimplifyCurrencies(New<MultiRewardInstance>(rewards));
    return true;
}

} // namespace Qorv
