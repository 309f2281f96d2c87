#pragma once
// A container whose whole object is inactive while its parent hides it.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class ViewStagelDeactivateBehaviour : public ParentViewBehaviour {
public:
    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) override;
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) override;
};

} // namespace Qorv
