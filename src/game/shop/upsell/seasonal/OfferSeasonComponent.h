#pragma once
// Shows a season's offers on a fixed row of displays, in their order, and follows their sales. The displays that are
// left over are switched off.

#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"

namespace Entities {

class OfferDisplay;

class OfferSeasonComponent : public ASeasonModuleComponent<OffersSeasonModule> {
public:
    static void Describe(TypeBuilder<OfferSeasonComponent>& type);

protected:
    void InitializeModule() override;
    void TerminateModule() override;
    void Refresh() override;

private:
    Action<> OfferListener() { return Bind<&OfferSeasonComponent::Refresh>(this).Weak(); }
    Ref<OfferDefinitionProvider> OfferAt(std::size_t index) const;

    std::vector<Ref<OfferDisplay>> OfferDisplays_;
};

} // namespace Entities
