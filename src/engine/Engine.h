#pragma once
// The engine's core, for the framework and the game: objects, callbacks, routines and tasks, scenes and assets.
// Widgets, renderers, tweens and the like are included one by one, and so is reflection/Describe.h, by source files.

#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/async/Time.h"
#include "engine/base/Exceptions.h"
#include "engine/base/Finally.h"
#include "engine/base/Format.h"
#include "engine/base/TypeName.h"
#include "engine/math/Color.h"
#include "engine/math/Math.h"
#include "engine/objects/Promise.h"
#include "engine/objects/Signal.h"
#include "engine/scene/Scene.h"

namespace Qorv {
using namespace Engine;
}

namespace Entities {
using namespace Qorv;
}
