#pragma once
// Switches a part of a view by whether its requirements are met. It watches
// them only while the view is shown.

#include "framework/data/logic/BaseUnlocker.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class UnlockableToggle : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<UnlockableToggle>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateToggle();

    Ref<BaseUnlocker> Unlocker_ = New<BaseUnlocker>();
    Ref<AToggleableBehaviour> UnlockedToggle_;
};

} // namespace Entities
