#pragma once
// The offers that a season brings. Those that are sold once can be bought again when their season comes round.

#include "framework/liveops/seasons/modules/TimedSeasonModule.h"

namespace Entities {

class OfferDefinitionProvider;

class OffersSeasonModule : public TimedSeasonModule {
public:
    static void Describe(TypeBuilder<OffersSeasonModule>& type);

    // None while no running season has one, and before the seasons have loaded.
    static Ref<OffersSeasonModule> FindActive();

    const std::vector<Ref<OfferDefinitionProvider>>& Offers() const { return Offers_; }
    bool IsAnyOfferAvailable() const;

    void PopulateDependencies(TypeSet& dependencies) const override;
    void OnSeasonStateChanged(SeasonState state) override;

private:
    std::vector<Ref<OfferDefinitionProvider>> Offers_;
};

} // namespace Entities
