#pragma once
// An offer of the game: the framework's ID and price, together with what it gives and how it looks. Whatever shows or
// sells offers gets them from a provider's GetCurrentOffer. See docs/game/shop.md.

#include "framework/offers/providers/ABaseOfferDefinition.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "game/shop/offers/model/IOfferVisuals.h"

namespace Qorv {
class IClaimMetaData;
}

namespace Entities {

// What the player has chosen for one purchase of an advert offer. Unless it is the video, a ticket is spent if there
// is one.
enum class AdSkipOverride { NoOverride, Video, Skip };

// What differs between the offers of one provider, apart from price and reward.
struct OfferDynamicData {
    static void Describe(TypeBuilder<OfferDynamicData>& type);
    static const OfferDynamicData& Default();

    // The timer that shows how long the offer lasts. Empty if it has none.
    std::string DurationTimerID;
    bool DoubleFirstPurchase = false;
};

class IOffer : public virtual IBaseOffer, public virtual IOfferVisuals {
public:
    // How the claim is shown. May be none.
    virtual Ref<IClaimMetaData> ClaimMetaData() const = 0;
    virtual const OfferDynamicData& DynamicData() const = 0;
    const std::string& DurationTimerID() const { return DynamicData().DurationTimerID; }
    virtual OfferAvailability AvailabilityFunc() const = 0;

    virtual Entities::AdSkipOverride AdSkipOverride() const = 0;
    virtual void AdSkipOverride(Entities::AdSkipOverride choice) = 0;

    virtual bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                   Ref<IRewardInstance>& reward) = 0;
    virtual Ref<IRewardInstance> GenerateReward(Simplify simplify, const GeneratorContext& context = nullptr) = 0;
};

// An offer that makes a new reward for each purchase.
class IOfferDefinition : public virtual IOffer {
public:
    // May be none.
    virtual Ref<ARewardGenerator> RewardGenerator() const = 0;
};

} // namespace Entities
