#pragma once
// Tells what a code's special action has brought, with a picture from the web.

#include "framework/view/windows/WindowController.h"
#include "game/progression/codes/PromotionCodeDefinition.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class DynamicSpriteDisplay;
}

namespace Entities {

class SpecialPromoCodeWindowController : public WindowController<ASpecialPromoCodeAction> {
public:
    static void Describe(TypeBuilder<SpecialPromoCodeWindowController>& type);

protected:
    void OnCreate() override;
    void PrepareToOpenWindow(const Ref<ASpecialPromoCodeAction>& action) override;

private:
    void OnClaimClicked() { CloseWindow(); }

    Ref<DynamicSpriteDisplay> ActionImage_;
    Ref<Text> ActionText_;
    Ref<Button> ClaimButton_;
};

} // namespace Entities
