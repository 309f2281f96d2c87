#pragma once
// The slots of an army. Costs, stats, presets and wave entries are all kept by slot; only the player has a hero.

namespace Entities {

enum class UnitType { Unit1, Unit2, Unit3, Hero };

} // namespace Entities
