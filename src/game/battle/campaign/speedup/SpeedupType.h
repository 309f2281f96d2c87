#pragma once
// The levels by which a battle can be sped up. Saves hold their numbers.

namespace Entities {

enum class SpeedupType { None, Times1Point5, Times2, Times2Point5, Times3, Times3Point5, Times4 };

} // namespace Entities
