/*
 * Builds the events for the four kinds of upgrade. Each gets its type, the price and a text whose
 * form depends on the type: a unit's number, a small JSON object or a pair of numbers. Nothing is
 * dispatched here; the caller receives the event.
 */
#include "game/battle/world/PurchaseEvents.h"

#include "engine/json/JsonWriter.h"
#include "engine/reflection/Describe.h"

namespace Entities {
namespace {

std::string LevelAndValue(int level, float value) {
    JsonWriter json(JsonFormatting::Indented);
    json.BeginObject();
    json.Name("lvl");
    json.Integer(level);
    json.Name("val");
    json.Float(value);
    json.EndObject();
    return json.TakeText();
}

} // namespace

REGISTER_ENUM(AnalyticsUpgradeType, Unit, Food, BaseHealth, Evolution);

EventUpgradeBought EventUpgradeBought::GetUnitUnlock(UnitType unitType, Amount price) {
    // The text is the enumerator's number, so reordering UnitType would change what is logged.
    return {.Type = AnalyticsUpgradeType::Unit, .Price = std::move(price), .Value = ToText(int(unitType))};
}

EventUpgradeBought EventUpgradeBought::GetProductionUpgrade(int productionLevel, float value, Amount price) {
    return {
        .Type = AnalyticsUpgradeType::Food, .Price = std::move(price), .Value = LevelAndValue(productionLevel, value)};
}

EventUpgradeBought EventUpgradeBought::GetBaseUpgrade(int baseLevel, float value, Amount price) {
    return {
        .Type = AnalyticsUpgradeType::BaseHealth, .Price = std::move(price), .Value = LevelAndValue(baseLevel, value)};
}

EventUpgradeBought EventUpgradeBought::GetEvolutionUpgrade(int evolution, int timeline, Amount price) {
    // The timeline comes first in the text, though second in the parameters: evolution 2 of
    // timeline 1 gives "1-2".
    return {.Type = AnalyticsUpgradeType::Evolution,
            .Price = std::move(price),
            .Value = Format("{0}-{1}", timeline, evolution)};
}

} // namespace Entities
