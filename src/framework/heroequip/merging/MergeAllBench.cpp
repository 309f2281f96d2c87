// What a tap on "merge all" costs in the real game, and the check of what is ready that follows every change.

#include "bench/Bench.h"
#include "engine/math/Random.h"
#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/heroequip/gear/ItemCollection.h"
#include "framework/heroequip/merging/HeroEquipItemMergeModule.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "testing/BootedGame.h"

namespace Qorv {
namespace {

// Mostly Common pieces, as chests give them; one in twenty has some levels.
void FillWithRandomGear(HeroEquipItemsModule& gear, int count) {
    const auto definitions = Assets::Load<ItemCollection>("inventory/collections/equipment")->GetItemDefinitions();
    gear.RemoveItems({gear.GetAllItems().begin() + 1, gear.GetAllItems().end()});
    Random::InitState(1);
    for (int made = 0; made < count; ++made) {
        const int rank = std::array{0, 0, 0, 0, 0, 0, 1, 1, 2, 3}[Random::Range(0, 10)];
        const auto rarity = gear.AllRarityDefinitions()[rank].As<BaseHeroEquipRarityDefinition>();
        const int level = Random::Range(0, 20) == 0 ? 5 : 1;
        gear.TryAddItem(definitions[Random::Range(0, int(definitions.size()))]->GenerateItemInstance(rarity, level));
    }
}

} // namespace

BENCH(InventoryMergeAll) {
    BootedGame game;
    const auto gear = AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>();
    const auto merging = AGame::Service<IHeroEquipMergeModule>().As<HeroEquipItemMergeModule>();

    std::vector<double> fastest;
    for (const int count : {1'000, 10'000}) {
        double check = 1e9, mergeAll = 1e9;
        for (int run = 0; run < 5; ++run) {
            FillWithRandomGear(*gear, count);
            game.RunFrames(2);
            check = std::min(check, Bench::SecondsOf([&] { merging->RefreshReadyToMergeState(); }));
            Ref<MergeAllContext> result;
            mergeAll = std::min(mergeAll, Bench::SecondsOf([&] { merging->TryMergeAll(result); }));
            if (!result) throw std::logic_error("Nothing has merged.");
        }
        Bench::ReportSeconds(Format("checking what is ready among {0} pieces", count), check);
        Bench::ReportSeconds(Format("merging all of {0} pieces", count), mergeAll);
        fastest.push_back(mergeAll);
    }
    Bench::Report("merging all of ten times the pieces", fastest[1] / fastest[0], "times as long");
}

} // namespace Qorv
