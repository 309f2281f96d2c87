#pragma once
// A custom wait that holds out for so many polls, for where a wait object is wanted. To wait in place, Wait::Frames is
// shorter.

#include "engine/Engine.h"

namespace Qorv {

class WaitForFrames : public Object, public virtual ICustomWait {
public:
    explicit WaitForFrames(int frameCount) : remainingFrames_(frameCount) {
        if (frameCount < 1) throw ArgumentOutOfRangeException("Cannot wait for less that 1 frame");
    }

    bool KeepWaiting() override { return remainingFrames_ > 0 && remainingFrames_-- > 0; }

private:
    int remainingFrames_;
};

} // namespace Qorv
