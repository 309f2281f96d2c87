/*
 * Pairs an offer with a reward rolled in advance. Whatever describes the offer is asked of its
 * definition at each call, with an empty value in its place when the definition is gone.
 */
#include "game/shop/offers/model/OfferInstance.h"

namespace Entities {

REGISTER_TYPE(OfferInstance);

void OfferInstance::Describe(TypeBuilder<OfferInstance>& type) {
    type.Base<AOfferInstance<IOffer>>();
    type.Implements<IOffer>();
}

Ref<OfferInstance> OfferInstance::CreateInstance(const Ref<IOffer>& offerDefinition, Simplify simplify,
                                                 const GeneratorContext& context) {
    // The one roll of the reward. The definition must not be null here.
    return New<OfferInstance>(offerDefinition, offerDefinition->GenerateReward(simplify, context));
}

Ref<IClaimMetaData> OfferInstance::ClaimMetaData() const {
    return OfferDefinition() ? OfferDefinition()->ClaimMetaData() : nullptr;
}

Ref<OfferVisualBundle> OfferInstance::VisualBundle() const {
    return OfferDefinition() ? OfferDefinition()->VisualBundle() : nullptr;
}

// Asks the offer and not its bundle, because an offer may override its name and description.
const OrmunLocalizedString& OfferInstance::NameLocalized() const {
    return OfferDefinition() ? OfferDefinition()->NameLocalized() : OrmunLocalizedString::EMPTY();
}

const OrmunLocalizedString& OfferInstance::DescriptionLocalized() const {
    return OfferDefinition() ? OfferDefinition()->DescriptionLocalized() : OrmunLocalizedString::EMPTY();
}

const OfferDynamicData& OfferInstance::DynamicData() const {
    // Both branches are references, so no temporary is returned.
    return OfferDefinition() ? OfferDefinition()->DynamicData() : OfferDynamicData::Default();
}

OfferAvailability OfferInstance::AvailabilityFunc() const {
    // Without a definition this is a default-constructed function, not one that answers false.
    return OfferDefinition() ? OfferDefinition()->AvailabilityFunc() : OfferAvailability();
}

} // namespace Entities
