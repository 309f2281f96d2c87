#pragma once
// The last step of start-up, which takes the player from the loading screen to the first screen.

#include "framework/core/services/ILoadable.h"

namespace Qorv {

class ILoadFinalizer : public virtual ILoadInterface {
public:
    // False if it declines, so that a list of finalizers tries its next.
    virtual Task<bool> TryFinalizeLoad() = 0;
};

} // namespace Qorv
