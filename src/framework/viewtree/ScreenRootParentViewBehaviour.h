#pragma once
// Joins another root object of a screen's scene to the tree of the screen controller, which is not above it.

#include "framework/viewtree/ABaseParentViewBehaviour.h"

namespace Qorv {

class ScreenRootParentViewBehaviour : public ABaseParentViewBehaviour, public virtual IChildScreenRootViewBehaviour {
public:
    static void Describe(TypeBuilder<ScreenRootParentViewBehaviour>& type);

    ViewBehaviourLinkType LinkType() const override { return LinkType_; }
    void LinkType(ViewBehaviourLinkType linkType) override;
    void FindAndLinkToScreenController() override;

protected:
    void OnCreate() override;

private:
    void ThisClassShouldNotBeInheritedDirectly() final {}

    ViewBehaviourLinkType LinkType_ = ViewBehaviourLinkType::Dynamic;
};

} // namespace Qorv
