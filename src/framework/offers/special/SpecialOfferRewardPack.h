#pragma once
// The running offer as it is saved. Its reward is made of currencies, which go into the player's wallet.

#include "framework/offers/special/ISpecialOfferRewardPack.h"

namespace Qorv {

class SpecialOfferRewardPack : public Object, public virtual ISpecialOfferRewardPack {
public:
    static void Describe(TypeBuilder<SpecialOfferRewardPack>& type);

    SpecialOfferRewardPack() = default;
    SpecialOfferRewardPack(std::string offerID, OrmunLocalizedString offerName, double hourDuration,
                           int percentDiscount)
        : offerID_(std::move(offerID)), offerName_(std::move(offerName)), hourDuration_(hourDuration),
          percentDiscount_(percentDiscount) {}

    const std::string& OfferID() const override { return offerID_; }
    const OrmunLocalizedString& OfferName() const override { return offerName_; }
    double HourDuration() const override { return hourDuration_; }
    int PercentDiscount() const override { return percentDiscount_; }
    const Ref<IRewardInstance>& RewardInstance() const override { return rewardInstance_; }
    void RewardInstance(Ref<IRewardInstance> reward) { rewardInstance_ = std::move(reward); }

    bool GrantContent() override;
    bool IsConditionsMet() const { return true; }
    // Without the purchase that is still being processed.
    int GetNumTimesBought() const;

private:
    bool Refuse(std::string_view reason) const;

    std::string offerID_;
    OrmunLocalizedString offerName_;
    double hourDuration_ = 1;
    int percentDiscount_ = 75;
    Ref<IRewardInstance> rewardInstance_;
};

} // namespace Qorv
