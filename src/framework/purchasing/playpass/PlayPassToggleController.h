#pragma once
// Switches a part of a view by whether the player has the Google Play Pass.

#include "framework/purchasing/playpass/PlayPassSaveData.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;

class PlayPassToggleController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<PlayPassToggleController>& type);

protected:
    void OnShow() override;
    void OnHide() override;

    // What the toggle becomes with an active pass. Without one it is always off.
    virtual bool ShouldToggle() const { return true; }

private:
    void OnStateChanged(PlayPassState oldState, PlayPassState newState) { Refresh(); }
    void Refresh();

    Ref<AToggleableBehaviour> PlayPassToggle_;
};

} // namespace Qorv
