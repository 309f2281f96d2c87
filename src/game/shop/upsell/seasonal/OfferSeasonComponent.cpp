/*
 * Binds the offers of a season module to displays by index. Each offer's state signal leads back
 * to Refresh, which goes through the whole row again, so one change updates all displays.
 */
#include "game/shop/upsell/seasonal/OfferSeasonComponent.h"

#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/view/OfferDisplay.h"

namespace Entities {

REGISTER_TYPE(OfferSeasonComponent);

void OfferSeasonComponent::Describe(TypeBuilder<OfferSeasonComponent>& type) {
    type.Base<ASeasonModuleComponent>();
    type.Field("OfferDisplays", &OfferSeasonComponent::OfferDisplays_);
}

void OfferSeasonComponent::InitializeModule() {
    for (const Ref<OfferDefinitionProvider>& offer : Module()->Offers())
        if (offer) offer->OnStateChangedSignal().AddListener(OfferListener());
}

void OfferSeasonComponent::TerminateModule() {
    // There may be no module left to unsubscribe from.
    if (!Module()) return;
    // OfferListener builds a new action on each call, so the removal relies on it being equal to
    // the one that was added.
    for (const Ref<OfferDefinitionProvider>& offer : Module()->Offers())
        if (offer) offer->OnStateChangedSignal().RemoveListener(OfferListener());
}

void OfferSeasonComponent::Refresh() {
    ASeasonModuleComponent::Refresh();
    for (std::size_t index = 0; index < OfferDisplays_.size(); ++index) {
        OfferDisplay& display = *OfferDisplays_[index];
        const Ref<OfferDefinitionProvider> provider = OfferAt(index);
        // A display goes dark if its index is past the offers or its entry is null.
        display.GetObject().SetActive(bool(provider));
        if (provider) display.SetInstance(provider->GetCurrentOffer());
    }
}

Ref<OfferDefinitionProvider> OfferSeasonComponent::OfferAt(std::size_t index) const {
    return Module() && index < Module()->Offers().size() ? Module()->Offers()[index] : nullptr;
}

} // namespace Entities
