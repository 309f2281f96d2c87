/*
 * Looks through an offer's decorators for the first mark of this type and writes the offer's ID
 * into its context.
 */
#include "game/shop/offers/decorators/FirstTimePurchaseDecorator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(FirstTimePurchaseDecoratorContext);
REGISTER_SUBTYPE(FirstTimePurchaseDecorator, AOfferDecoratorDefinition);

void FirstTimePurchaseDecorator::AssignOffer(const OfferDecorators& decorators, const std::string& offerID) {
    const auto mark = std::ranges::find_if(decorators, [](const Ref<OfferDecoratorConfig>& config) {
        return config && config->Decorator.Is<FirstTimePurchaseDecorator>();
    });
    if (mark == decorators.end()) return;
    // The list is const but the context behind it is not, so the ID is written in place. Without a
    // context of this type nothing happens.
    if (const auto context = (*mark)->Context.As<FirstTimePurchaseDecoratorContext>()) context->OfferID = offerID;
}

} // namespace Entities
