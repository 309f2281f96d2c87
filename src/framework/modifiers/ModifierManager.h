#pragma once
// The service through which cards, equipment and abilities reach the stats of the battle. Providers and receivers
// register and unregister themselves.

#include "framework/core/services/AService.h"
#include "framework/modifiers/ModifierResolver.h"

namespace Qorv {

class ModifierManager : public AServiceManager<ModifierManager>, public AModifierResolver {};

} // namespace Qorv
