/*
 * Hands the interface parts that surround the screens to the window manager, and passes requests
 * from other code on to the overlays. Loading adds the top and bottom views and initializes the
 * navigation screens; destruction terminates those screens again. In between, callers such as
 * ScreenController reach the panel, the navigation and the currencies through this service.
 */
#include "shell/views/ViewExtensions.h"

#include "currency/global/ICurrencyManager.h"
#include "currency/overlay/ACurrencyOverlay.h"
#include "engine/reflection/Describe.h"
#include "shell/navigation/NavigationController.h"
#include "shell/navigation/NavigationScreenDefinition.h"
#include "shell/views/TopPanelController.h"
#include "view/overlays/LoadingOverlayController.h"
#include "view/windows/WindowManager.h"

namespace Entities {

REGISTER_TYPE(ViewExtensions);

void ViewExtensions::Describe(TypeBuilder<ViewExtensions>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("TopUIElements", &ViewExtensions::TopUIElements_);
    type.Field("BottomUIElements", &ViewExtensions::BottomUIElements_);
    type.Field("TopPanel", &ViewExtensions::TopPanel_);
    type.Field("CurrencyOverlay", &ViewExtensions::CurrencyOverlay_);
    type.Field("NavigationController", &ViewExtensions::NavigationController_);
    type.Field("LoadingOverlay", &ViewExtensions::LoadingOverlay_);
}

void ViewExtensions::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine uses the window manager without a null check, so that service must be there
    // before this one loads.
    dependencies.Add<WindowManager, ICurrencyManager>();
}

Task<> ViewExtensions::LoadRoutine(Action<float>) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    // The views are handed over in the order of the list, first the top ones and then the bottom
    // ones.
    for (const Ref<EventBehaviour>& view : TopUIElements_)
        windows->AddViewToTopUI(&view->GetTransform(), view);
    for (const Ref<EventBehaviour>& view : BottomUIElements_)
        windows->AddViewToBottomUI(&view->GetTransform(), view);

    // Kept in a member so that OnDestroy terminates the same definitions that were initialized
    // here.
    navigationScreens_ = ScreenDefinitionsProvider::Instance()->GetDefinitions<NavigationScreenDefinition>();
    for (const Ref<NavigationScreenDefinition>& screen : navigationScreens_)
        screen->Initialize();
    // There is no co_await or co_return, so this is a plain function whose work is done by the
    // time it returns the empty task.
    return {};
}

void ViewExtensions::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    // If loading never ran, the list is empty and nothing is terminated. A reference may also have
    // become null since then, hence the check.
    for (const Ref<NavigationScreenDefinition>& screen : navigationScreens_)
        if (screen) screen->Terminate();
}

void ViewExtensions::SetRequiredCurrencies(const std::vector<CurrencyRef>& currencies) {
    // The overlay is optional. An empty list is passed on like any other, which is what a
    // full-screen ScreenController sends.
    if (CurrencyOverlay_) CurrencyOverlay_->SetDisplayedCurrencies(currencies);
}

void ViewExtensions::WillRequireCurrencies(const std::vector<CurrencyRef>& currencies) {
    if (CurrencyOverlay_) CurrencyOverlay_->WillRequireCurrencies(currencies);
}

void ViewExtensions::ShowLoadingOverlay() {
    if (LoadingOverlay_) LoadingOverlay_->ShowLoadingOverlay();
}

void ViewExtensions::HideLoadingOverlay() {
    if (LoadingOverlay_) LoadingOverlay_->HideLoadingOverlay();
}

} // namespace Entities
