#pragma once
// Shows whether the way to the hero's equipment is open, and which age opens it. It looks each time that it is shown.
// The window is opened by an OpenWindowButton beside it.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class TimelineRequirementView;

class HeroEquipButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<HeroEquipButton>& type);

    void SetUnlocked(bool unlocked);

protected:
    void OnShow() override;

private:
    void ShowRequirement();

    Ref<AToggleableBehaviour> UnlockedToggle_;             // Optional.
    Ref<TimelineRequirementView> TimelineRequirementView_; // Optional. Only a ProgressRequirement fills it.
};

} // namespace Entities
