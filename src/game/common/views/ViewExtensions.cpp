/*
 * Gives other code one service through which to reach the shared interface: currency bar, loading
 * overlay and shop. Loading hands the configured views to the window manager and initializes the
 * navigation screens, which are terminated again on destruction. A request for the shop either
 * goes straight to the registered panel or first changes the screen and reaches the panel
 * afterwards.
 */
#include "game/common/views/ViewExtensions.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/overlay/ACurrencyOverlay.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/overlays/LoadingOverlayController.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/LevelManager.h"
#include "game/common/navigation/NavigationController.h"
#include "game/common/navigation/NavigationScreenDefinition.h"
#include "game/common/views/TopPanelController.h"
#include "game/shop/screen/ShopOpenContext.h"
#include "game/shop/screen/ShopPanelController.h"

namespace Entities {

REGISTER_TYPE(ViewExtensions);

void ViewExtensions::Describe(TypeBuilder<ViewExtensions>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("ShopScreenDefinition", &ViewExtensions::ShopScreenDefinition_).Required();
    type.Field("TopUIElements", &ViewExtensions::TopUIElements_);
    type.Field("BottomUIElements", &ViewExtensions::BottomUIElements_);
    type.Field("TopPanel", &ViewExtensions::TopPanel_).Required();
    type.Field("CurrencyOverlay", &ViewExtensions::CurrencyOverlay_);
    type.Field("NavigationController", &ViewExtensions::NavigationController_).Required();
    type.Field("LoadingOverlay", &ViewExtensions::LoadingOverlay_);
}

void ViewExtensions::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine uses the window manager at once, so that has to be loaded before this service.
    dependencies.Add<WindowManager, ICurrencyManager>();
}

Task<> ViewExtensions::LoadRoutine(Action<float>) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    for (const Ref<EventBehaviour>& view : TopUIElements_)
        windows->AddViewToTopUI(&view->GetTransform(), view);
    for (const Ref<EventBehaviour>& view : BottomUIElements_)
        windows->AddViewToBottomUI(&view->GetTransform(), view);

    // The list is kept so that OnDestroy terminates the very screens that were initialized here.
    navigationScreens_ = ScreenDefinitionsProvider::Instance()->GetDefinitions<NavigationScreenDefinition>();
    for (const Ref<NavigationScreenDefinition>& screen : navigationScreens_)
        screen->Initialize();
    // Nothing above waits, so the work is already done when the task is returned.
    return {};
}

void ViewExtensions::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    // A screen may be gone by the time the service is destroyed, hence the test.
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

void ViewExtensions::RegisterShopView(const Ref<Entities::ShopPanelController>& panel) {
    // A second panel is reported but still replaces the first, so the latest one receives the
    // contexts.
    if (shopPanel_) Debug::LogError("There already is ShopView registered", this);
    shopPanel_ = panel;
}

void ViewExtensions::OpenShopWindow(Ref<AShopOpenContext> context) {
    // The shop stays shut while a level is being played, and the request is dropped, not kept for
    // later.
    if (const auto level = AGame::Service<LevelManager>(); level && level->IsPlaying()) return;
    // A request for certain reward types is rebuilt with the same types but with the other
    // sections left visible, whatever the caller asked for.
    if (const auto byReward = context.As<ShopOpenRewardTypeContext>())
        context = New<ShopOpenRewardTypeContext>(byReward->RewardTypes(), /*hideOtherSections=*/false);

    // If the shop is already the current screen, only its context changes and the unlock
    // requirement is not asked again. From any other screen a locked shop ignores the request.
    if (AGame::Service<ScreenManager>()->CurrentScreenID() == ShopScreenDefinition_->ID()) {
        if (shopPanel_) shopPanel_->SetContext(context);
    } else if (ConditionExtensions::TryEvaluate(ShopScreenDefinition_->UnlockRequirement())) {
        ChangeToShop(std::move(context)).Forget();
    }
}

// The screen scrolls as it is prepared, but only after the change has the panel its final size.
Task<> ViewExtensions::ChangeToShop(Ref<AShopOpenContext> context) {
    // The change of screen takes time, and this object may be gone when it ends. The reference is
    // therefore tested after the wait, before shopPanel_ is read.
    const Ref<ViewExtensions> self = this;
    // The parameters take a copy of the reference, because the context is needed again after the
    // change.
    std::vector<Any> parameters{context};
    const bool hasChanged =
        co_await AGame::Service<ScreenManager>()->ChangeScreenAsync(ShopScreenDefinition_, std::move(parameters));
    // A change that did not happen leaves the panel alone.
    if (hasChanged && self && shopPanel_) shopPanel_->SetContext(context);
}

bool ViewExtensions::TryOpenShopWindowForCurrency(const CurrencyRef&, bool) {
    Debug::LogError(Log::I(this) + "Method TryOpenShopWindowForCurrency NOT implemented");
    return false;
}

} // namespace Entities
