#pragma once
// Dresses a view in its season's look. A season without one changes nothing.

#include "framework/liveops/seasons/modules/VisualPresetSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Qorv {

class VisualPresetSeasonComponent : public ASeasonModuleComponent<VisualPresetSeasonModule> {
public:
    static void Describe(TypeBuilder<VisualPresetSeasonComponent>& type);

protected:
    void Refresh() override;

private:
    VisualSwitcherBundle SwitcherBundle_;
};

} // namespace Qorv
