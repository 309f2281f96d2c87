#pragma once
// A group of places for marks, which a template brings along and a display lists among its additive decorators.

#include "game/shop/view/decorators/OfferDecoratorPreset.h"

namespace Entities {

class OfferDecoratorsController : public Component {
public:
    static void Describe(TypeBuilder<OfferDecoratorsController>& type);

    void SetDecorators(const OfferDecorators& configs) const;

private:
    std::vector<OfferDecoratorPreset> DecoratorPresets_;
};

} // namespace Entities
