#pragma once
// The stars of a window that also shows what the first rating earns, and pays it. With another rating service it is a
// plain window of stars.

#include "framework/rating/view/WindowRateAppStarsController.h"

namespace Qorv {
class RewardInstanceDisplayController;
}

namespace Entities {

class WindowRateAppWithReward : public WindowRateAppStarsController {
public:
    static void Describe(TypeBuilder<WindowRateAppWithReward>& type);

protected:
    void OnShow() override;
    void OnRateCompleted(std::optional<int> rating) override;

private:
    void ShowReward();

    Ref<RewardInstanceDisplayController> RewardDisplay_;
    Ref<AToggleableBehaviour> IsRewardAvailableToggle_;
};

} // namespace Entities
