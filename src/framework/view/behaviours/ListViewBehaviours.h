#pragma once
// Views that enable a list of components while their parent shows them. The two differ only in the key of the list.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AListViewBehaviour : public AViewBehaviour {
public:
    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) override;
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) override;

protected:
    std::vector<Ref<Component>> components_;

private:
    void EnableAll(bool enabled);
};

class ViewUniversalBehaviour : public AListViewBehaviour {
public:
    static void Describe(TypeBuilder<ViewUniversalBehaviour>& type);
};

class ViewComponentDisableBehaviour : public AListViewBehaviour {
public:
    static void Describe(TypeBuilder<ViewComponentDisableBehaviour>& type);
};

} // namespace Qorv
