#pragma once
// The player types a promotion code here. Opened by a link with a PromoCodeWindowContext, it redeems that code at once.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
class InputField;
} // namespace Engine

namespace Qorv {
class AMultiStateBehaviour;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

struct PromoCodeWindowContext {
    std::string PromoCode;
};

class RedeemPromoCodeWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<RedeemPromoCodeWindowController>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;
    void OnWindowOpening() override;
    void OnShow() override;
    void OnWindowOpened() override;
    void OnHide() override;

private:
    void OnInputChanged(const std::string& text);
    void OnRedeemClicked();
    Task<> Redeem(std::string code);

    Ref<Button> RedeemButton_;
    Ref<InputField> PromoCodeInputField_;
    Ref<AMultiStateBehaviour> WindowStateBehavior_; // By PromoCodeState.
    Ref<AToggleableBehaviour> ButtonStateBehavior_;
    Ref<AToggleableBehaviour> LoadingToggle_;

    std::optional<std::string> linkedCode_;
};

} // namespace Entities
