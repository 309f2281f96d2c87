#pragma once
// Keeps an ArmyView on the player's present age, for a window that knows nothing of ages.

#include "framework/viewtree/AViewBehaviour.h"

namespace Entities {

class ArmyView;

class CurrentArmyView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<CurrentArmyView>& type);

protected:
    void OnShow() override;

private:
    Ref<ArmyView> Army_;
};

} // namespace Entities
