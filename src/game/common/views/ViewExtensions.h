#pragma once
// The service that holds the views which outlive the screens: the top panel, the currency bar, the navigation bar and
// the loading overlay. At start-up it moves them into the window manager's layers, above or below the windows. It also
// knows the shop's panel, and opens the shop for everybody.

#include "framework/core/services/AService.h"
#include "framework/currency/CurrencyTypes.h"

namespace Qorv {
class ACurrencyOverlay;
class EventBehaviour;
class LoadingOverlayController;
} // namespace Qorv

namespace Entities {

class AShopOpenContext;
class NavigationController;
class NavigationScreenDefinition;
class ShopPanelController;
class TopPanelController;

class ViewExtensions : public ALoadableServiceManager<ViewExtensions> {
public:
    static void Describe(TypeBuilder<ViewExtensions>& type);

    const Ref<TopPanelController>& TopPanel() const { return TopPanel_; }
    const Ref<Entities::NavigationController>& NavigationController() const { return NavigationController_; }

    const Ref<ACurrencyOverlay>& CurrencyOverlay() const { return CurrencyOverlay_; }
    // The bar shows exactly these; the second only lets go of all others.
    void SetRequiredCurrencies(const std::vector<CurrencyRef>& currencies);
    void WillRequireCurrencies(const std::vector<CurrencyRef>& currencies);

    // They count: every show needs its hide.
    void ShowLoadingOverlay();
    void HideLoadingOverlay();

    // There is no panel until the shop's scene has been loaded.
    const Ref<Entities::ShopPanelController>& ShopPanelController() const { return shopPanel_; }
    void RegisterShopView(const Ref<Entities::ShopPanelController>& panel);
    // Does nothing during a battle, or while the shop is locked.
    void OpenShopWindow(Ref<AShopOpenContext> context);
    // The game has no such window, so this logs an error and fails.
    bool TryOpenShopWindowForCurrency(const CurrencyRef& currency, bool hideOtherSections);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    Task<> ChangeToShop(Ref<AShopOpenContext> context);

    Ref<NavigationScreenDefinition> ShopScreenDefinition_;
    std::vector<Ref<EventBehaviour>> TopUIElements_;
    std::vector<Ref<EventBehaviour>> BottomUIElements_;
    Ref<TopPanelController> TopPanel_;
    Ref<ACurrencyOverlay> CurrencyOverlay_;
    Ref<Entities::NavigationController> NavigationController_;
    Ref<LoadingOverlayController> LoadingOverlay_;

    std::vector<Ref<NavigationScreenDefinition>> navigationScreens_;
    Ref<Entities::ShopPanelController> shopPanel_;
};

} // namespace Entities
