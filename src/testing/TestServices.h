#pragma once
// Starts services of the real game in a TestGame, one after the other:
//
//   StartServices(game, {"timers", "progress"});

#include "testing/TestGame.h"

namespace Qorv {

// Instantiates the template "services/NAME", and loads it as start-up would.
Ref<SceneObject> StartService(TestGame& game, std::string_view name);
void StartServices(TestGame& game, std::initializer_list<std::string_view> names);

} // namespace Qorv
