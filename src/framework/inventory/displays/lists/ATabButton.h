/*
 * Turns the click of a Button into an event that carries the tab's enumeration value. A click does
 * not select the tab by itself: whoever listens to OnClicked answers by calling SetSelected.
 */
#pragma once
// One tab of an ATabController. It stands for one member of the enumeration TType.

#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class TType> class ATabButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ATabButton>& type) {
        type.template Base<AViewBehaviour>();
        type.Field("Button", &ATabButton::Button_).Required();
        type.Field("TabType", &ATabButton::TabType_);
        type.Field("SelectedToggle", &ATabButton::SelectedToggle_).Required();
        type.Field("NotificationIcon", &ATabButton::NotificationIcon_);
    }

    TType TabType() const { return TabType_; }
    Event<TType>& OnClicked() { return onClicked_; }

    void SetSelected(bool isSelected) { SelectedToggle_->State(isSelected); }
    void SetNotification(bool isShown) {
        // The icon is optional and therefore checked, while the button and the toggle are required
        // fields and used unchecked.
        if (NotificationIcon_) NotificationIcon_->SetActive(isShown);
    }

protected:
    void OnCreate() override {
        AViewBehaviour::OnCreate();
        Button_->OnClick().Add(Bind<&ATabButton::OnClick>(this));
    }

private:
    void OnClick() { onClicked_.Invoke(TabType_); }

    Ref<Button> Button_;
    // Value-initialised, so a tab whose file names no TabType stands for the enumerator with the
    // value 0.
    TType TabType_{};
    Ref<AToggleableBehaviour> SelectedToggle_;
    Ref<SceneObject> NotificationIcon_;
    Event<TType> onClicked_;
};

} // namespace Qorv
