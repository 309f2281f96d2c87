#pragma once
// A season controller that finds its season by itself: the first that fits, looked up anew whenever any season changes
// its state. When none fits any more, its toggle goes off and its components keep the last one.

#include "framework/liveops/seasons/view/SeasonController.h"

namespace Qorv {

class AToggleableBehaviour;
class ISeasonFilter;
class SeasonalityManager;

class ResolverSeasonController : public ASeasonController {
public:
    static void Describe(TypeBuilder<ResolverSeasonController>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual bool SeasonFilter(const SeasonInstance& season) const;

private:
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState) { Resolve(); }
    void Resolve();

    Ref<AToggleableBehaviour> AvailabilityToggle_;
    std::vector<SeasonState> AvailableStates_{SeasonState::InProgress};
    Ref<ISeasonFilter> SeasonFilter_;

    Ref<SeasonalityManager> seasonalityManager_;
};

} // namespace Qorv
