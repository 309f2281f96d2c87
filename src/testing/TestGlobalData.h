#pragma once
// Loads GlobalData as start-up would, which the save serializer needs first.

#include "testing/TestWorld.h"

namespace Qorv {

// With the game's own assets.
void LoadGlobalData(TestWorld& world);
// With these assets only, which the test may have defined itself.
void LoadGlobalData(TestWorld& world, const std::vector<std::string>& assetIDs);

} // namespace Qorv
