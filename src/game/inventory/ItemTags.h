#pragma once
// The tags that the game's items can have. Saves hold their numbers.

namespace Entities {

enum class ItemTags {
    New, // From its arrival until the player taps it.
};

} // namespace Entities
