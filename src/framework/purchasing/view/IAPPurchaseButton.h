#pragma once
// Buys the product that it shows. It can be pressed while the store is ready and busy with nothing else.

#include "framework/purchasing/view/IAPPurchaseDisplay.h"

namespace Engine {
class Button;
}

namespace Qorv {

class IAPPurchaseButton : public IAPPurchaseDisplay {
public:
    static void Describe(TypeBuilder<IAPPurchaseButton>& type);

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnStateChange() override;
    // The service doesn't tell when a restore begins or ends.
    void OnFrame() override {
        if (IsVisible()) RefreshButton();
    }

    virtual void OnClick();

private:
    void RefreshButton();

    // That of its own object, unless another is set.
    Ref<Button> Button_;
    // Off, a ready store leaves the button as it is.
    bool UninteractiveWhenPurchasing_ = true;
};

} // namespace Qorv
