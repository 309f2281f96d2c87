/*
 * Each screen applies its own choice of top panel, currencies and navigation when it gains the
 * focus. Nothing is undone here on losing it, so the next such screen overwrites whatever the last
 * one set.
 */
#include "game/common/screens/ScreenController.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/common/navigation/NavigationController.h"
#include "game/common/views/TopPanelController.h"
#include "game/common/views/ViewExtensions.h"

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
    if (hasFocus) SetUpSharedViews();
}

void ScreenController::HandleBackKeyPress() {
    // With the option off the key does nothing here, and the base class is not asked.
    if (ChangeScreenOnBackKey_) AGame::Service<ScreenManager>()->ChangeScreen(TargetScreen_);
}

void ScreenController::SetUpSharedViews() const {
    const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>();
    if (!views) return;
    // Being full screen outweighs the author's choices: even with HideTopPanel_ false the panel
    // goes, and the currency list below becomes empty.
    views->TopPanel()->SetVisibility(!HideTopPanel_ && !IsFullScreen());
    views->SetRequiredCurrencies(IsFullScreen() ? std::vector<CurrencyRef>() : CurrenciesInOverlay_);
    views->NavigationController()->SetVisibility(!IsFullScreen());
}

} // namespace Entities
