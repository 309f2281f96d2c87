#pragma once
// Switches a toggle on while a season in progress has that timed module, and the module is active. It first looks when
// it is shown.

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
    void Refresh();

    Ref<SeasonModuleID> ModuleID_;
    Ref<AToggleableBehaviour> IsActiveToggle_;
};

} // namespace Qorv
