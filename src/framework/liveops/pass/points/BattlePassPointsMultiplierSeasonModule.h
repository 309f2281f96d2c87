#pragma once
// Multiplies the points of some passes of its season while its window of time lasts. Several multiply each other.

#include "framework/liveops/seasons/modules/TimedSeasonModule.h"

namespace Qorv {

class BattlePassPointsMultiplierSeasonModule : public TimedSeasonModule {
public:
    static void Describe(TypeBuilder<BattlePassPointsMultiplierSeasonModule>& type);

    int PointsMultiplier() const { return PointsMultiplier_; }

protected:
    void OnStateChanged(bool isActive) override;

private:
    int PointsMultiplier_ = 5;
    std::vector<Ref<SeasonModuleID>> BattlePassModuleIDs_;
};

} // namespace Qorv
