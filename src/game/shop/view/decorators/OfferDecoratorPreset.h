#pragma once
// A display's place for one mark: a toggle that is on while the offer carries it, and an applier that draws its data.

#include "game/shop/offers/model/OfferVisualBundle.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class OfferDecoratorPreset {
public:
    static void Describe(TypeBuilder<OfferDecoratorPreset>& type);

    const Ref<AToggleableBehaviour>& Toggle() const { return Toggle_; }
    void ApplyDecorators(const OfferDecorators& configs) const;

private:
    Ref<AOfferDecoratorDefinition> Definition_;
    // Both are optional.
    Ref<AToggleableBehaviour> Toggle_;
    Ref<AOfferDecoratorWithContextApplier<>> Applier_;
};

} // namespace Entities
