#pragma once
// The service that holds the views which outlive the screens: the top panel, the currency bar, the navigation bar and
// the loading overlay. At start-up it moves them into the window manager's layers, above or below the windows.

#include "framework/core/services/AService.h"
#include "framework/currency/CurrencyTypes.h"

namespace Qorv {
class ACurrencyOverlay;
class EventBehaviour;
class LoadingOverlayController;
} // namespace Qorv

namespace Entities {

class NavigationController;
class NavigationScreenDefinition;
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

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    std::vector<Ref<EventBehaviour>> TopUIElements_;
    std::vector<Ref<EventBehaviour>> BottomUIElements_;
    Ref<TopPanelController> TopPanel_;
    Ref<ACurrencyOverlay> CurrencyOverlay_;
    Ref<Entities::NavigationController> NavigationController_;
    Ref<LoadingOverlayController> LoadingOverlay_;

    std::vector<Ref<NavigationScreenDefinition>> navigationScreens_;
};

} // namespace Entities
