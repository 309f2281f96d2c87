#pragma once
// Stands for a saved provider ID that has left the game. It holds nothing, and is saved under the same ID again.

#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

namespace Qorv {

class InvalidatedOfferDefinitionProvider : public ABaseOfferDefinitionProvider<> {
public:
    Ref<IBaseOffer> GetCurrentBaseOffer() override { return nullptr; }
    bool ContainsOffer(std::string_view) const override { return false; }
    bool ContainsProduct(std::string_view) const override { return false; }

protected:
    Ref<IBaseOffer> FindOffer(OfferPredicate) const override { return nullptr; }
};

} // namespace Qorv
