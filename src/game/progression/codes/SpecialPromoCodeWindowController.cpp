/*
 * Shows the picture and the words of a special action, and closes when the claim button is
 * pressed. The button pays nothing; it only dismisses the window.
 */
#include "game/progression/codes/SpecialPromoCodeWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/web/fetch/WebAssetManager.h"

namespace Entities {

REGISTER_TYPE(SpecialPromoCodeWindowController);

void SpecialPromoCodeWindowController::Describe(TypeBuilder<SpecialPromoCodeWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("ActionImage", &SpecialPromoCodeWindowController::ActionImage_).Required();
    type.Field("ActionText", &SpecialPromoCodeWindowController::ActionText_);
    type.Field("ClaimButton", &SpecialPromoCodeWindowController::ClaimButton_).Required();
}

void SpecialPromoCodeWindowController::OnCreate() {
    WindowController::OnCreate();
    // Added once when the window is created, not on each showing, so one press closes it once.
    ClaimButton_->OnClick().Add(Bind<&SpecialPromoCodeWindowController::OnClaimClicked>(this));
}

void SpecialPromoCodeWindowController::PrepareToOpenWindow(const Ref<ASpecialPromoCodeAction>& action) {
    // The action must not be null, but either of its texts may be empty. The picture or the words
    // then stay as the window has them.
    if (!action->ImgUrl().empty())
        ActionImage_->SetDynamicSprite(
            AGame::Service<WebAssetManager>()->GetWebSprite(action->ImgUrl(), /*loadInstantly=*/false));
    if (!action->RewardText().empty()) ActionText_->Content(action->RewardText());
}

} // namespace Entities
