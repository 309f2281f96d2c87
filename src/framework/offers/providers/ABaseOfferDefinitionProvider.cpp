/*
 * Keeps a provider's availability in step with its optional requirement. Initialize starts
 * watching and takes the first result, each later change is evaluated and announced, and Disable
 * stops watching.
 */
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"

namespace Qorv {

REGISTER_TYPE(ABaseOfferDefinitionProvider<>);

void ABaseOfferDefinitionProvider<>::Describe(TypeBuilder<ABaseOfferDefinitionProvider>& type) {
    type.Base<SavedDefinition>();
    type.Field("Requirement", &ABaseOfferDefinitionProvider::Requirement_);
}

void ABaseOfferDefinitionProvider<>::Initialize(const Ref<OfferManager>&) {
    if (!Requirement_) return;
    Watch(Requirement_, Bind<&ABaseOfferDefinitionProvider::OnRequirementStateChanged>(this));
    // Sets the starting value without a signal; only later changes are dispatched.
    isRequirementFulfilled_ = Requirement_->Evaluate();
}

void ABaseOfferDefinitionProvider<>::Disable() {
    Unwatch(Requirement_, Bind<&ABaseOfferDefinitionProvider::OnRequirementStateChanged>(this));
}

void ABaseOfferDefinitionProvider<>::OnRequirementStateChanged() {
    // Stored before the dispatch, because listeners respond by asking IsAvailable, which reads
    // this flag.
    isRequirementFulfilled_ = Requirement_->Evaluate();
    DispatchStateChanged();
}

void ABaseOfferDefinitionProvider<>::DispatchStateChanged() {
    stateChanged_.Dispatch();
    OnStateChanged();
}

void ABaseOfferDefinitionProvider<>::PlayModeEnded() {
    SavedDefinition::PlayModeEnded();
    // Clears the run-time result, so that a provider with a requirement is unavailable again until
    // its next Initialize.
    isRequirementFulfilled_ = false;
}

bool ABaseOfferDefinitionProvider<>::IsSoldAs(const IBaseOffer& offer, std::string_view productID) {
    const Ref<PricingData> pricing = offer.PricingData();
    // An offer without pricing matches no product.
    return pricing && pricing->IsProduct(productID);
}

} // namespace Qorv
