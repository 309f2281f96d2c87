#pragma once
// The special offer that is running: what the player is shown of it, and the reward that a purchase brings.

#include "framework/rewards/model/IRewardInstance.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class ISpecialOfferRewardPack {
public:
    virtual ~ISpecialOfferRewardPack() = default;

    virtual const std::string& OfferID() const = 0;
    virtual const OrmunLocalizedString& OfferName() const = 0;
    virtual double HourDuration() const = 0;
    virtual int PercentDiscount() const = 0;
    // False if nothing was granted.
    virtual bool GrantContent() = 0;
    virtual const Ref<IRewardInstance>& RewardInstance() const = 0;
};

} // namespace Qorv
