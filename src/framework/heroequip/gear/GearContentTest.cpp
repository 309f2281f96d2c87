// Holds the game's own equipment against what the screens and the rules count on.

#include "framework/heroequip/gear/ItemCollection.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

auto WearableGear() {
    return Assets::Load<ItemCollection>("inventory/collections/equipment")->GetItemDefinitions();
}

// Takes the first attribute as the measure of strength, so the order in a definition matters, and
// that attribute must be a float one.
float StrengthOf(const HeroEquipItemRef& item) {
    return item->HeroEquipItemDefinition()->GetAttributes().at(0).As<IAttributePresetOf<float>>()->GetValue(item);
}

TEST(GearContent, EveryLevelAndEveryMergeMakesAPieceStronger) {
    TestGear game;
    for (const auto& definition : WearableGear()) {
        SCOPED_TRACE(definition->UniqueID());
        const auto item = definition->GenerateItemInstance(GearRarity("common"), 1);
        // Kept across levels and rarities. From 0, even the first value has to be positive.
        float last = 0;
        // Climbs through the levels of one rarity, then raises the rarity and goes on. The level
        // stays at that step, so if common ends at level 10, the next check compares level 10 of
        // the following rarity with it.
        do {
            do {
                EXPECT_GT(StrengthOf(item), last) << PrintItem(item);
                last = StrengthOf(item);
            } while (item->TrySetLevel(item->Level() + 1));
        } while (item->TrySetRarity(game.Gear()->GetNextRarity(item->Rarity())));
        // The item has reached its last rarity, where each unlock preset should give one modifier.
        EXPECT_EQ(item->GetCurrentModifiers().size(), definition->RarityUnlockPresets().size());
    }
}

TEST(GearContent, TheGameSellsEachPieceItsLevelsAndDescribesItsBonuses) {
    BootedGame game;
    EXPECT_EQ(PrintEquipped(TestGear::Gear()->EquipController()), "hero=gatekeeper:legendary");
    EXPECT_FALSE(TestGear::Gear()->GetAllItems().at(0)->CanLevelUp());

    for (const auto& definition : WearableGear()) {
        SCOPED_TRACE(definition->UniqueID());
        const auto item = TestGear::GiveGear(definition->UniqueID());
        // A type with the ID "weapon" is paid for with "weapon-blueprints".
        const std::string blueprints = definition->Type()->UniqueID() + "-blueprints";
        // Has to be the exact price of the way to the maximum: with less the item stops short,
        // with more the balance doesn't end at 0.
        TestGear::SetBalance(blueprints, 41);
        TestGear::Levels()->LevelUpToMax(item);
        EXPECT_TRUE(item->IsMaxLevel());
        EXPECT_EQ(TestGear::Balance(blueprints), 0);
        EXPECT_TRUE(TestGear::Wear(item));

        // The pattern must match the whole text, such as "Attack +10%". An empty text or a
        // fraction such as "+2.5%" fails.
        for (const auto& preset : definition->RarityUnlockPresets())
            EXPECT_THAT(preset.As<RarityUnlockPreset>()->GetDescriptionLocalized().ToString(),
                        testing::MatchesRegex("[A-Za-z ]+ \\+[0-9]+%"));
    }
}

} // namespace
} // namespace Qorv
