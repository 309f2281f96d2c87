#pragma once
// Counts down to the end of a season's offers on the module's timer, which it starts also for a season yet to come.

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
