#pragma once
// A TestInventory with the game's own hero equipment: its four modules, the sets, the chain of rarities, the wallet
// and the reward claimer. The player starts with the hero, who is worn, and with no blueprints.
//
//   TestGear game;
//   const auto lance = game.GiveGear("star-lance", "rare", 3);
//   game.Wear(lance);
//   game.Reboot();
//   EXPECT_EQ(PrintEquipped(game.Gear()->EquipController()), "hero=gatekeeper:legendary weapon=star-lance:rare:3");

#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "testing/TestEquipment.h"

namespace Qorv {

class TestGear : public TestInventory {
public:
    // The modules' entries are "heroEquipment", "heroSlots" and "materials".
    explicit TestGear(const std::map<std::string, std::string>& savedEntries = {});

    void Reboot() override;

    // These and the functions below also serve a BootedGame.
    static Ref<HeroEquipItemsModule> Gear() {
        return AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>();
    }
    static Ref<HeroEquipMaterialModule> Materials() { return AGame::Service<HeroEquipMaterialModule>(); }
    static Ref<IHeroEquipItemLevelModule> Levels() { return AGame::Service<IHeroEquipItemLevelModule>(); }
    static Ref<IHeroEquipMergeModule> Merging() { return AGame::Service<IHeroEquipMergeModule>(); }

    // Makes a piece and adds it.
    static Ref<HeroEquipItemInstance> GiveGear(std::string_view id, std::string_view rarity = "common", int level = 1);
    // Puts it into the slot of its type.
    static bool Wear(const Ref<HeroEquipItemInstance>& item);

    // Of a currency that is counted in ints, such as "weapon-blueprints".
    static int Balance(std::string_view currency);
    static void SetBalance(std::string_view currency, int value);

    // Instantiates the template "services/NAME", and loads it as start-up would.
    Ref<SceneObject> StartService(std::string_view name);

private:
    void StartGear();
};

// These take the unique IDs of the game's own definitions: "star-lance", "weapon-ingot", "epic-plus".
Ref<BaseHeroEquipRarityDefinition> GearRarity(std::string_view id);
Ref<HeroEquipItemInstance> MakeGear(std::string_view id, std::string_view rarity = "common", int level = 1);
Ref<HeroEquipMaterialItemInstance> MakeMaterial(std::string_view id, int count = 1);

// A reward's leaves, as "star-lance:rare 6weapon-blueprints"; "none" for none.
std::string PrintGearReward(const Ref<IRewardInstance>& reward);

} // namespace Qorv
