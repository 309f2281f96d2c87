#pragma once
// Shows the daily deals, one on each of its cards, and the time until the next ones. What it shows counts as seen.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class SimpleTimerView;
}

namespace Entities {

class DailyShopManager;
class OfferDisplay;

class DailyShopDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DailyShopDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void ShowDeals();

    Ref<SimpleTimerView> TimerDisplay_;
    std::vector<Ref<OfferDisplay>> OfferDisplays_;

    Ref<DailyShopManager> dailyShopManager_;
};

} // namespace Entities
