#pragma once
// A special offer that can be drawn.

#include "framework/offers/special/ISpecialOfferRewardPack.h"

namespace Qorv {

class ISpecialOfferDefinition {
public:
    virtual ~ISpecialOfferDefinition() = default;

    // Also that of its store product.
    virtual const std::string& OfferID() const = 0;
    virtual const OrmunLocalizedString& OfferName() const = 0;
    // How long the player has to decide.
    virtual double HourDuration() const = 0;
    virtual int PercentDiscount() const = 0;
    virtual bool IsAvailable() const = 0;
    // None if there is nothing to sell.
    virtual Ref<ISpecialOfferRewardPack> CreateSpecialOfferPack() = 0;
};

} // namespace Qorv
