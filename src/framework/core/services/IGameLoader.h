#pragma once
// The service that exists while the game starts up. Listeners that are added to its signals end with it.

#include "framework/core/services/IService.h"

namespace Qorv {

class IGameLoader : public virtual IService {
public:
    // All items are loaded; the first screen isn't there yet.
    virtual Signal<>& LoadCompletedSignal() = 0;
    // The first screen is there.
    virtual Signal<>& LoadFinalizedSignal() = 0;
};

} // namespace Qorv
