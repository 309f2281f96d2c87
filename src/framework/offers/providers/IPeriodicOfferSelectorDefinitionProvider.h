#pragma once
// What a view may ask of a periodic selector without knowing the classes of its offers and variants.

namespace Qorv {

class IPeriodicOfferSelectorDefinitionProvider {
public:
    virtual ~IPeriodicOfferSelectorDefinitionProvider() = default;

    // Whether the last variant stays on sale when all are used up.
    virtual bool HasInfiniteOffers() const = 0;
};

} // namespace Qorv
