/*
 * Matches an offer's marks against the one definition this place stands for. The toggle goes off
 * first, so a place reused for another offer doesn't keep the mark of the last one.
 */
#include "game/shop/view/decorators/OfferDecoratorPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

void OfferDecoratorPreset::Describe(TypeBuilder<OfferDecoratorPreset>& type) {
    type.Field("Definition", &OfferDecoratorPreset::Definition_);
    type.Field("Toggle", &OfferDecoratorPreset::Toggle_);
    type.Field("Applier", &OfferDecoratorPreset::Applier_);
}

void OfferDecoratorPreset::ApplyDecorators(const OfferDecorators& configs) const {
    if (Toggle_) Toggle_->State(false);
    for (const Ref<OfferDecoratorConfig>& config : configs) {
        if (!config || config->Decorator != Definition_) continue;
        // A mark without a context never reaches the applier, which would log an error for it. A
        // refused context doesn't stop the toggle from going on.
        if (Applier_ && Definition_.Is<OfferDecoratorWithContext<>>()) Applier_->ApplyContext(config->Context);
        if (Toggle_) Toggle_->State(true);
    }
}

} // namespace Entities
