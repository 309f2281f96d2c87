#pragma once
// Has the portraits of the current timeline's units rendered ahead, so that no button has to wait for one.

#include "framework/core/services/AService.h"

namespace Entities {

class UnitIconPreloadingManager : public ALoadableServiceManager<UnitIconPreloadingManager> {
protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    void PreloadCurrentTimeline();
};

} // namespace Entities
