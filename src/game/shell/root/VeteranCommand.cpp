// The debug command that makes a new save that of a player early in the second timeline: everything is open, the
// armoury is stocked, and something can be claimed, opened or improved in most places. The game starts again with it.

#include "engine/app/DebugCommands.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/dungeons/model/DungeonsSaveData.h"
#include "game/shop/upsell/definitions/AUpsellDefinition.h"

namespace Entities {
namespace {

// Each name completes an asset path, so "coins" loads currencies/coins. The amount is handed over
// as the new balance, not as something to add.
constexpr struct {
    const char* name;
    int amount;
} Balances[] = {{"coins", 12500},
                {"gems", 860},
                {"runes", 21},
                {"tickets", 4},
                {"weapon-blueprints", 64},
                {"helmet-blueprints", 38},
                {"armour-blueprints", 45},
                {"cloak-blueprints", 22}};

// Copies are those left for the next level. What isn't listed is still to be found.
constexpr struct {
    const char* name;
    // The level goes into the generated card and copies becomes its stack count: flint is made
    // once, at level 8, with a stack of 5.
    int level, copies;
} Artefacts[] = {{"flint", 8, 5},        {"clay-pot", 7, 9}, {"bone-flute", 9, 3}, {"horseshoe", 6, 7},
                 {"old-coin", 7, 2},     {"wheel", 6, 4},    {"amphora", 4, 2},    {"war-drum", 3, 6},
                 {"sundial", 3, 1},      {"compass", 2, 2},  {"crown", 2, 3},      {"pocket-watch", 1, 1},
                 {"golden-fleece", 1, 1}},
  Skills[] = {{"war-cry", 5, 3}, {"mend", 4, 1}, {"frost", 4, 2},       {"bulwark", 3, 1},
              {"gust", 2, 4},    {"mire", 1, 1}, {"quick-march", 2, 1}, {"frenzy", 1, 2}};

// The first piece of each slot is worn. Three alike can be merged.
constexpr struct {
    const char *name, *rarity;
    // Here count is a number of separate items, not a stack: the mammoth club with 3 becomes three
    // instances of level 1.
    int level, count;
} Gear[] = {{"weapon/gatekeepers-sword", "epic", 6, 1}, {"weapon/mammoth-club", "fine", 1, 3},
            {"weapon/star-lance", "rare", 1, 1},        {"helmet/horned-cap", "rare", 4, 1},
            {"helmet/plumed-helm", "common", 1, 3},     {"helmet/aviators-goggles", "epic", 1, 1},
            {"armour/fur-vest", "fine", 3, 1},          {"armour/bronze-cuirass", "fine", 1, 2},
            {"armour/boiler-plate", "common", 1, 2},    {"cloak/wolf-pelt", "fine", 5, 1},
            {"cloak/travellers-cloak", "common", 1, 4}};

constexpr struct {
    const char* name;
    // Serves both as the progress and as the selected level, so bone-cave ends up with 7 for each.
    int level;
} Dungeons[] = {{"bone-cave", 7}, {"sunken-forge", 4}, {"rune-tower", 2}};

// What other commands do already: skills for the bar, and something to claim in each window.
constexpr const char* Feats[] = {"skills:war-cry,frost",
                                 "finish-quest:daily",
                                 "finish-quest:weekly",
                                 "pass-points:900",
                                 "rank-score:weekly-coins=60000000",
                                 "rank-prize:weekly-coins=8"};

void FillTheWallet() {
    for (const auto& [name, amount] : Balances)
        AGame::Service<ICurrencyManager>()->SetCurrency(
            Assets::Load<ABaseCurrencyDefinition>(Format("currencies/{0}", name)), amount);
}

// Artefacts and skills share this code, since their tables have the same row type and differ only
// in length, definition class and module. Taking the table as a reference to TCards keeps the
// array's length, which the loop needs.
template <class TDefinition, class TModule, class TCards>
void GiveCards(TModule& module, std::string_view folder, const TCards& cards) {
    for (const auto& [name, level, copies] : cards) {
        const auto definition = Assets::Load<TDefinition>(Format("inventory/items/{0}/{1}", folder, name));
        // The rarity is the definition's own, so the tables for cards have no column for it,
        // unlike the one for gear.
        const auto card = definition->GenerateItemInstance(definition->ItemRarity(), level);
        // Set before the card is added, so that the module receives it with its stack already
        // filled.
        card->StackCount(copies);
        module.AddItem(card);
    }
}

// Puts the item into a slot of its type only if nothing is worn there, which is what gives the
// order of the gear table its meaning. The gatekeeper's sword comes first among the weapons and is
// put on; the clubs and the lance after it find the slot taken and stay in the inventory.
void WearInEmptySlot(HeroEquipItemsModule& module, const HeroEquipItemRef& item) {
    for (const auto& slot : module.EquipmentSlotDefinitions()) {
        // Needed only to receive the result of the lookup; what decides is whether the lookup
        // found anything.
        Ref<HeroEquipItemInstance> worn;
        if (slot->Type() == item->Type() && !module.EquipController()->TryGetEquippedItem(slot, worn))
            module.EquipController()->TrySetEquippedItem(slot, item, DirtyFlag::OnEndOfFrame);
    }
}

void GiveGear(HeroEquipItemsModule& module) {
    for (const auto& [name, rarityName, level, count] : Gear) {
        const auto definition = Assets::Load<HeroEquipItemDefinition>(Format("inventory/items/gear/{0}", name));
        const auto rarity = Assets::Load<BaseHeroEquipRarityDefinition>(Format("inventory/rarities/{0}", rarityName));
        for (int i = 0; i < count; ++i) {
            // Generated anew on each pass, because every piece must be an item of its own. One
            // instance added three times would not give three pieces to merge.
            const auto item = definition->GenerateItemInstance(rarity, level);
            // The item joins the inventory before it is offered to a slot, so that what is worn is
            // also owned.
            module.TryAddItem(item);
            WearInEmptySlot(module, item);
        }
    }
}

void OpenTheDungeons() {
    const auto manager = AGame::Service<DungeonManager>();
    for (const auto& [name, level] : Dungeons) {
        Ref<DungeonSaveData> progress;
        // The manager hands the dungeon's save data back through progress, and the two setters
        // below work on that object, so there is nothing to return to the manager afterwards.
        manager->TryGetDataForDungeon(*Assets::Load<DungeonDefinition>(Format("dungeons/definitions/{0}", name)),
                                      progress);
        progress->SetProgress(level);
        progress->SetSelected(level);
    }
}

// As if they had just popped up, so that the menu is what shows first.
void SendThePopupsToRest() {
    // Each timer runs under the offer's own UniqueID and for one hour, so this rest is temporary,
    // while the news and the tutorial below are recorded as seen.
    for (const char* id : {"upsell/popups/age-pack", "upsell/popups/starter-pack"})
        AGame::Service<ITimerManager>()->CreateTimer(Assets::Load<AUpsellDefinition>(id)->UniqueID(),
                                                     TimeSpan::FromHours(1));
    AGame::Service<NewsManager>()->RecordNewsInstanceOpened("welcome-code");
    Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->SetValue(true, DirtyFlag::OnEndOfFrame);
}

// The order matters: the check comes before any change, the campaign's place before the rewards,
// and the restart after everything else.
void BecomeAVeteran() {
    GameplayPreset& campaign = CurrentCampaign();
    // One game played or one age completed is enough to refuse, and nothing has been changed by
    // then. As the command itself sets the games played to 64, a second run on the same save ends
    // here too.
    if (campaign.GamesPlayedCount() > 0 || campaign.AgesCompleted() > 0)
        throw InvalidOperationException("Only a new save can become a veteran's: use another data folder.");

    // Indices count from zero, so 1 is the second timeline. The player's age, the unlocked enemy
    // age and the selected one are all set to 2, which keeps the selection within what is
    // unlocked.
    campaign.CurrentTimelineIndex(1);
    campaign.CurrentPlayerAgeIndex(2);
    campaign.CurrentUnlockedEnemyAgeIndex(2);
    campaign.CurrentSelectedEnemyAgeIndex(2);
    campaign.IsUnit2Unlocked(true);
    campaign.UpgradePerformed(true);
    // The last, because it lets the quests be drawn, whose coins depend on the age.
    campaign.GamesPlayedCount(64);

    FillTheWallet();
    GiveCards<PassiveCardDefinition>(*AGame::Service<PassiveCardsInventoryItemsModule>(), "artefacts", Artefacts);
    GiveCards<EquippedCardDefinition>(*AGame::Service<EquippedCardsInventoryItemsModule>(), "skills", Skills);
    // The service is looked up by its interface, but the helpers work with the concrete module,
    // hence the conversion.
    GiveGear(*AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>());
    OpenTheDungeons();
    // Parse turns the text into something callable, and the second pair of parentheses runs it.
    // This follows the cards because the first command names war-cry and frost, two of the skills
    // that were just given.
    for (const char* command : Feats)
        DebugCommands::Parse(command)();
    SendThePopupsToRest();
    // Must stay last, so that the game which starts again finds all of the changes above.
    GameRebootUtility::Reboot();
}

} // namespace

// The work is deferred until the game has loaded, since it needs the campaign and the services. A
// command that is given early therefore waits instead of failing.
DEBUG_COMMAND("veteran", "in a new save: become a player of the second timeline, with everything open",
              [] { AGame::WhenLoadedPromise()->Then(BecomeAVeteran); });

} // namespace Entities
