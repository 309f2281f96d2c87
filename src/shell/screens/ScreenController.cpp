/*
 * Adapts the top panel, the currency overlay and the navigation to the screen in front. Gaining
 * focus and switching full screen both lead to SetUpTopViews, which combines the screen's fields
 * with isFullScreen_ and passes the result to ViewExtensions. The back key takes its own path, to
 * TargetScreen, and only if the screen's settings allow it.
 */
#include "shell/screens/ScreenController.h"

#include "currency/definitions/CurrencyDefinition.h"
#include "engine/reflection/Describe.h"
#include "shell/navigation/NavigationController.h"
#include "shell/views/TopPanelController.h"
#include "shell/views/ViewExtensions.h"
#include "view/screens/ScreenDefinition.h"
#include "view/screens/ScreenManager.h"

namespace Entities {

REGISTER_TYPE(ScreenController);

void ScreenController::Describe(TypeBuilder<ScreenController>& type) {
    type.Base<BaseScreenController>();
    type.Field("CurrenciesInOverlay", &ScreenController::CurrenciesInOverlay_);
    type.Field("ChangeScreenOnBackKey", &ScreenController::ChangeScreenOnBackKey_);
    type.Field("TargetScreen", &ScreenController::TargetScreen_);
    type.Field("HideTopPanel", &ScreenController::HideTopPanel_);
}

void ScreenController::OnScreenFocusChange(bool hasFocus) {
    BaseScreenController::OnScreenFocusChange(hasFocus);
    // Losing focus resets nothing here; the next ScreenController to gain focus writes its own
    // settings over these.
    if (hasFocus) SetUpTopViews();
}

void ScreenController::HandleBackKeyPress() {
    if (ChangeScreenOnBackKey_) AGame::Service<ScreenManager>()->ChangeScreen(TargetScreen_);
}

void ScreenController::IsFullScreen(bool isFullScreen) {
    // Has to be stored before SetUpTopViews, which reads it.
    isFullScreen_ = isFullScreen;
    SetUpTopViews();
    if (const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>())
        views->NavigationController()->SetVisibility(!isFullScreen);
}

void ScreenController::SetUpTopViews() const {
    const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>();
    if (!views) return;
    views->TopPanel()->SetVisibility(!HideTopPanel_ && !isFullScreen_);
    // Full screen asks for an empty list and leaves CurrenciesInOverlay_ as it is, so leaving full
    // screen brings the same currencies back.
    views->SetRequiredCurrencies(isFullScreen_ ? std::vector<CurrencyRef>() : CurrenciesInOverlay_);
}

} // namespace Entities
