#pragma once
// Pays what the player has earned at the offer wall, and then shows it in a window of its own. It asks the wall for
// credits, and hears of them, only while the authored view is visible.

#include "framework/ads/offerwall/AOfferWallManager.h"

namespace Qorv {
class ViewIdentifier;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class OfferWallManager : public AOfferWallManager {
public:
    static void Describe(TypeBuilder<OfferWallManager>& type);

    void SetActive(bool isActive);
    // A reward that can't be paid stays unconfirmed, so that the next report brings it again.
    void ClaimReward(const Ref<IRewardInstance>& reward, const std::string& customWalletID);

protected:
    void OnCreate() override;
    void OnRewardReceived(const Ref<IRewardInstance>& reward, const std::string& customWalletID) override;

private:
    Ref<WindowDefinition> ClaimWindow_;
    Ref<ViewIdentifier> ViewIdentifier_;
};

} // namespace Entities
