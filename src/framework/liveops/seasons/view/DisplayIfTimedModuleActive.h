#pragma once
// Switches a toggle on if a season in progress has that timed module, and the module is active. It looks each time that
// it is shown, and not while it stays so.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;
class SeasonModuleID;

class DisplayIfTimedModuleActive : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DisplayIfTimedModuleActive>& type);

protected:
    void OnShow() override;

private:
    bool IsModuleActive() const;

    Ref<SeasonModuleID> ModuleID_;
    Ref<AToggleableBehaviour> IsActiveToggle_;
};

} // namespace Qorv
