#pragma once
// A view with one button, whose clicks count only while the view is shown.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class SingleButtonViewBehaviour : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<SingleButtonViewBehaviour>& type);

    Event<>& OnClickEvent() { return clickEvent_; }
    void DispatchClickEvent();

protected:
    void OnShow() override;
    void OnHide() override;
    // Before the listeners hear of it.
    virtual void OnButtonClicked() {}

    Ref<Button> Button_;

private:
    Event<> clickEvent_;
};

} // namespace Qorv
