#pragma once
// An entry in the list of a season controller. It shows one aspect of the controller's season, and is refreshed when it
// gets a season and whenever that changes its state.

#include "framework/liveops/seasons/SeasonInstance.h"

namespace Qorv {

class ASeasonComponent : public Object {
public:
    static void Describe(TypeBuilder<ASeasonComponent>& type);

    const Ref<SeasonInstance>& Season() const { return season_; }
    void Initialize(Ref<SeasonInstance> season);
    void Terminate();

protected:
    ASeasonComponent() = default;

    virtual void InitializeSeason() {}
    // Also runs before the first season, when there is none yet.
    virtual void TerminateSeason() {}
    virtual void Refresh() {}

private:
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState) { Refresh(); }

    Ref<SeasonInstance> season_;
};

} // namespace Qorv
