#include "game/common/views/ViewExtensions.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/overlay/ACurrencyOverlay.h"
#include "framework/view/overlays/LoadingOverlayController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/navigation/NavigationController.h"
#include "game/common/navigation/NavigationScreenDefinition.h"
#include "game/common/views/TopPanelController.h"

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
    dependencies.Add<WindowManager, ICurrencyManager>();
}

Task<> ViewExtensions::LoadRoutine(Action<float>) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    for (const Ref<EventBehaviour>& view : TopUIElements_)
        windows->AddViewToTopUI(&view->GetTransform(), view);
    for (const Ref<EventBehaviour>& view : BottomUIElements_)
        windows->AddViewToBottomUI(&view->GetTransform(), view);

    navigationScreens_ = ScreenDefinitionsProvider::Instance()->GetDefinitions<NavigationScreenDefinition>();
    for (const Ref<NavigationScreenDefinition>& screen : navigationScreens_)
        screen->Initialize();
    return {};
}

void ViewExtensions::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<NavigationScreenDefinition>& screen : navigationScreens_)
        if (screen) screen->Terminate();
}

void ViewExtensions::SetRequiredCurrencies(const std::vector<CurrencyRef>& currencies) {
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
