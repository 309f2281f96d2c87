#pragma once
// The component on a window's root that plays its opening and closing. The window takes no input meanwhile. Animations
// run on unscaled time, or they would never end while the game is paused.

#include "engine/Engine.h"

namespace Qorv {

enum class WindowAnimationState { Closed, Opening, Opened, Closing };

inline bool IsUnderWay(WindowAnimationState state) {
    return state == WindowAnimationState::Opening || state == WindowAnimationState::Closing;
}

class AWindowAnimationController : public Component {
public:
    static void Describe(TypeBuilder<AWindowAnimationController>& type);

    virtual bool IsAnimating() const = 0;
    virtual void SetToOpenedState() = 0;
    virtual void SetToClosedState() = 0;
    // False if the animation refused to start.
    virtual Task<bool> AnimateOpen() = 0;
    virtual Task<bool> AnimateClose() = 0;
    virtual void FinishAnimation() = 0;

protected:
    // A pooled window can be closed and opened again before the task of its last animation wakes up. That one asks,
    // after each wait, whether it is still the latest.
    int BeginAnimation() { return ++latestAnimation_; }
    bool IsLatest(int animation) const { return animation == latestAnimation_ && !IsDestroyed(); }

private:
    int latestAnimation_ = 0;
};

} // namespace Qorv
