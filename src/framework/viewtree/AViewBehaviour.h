#pragma once
// The base of nearly every view: a leaf of the view tree. Put what it does while it is seen into OnShow and OnHide.

#include "framework/viewtree/ABaseViewBehaviour.h"

namespace Qorv {

class AViewBehaviour : public ABaseViewBehaviour, public virtual IChildViewBehaviour {
public:
    static void Describe(TypeBuilder<AViewBehaviour>& type);

    ViewBehaviourLinkType LinkType() const override { return LinkType_; }
    void LinkType(ViewBehaviourLinkType linkType) override;

protected:
    AViewBehaviour() = default;

    // Links the view, so under a parent that is shown, OnShow runs inside this call.
    void OnCreate() override;
    void OnParentChange() override;

private:
    void ThisClassShouldNotBeInheritedDirectly() final {}

    ViewBehaviourLinkType LinkType_ = ViewBehaviourLinkType::Dynamic;
    bool RelinkOnParentChange_ = true;
    bool isViewBehaviourInitialized_ = false;
};

} // namespace Qorv
