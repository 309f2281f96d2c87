#pragma once
// Counts down to the end of a season's offers. It starts the module's timer anew, which the copy of that module in an
// upcoming season may have removed.

#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"

namespace Qorv {
class TimerView;
} // namespace Qorv

namespace Entities {

class TimedModuleTimerDisplayComponent : public ASeasonModuleComponent<OffersSeasonModule> {
public:
    static void Describe(TypeBuilder<TimedModuleTimerDisplayComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<TimerView> TimerView_;
};

} // namespace Entities
