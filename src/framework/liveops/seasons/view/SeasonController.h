#pragma once
// A season controller holds one season at a time, and hands it to the components of its list.

#include "framework/liveops/seasons/view/ASeasonComponent.h"

namespace Qorv {

class ASeasonController : public Component {
public:
    static void Describe(TypeBuilder<ASeasonController>& type);

    const Ref<SeasonInstance>& Season() const { return season_; }

protected:
    ASeasonController() = default;

    void AssignSeason(const Ref<SeasonInstance>& season);
    void OnDestroy() override;

private:
    void TerminateComponents();

    std::vector<Ref<ASeasonComponent>> Components_;
    Ref<SeasonInstance> season_;
};

// Its owner says which season.
class SeasonController : public ASeasonController {
public:
    void SetSeason(const Ref<SeasonInstance>& season) { AssignSeason(season); }
};

} // namespace Qorv
