#pragma once
// Makes the button on its object change the state of a panel.

#include "framework/ui/multiview/MultiViewMasterController.h"

namespace Qorv {

class ChangeMultiViewStateButton : public Component {
public:
    static void Describe(TypeBuilder<ChangeMultiViewStateButton>& type);

protected:
    void OnCreate() override;

private:
    void OnClicked() {
        if (MasterController_) MasterController_->SetState(TargetState_, ChangeImmediately_);
    }

    Ref<MultiViewMasterController> MasterController_;
    Ref<MultiViewStateID> TargetState_;
    bool ChangeImmediately_ = false;
};

} // namespace Qorv
