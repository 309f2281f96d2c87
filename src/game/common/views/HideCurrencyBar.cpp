/*
 * Answers each change of its window's state by giving the currency overlay the list of currencies
 * that may stay, provided that the window is on top.
 */
#include "game/common/views/HideCurrencyBar.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/views/ViewExtensions.h"

namespace Entities {

REGISTER_TYPE(HideCurrencyBar);

void HideCurrencyBar::Describe(TypeBuilder<HideCurrencyBar>& type) {
    type.Base<AWindowAttachedBehaviour>();
    type.Field("Except", &HideCurrencyBar::Except_);
}

void HideCurrencyBar::OnWindowStateChanged(WindowState) {
    // A covered window also changes state, and without this test it would replace the list of the
    // window above it.
    if (AGame::Service<WindowManager>()->GetTopWindow() != GetWindowController()->GetWindowDetail()) return;
    if (const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>()) views->SetRequiredCurrencies(Except_);
}

} // namespace Entities
