#pragma once
// The service through which cards, equipment and abilities reach the stats of the battle. Providers and receivers
// register and unregister themselves.

#include "core/services/AService.h"
#include "data/modifiers/ModifierResolver.h"

namespace Qorv {

class ModifierManager : public AServiceManager<ModifierManager>, public AModifierResolver {};

} // namespace Qorv
