#pragma once
// Gives a placement in a scene the key that the settings have for it. Without one, the placement keeps its own.

#include "framework/ads/inscene/AInScenePlacement.h"
#include "framework/ads/inscene/AdInMoPlacementReference.h"

namespace Qorv {

class AdInMoPlacementIDSwitcher : public Component {
public:
    static void Describe(TypeBuilder<AdInMoPlacementIDSwitcher>& type);

protected:
    void OnCreate() override;

private:
    Ref<AInScenePlacement> Target_;
    Ref<AdInMoPlacementReference> Placement_;
};

} // namespace Qorv
