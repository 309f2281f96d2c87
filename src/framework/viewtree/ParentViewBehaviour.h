#pragma once
// A container in the view tree: the parent of the views on and below its object, and itself a child of the one above.

#include "framework/viewtree/ABaseParentViewBehaviour.h"

namespace Qorv {

class ParentViewBehaviour : public ABaseParentViewBehaviour, public virtual IChildParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ParentViewBehaviour>& type);

    ViewBehaviourLinkType LinkType() const override { return LinkType_; }
    void LinkType(ViewBehaviourLinkType linkType) override;

protected:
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
