#pragma once
// Allows the in-scene network's audio adverts, and switches a visual on while one plays. Of several such
// components, the newest does.

#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

class AdInMoAudioAdVisual : public Component {
public:
    static void Describe(TypeBuilder<AdInMoAudioAdVisual>& type);

protected:
    void OnCreate() override;

private:
    template <bool isPlaying> void ShowPlaying() {
        if (ToggleWhilePlaying_) ToggleWhilePlaying_->State(isPlaying);
    }

    Ref<AToggleableBehaviour> ToggleWhilePlaying_;
};

} // namespace Qorv
