#pragma once
// Gives the player of a benchmark a large inventory.

#include "engine/math/Random.h"
#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/heroequip/gear/ItemCollection.h"

namespace Qorv {

// It keeps the hero, who is first. The pieces are mostly Common, as chests give them; one in twenty has some levels.
inline void FillWithRandomGear(HeroEquipItemsModule& gear, int count) {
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

} // namespace Qorv
