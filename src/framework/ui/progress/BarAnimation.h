#pragma once
// The one running animation of a bar. It is an immediate action of the global sequencer, so it goes on while the bar
// is hidden, and stands still with the game's time.

#include "engine/Engine.h"
#include "engine/tween/Ease.h"

namespace Qorv {

class AProgressBarController;
class ASequenceAction;

class BarAnimation {
public:
    // Each stops the one before. False if there is no global sequencer, and nothing moves.
    bool Start(const Ref<ASequenceAction>& action);
    // By a tween, from what the bar shows after the delay to the progress that it has now.
    bool Glide(AProgressBarController& bar, float duration, float delay, Ease ease);
    // Leaves the shown value where it is.
    void Stop();

    // None once it has ended.
    Ref<ASequenceAction> Running() const;

private:
    Ref<ASequenceAction> action_;
};

} // namespace Qorv
