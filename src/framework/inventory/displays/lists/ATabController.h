#pragma once
// A bar of tabs that choose what a list shows, by the members of an enumeration. None is selected at first.

#include "framework/inventory/displays/lists/ATabButton.h"

namespace Qorv {

template <class TType> class ATabController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ATabController>& type) {
        type.template Base<AViewBehaviour>();
        type.Field("Tabs", &ATabController::Tabs_);
    }

    // Raised at every tap, also on the selected tab, before the tabs change their looks.
    Event<TType>& OnTabSelected() { return onTabSelected_; }

    // Only changes the looks.
    void SetTab(TType tabType) {
        for (const Ref<ATabButton<TType>>& tab : Tabs_)
            tab->SetSelected(tab->TabType() == tabType);
    }

protected:
    void OnCreate() override {
        AViewBehaviour::OnCreate();
        for (const Ref<ATabButton<TType>>& tab : Tabs_)
            tab->OnClicked().Add(Bind<&ATabController::OnTabClicked>(this));
    }

private:
    void OnTabClicked(TType tabType) {
        onTabSelected_.Invoke(tabType);
        SetTab(tabType);
    }

    std::vector<Ref<ATabButton<TType>>> Tabs_;
    Event<TType> onTabSelected_;
};

} // namespace Qorv
