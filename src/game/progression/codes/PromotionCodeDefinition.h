#pragma once
// A promotion code as the back-end describes it, and what it does for the player.

#include "engine/Engine.h"
#include "framework/data/values/UDateTime.h"

namespace Qorv {
class IRewardInstance;
}

namespace Entities {

class APromoCodeAction : public Object {};

class RewardPromoCodeAction : public APromoCodeAction {
public:
    static void Describe(TypeBuilder<RewardPromoCodeAction>& type);

    const Ref<IRewardInstance>& RewardInstance() const { return rewardInstance_; }

private:
    Ref<IRewardInstance> rewardInstance_;
};

// Does something of its own, and has a window that tells of it.
class ASpecialPromoCodeAction : public APromoCodeAction {
public:
    static void Describe(TypeBuilder<ASpecialPromoCodeAction>& type);

    // Both may be empty.
    const std::string& ImgUrl() const { return ImgUrl_; }
    const std::string& RewardText() const { return RewardText_; }

    virtual bool TryClaimReward() = 0;

private:
    std::string ImgUrl_;
    std::string RewardText_;
};

class PromotionCodeDefinition : public Object {
public:
    static void Describe(TypeBuilder<PromotionCodeDefinition>& type);

    // All codes are in upper case and without white space.
    static std::string Normalize(std::string_view enteredCode);

    const std::vector<Ref<APromoCodeAction>>& Actions() const { return Actions_; }

private:
    // The back-end alone judges by these four.
    UDateTime StartDate_;
    UDateTime ExpirationDate_;
    int ClaimLimit_ = 0;
    std::string Code_;

    std::vector<Ref<APromoCodeAction>> Actions_;
};

// For writing codes that are then handed to the back-end. The game never reads it, and must not ship any.
class PromoCodeConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<PromoCodeConfig>& type);

private:
    std::vector<Ref<PromotionCodeDefinition>> PromoCodes_;
};

} // namespace Entities
