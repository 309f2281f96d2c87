#pragma once
// The data of a special offer. A subclass makes the pack that is sold; without one the offer can't be drawn.

#include "framework/offers/special/ISpecialOfferDefinition.h"
#include "framework/rewards/definitions/MultiRewardDefinitions.h"

namespace Qorv {

class SpecialOfferDefinition : public ARewardDefinition, public virtual ISpecialOfferDefinition {
public:
    static void Describe(TypeBuilder<SpecialOfferDefinition>& type);

    const std::string& OfferID() const override { return OfferID_; }
    const OrmunLocalizedString& OfferName() const override { return OfferName_; }
    double HourDuration() const override { return HourDuration_; }
    int PercentDiscount() const override { return PercentDiscount_; }
    bool IsAvailable() const override { return true; }
    Ref<ISpecialOfferRewardPack> CreateSpecialOfferPack() override { return nullptr; }

protected:
    Ref<IRewardInstance> GetRewardInstance() override {
        return RewardDefinition_ ? RewardDefinition_->CreateReward() : nullptr;
    }

private:
    std::string OfferID_;
    OrmunLocalizedString OfferName_;
    double HourDuration_ = 1;
    // Below 100.
    int PercentDiscount_ = 75;
    Ref<MultiRewardDefinition> RewardDefinition_;
};

} // namespace Qorv
