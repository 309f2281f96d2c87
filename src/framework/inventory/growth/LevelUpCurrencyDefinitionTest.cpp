/*
 * Checks level-up prices from JSON tables to printed amounts, including gaps, missing currencies
 * and the order of stretches. Definitions are loaded as assets, while single tables and stretches
 * are deserialized directly.
 */
#include "framework/inventory/growth/LevelUpCurrencyDefinition.h"

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Takes the tables as comma-separated JSON objects; the doubled braces come out of Format as
// single ones.
Ref<LevelUpCurrencyDefinition> DefinePrices(std::string_view tables) {
    Assets::Define("prices",
                   Format(R"({{"$type": "LevelUpCurrencyDefinition", "PricingPerCurrency": [{0}]}})", tables));
    return Assets::Load<LevelUpCurrencyDefinition>("prices");
}

// No amounts print as an empty string, which keeps "no price" apart from "0 gems".
std::string PrintPricing(const ALevelUpCurrencyDefinition::Pricing& pricing) {
    std::string text;
    for (const auto& amount : pricing)
        text += Format("{0}{1} {2}", text.empty() ? "" : ", ", amount->GetValue<int>(), amount->GetID());
    return text;
}

TEST(LevelUpCurrencyDefinition, PricesRiseInStepsAndAddUp) {
    TestInventory game;
    const auto prices = DefinePrices(R"({"Currency": "currencies/gems", "Presets": [
        {"BaseValue": 100, "ValueIncrement": 50},
        {"BaseLevel": 10, "LevelIncrement": 5, "BaseValue": 1000, "ValueIncrement": 200}]})");
    const auto axe = MakeItem("axe", "tin", 5);

    // Level 9 is still in the first stretch: 100 + 8 * 50 = 500. From 10 on the price rises only
    // every fifth level, so 14 costs as much as 10.
    const std::pair<int, int> cases[] = {{1, 100}, {2, 150}, {9, 500}, {10, 1000}, {14, 1000}, {15, 1200}, {20, 1400}};
    for (const auto& [level, price] : cases)
        EXPECT_EQ(PrintPricing(prices->GetPricing(axe, level)), Format("{0} gems", price)) << level;
    EXPECT_EQ(PrintPricing(prices->GetPricing(axe)), "300 gems");
    // 100 + 150 + 200; the null item shows that totals don't depend on the item.
    EXPECT_EQ(PrintPricing(prices->GetTotalPricing(nullptr, 3)), "450 gems");
    EXPECT_EQ(PrintPricing(prices->GetTotalPricing(axe, 0)), "0 gems");
    EXPECT_EQ(PrintPricing(prices->GetPricing(MakeStack("ore"), 1)), "");
}

TEST(LevelUpCurrencyDefinition, LeavesOutAndReportsACurrencyWithoutAPrice) {
    TestInventory game;
    const auto prices = DefinePrices(R"({"Presets": [{"BaseValue": 1}]},
        {"Currency": "currencies/coins", "Presets": [{"BaseLevel": 3, "BaseValue": 5}]},
        {"Currency": "currencies/gems", "Presets": [{}]})");

    EXPECT_EQ(PrintPricing(prices->GetPricing(MakeItem("axe"))), "0 gems");
    // One error is for the table without a currency, the other for the coins, whose prices begin
    // at level 3.
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>(2, "Could not get valid price from preset!"));
    // Coins cost 5 at each of the levels 3 and 4, and nothing is added for 1 and 2.
    EXPECT_EQ(PrintPricing(prices->GetTotalPricing(nullptr, 4)), "10 coins, 0 gems");
}

TEST(LevelUpCurrencyPreset, TakesTheLastListedStretchThatHasBegunAndNeverDividesByZero) {
    TestInventory game;
    const auto table = JsonNetDataStorageUtils::Deserialize<LevelUpCurrencyPreset>(R"({"Curr": "gems", "Presets": [
        {"BL": 10, "LI": 5, "BV": 1000, "VI": 200}, {"BL": 1, "LI": 0, "BV": 100, "VI": 50}]})");

    Ref<ICurrencyAmount> price;
    ASSERT_TRUE(table.TryGetPrice(12, price));
    // The stretch from level 1 is listed last, so it wins over the one from 10. Its increment of 0
    // acts as 1: 100 + 11 * 50 = 650.
    EXPECT_EQ(PrintPricing({price}), "650 gems");
    // Price still holds the earlier amount, so this also proves that a failed call clears it.
    EXPECT_TRUE(!table.TryGetPrice(0, price) && !price);
}

TEST(LevelUpPricePreset, SortsByBaseLevel) {
    TestInventory game;
    const LevelUpPricePreset first, later = JsonNetDataStorageUtils::Deserialize<LevelUpPricePreset>(R"({"BL": 10})");

    EXPECT_LT(first.CompareTo(&later), 0);
    EXPECT_GT(later.CompareTo(&first), 0);
    EXPECT_GT(first.CompareTo(nullptr), 0);
}

} // namespace
} // namespace Qorv
