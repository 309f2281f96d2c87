#pragma once
// How far a load item has come, and how the loader's report shows that.

#include "engine/Engine.h"

namespace Qorv {

enum class LoadItemState { Undefined, Pending, Loading, Completed };

namespace LoadItemStateExtensions {

// One letter, in a colour tag.
std::string GetColoredShortString(LoadItemState state);
Color GetColor(LoadItemState state);

} // namespace LoadItemStateExtensions
} // namespace Qorv
