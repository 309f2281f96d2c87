#pragma once
// The offers that a season brings. Those that are sold once can be bought again when their season comes round.

#include "framework/liveops/seasons/modules/TimedSeasonModule.h"

namespace Entities {

class OfferDefinitionProvider;

// A clock that is set back lets a season begin a second time, which must not bring back the offers that are used up.
class OffersSeasonModuleSaveData : public ASeasonModuleSaveData {
public:
    static void Describe(TypeBuilder<OffersSeasonModuleSaveData>& type);

    bool HasBegun() const { return hasBegun_; }
    void MarkAsBegun();

private:
    bool hasBegun_ = false;
};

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
    void ResetOffers();

    std::vector<Ref<OfferDefinitionProvider>> Offers_;
};

} // namespace Entities
