#pragma once
// Where coins are spent between battles. Its first tab sells food production, base health and units, and offers coins
// for a video; the second is the EvolutionController's. It keeps nothing itself, and shows the campaign anew whenever
// the wallet changes.

#include "game/common/screens/ScreenController.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class ABaseCurrencyFormatter;
class AToggleableBehaviour;
class CurrencyDisplay;
class GlobalNotificationHolder;
class VideoButton;
} // namespace Qorv

namespace Entities {

class AgeView;
class EvolutionBanner;
class EvolutionController;
class UnitUnlockController;
class UpgradeRow;

class UpgradesScreenController : public ScreenController {
public:
    static void Describe(TypeBuilder<UpgradesScreenController>& type);

    void HandleBackKeyPress() override;
    void OnScreenOccludedChange(bool occluded) override;

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    enum class Tab { Upgrades, Evolution };

    void SelectUpgradesTab() { Select(Tab::Upgrades); }
    void SelectEvolutionTab() { Select(Tab::Evolution); }
    void Select(Tab tab);
    void MarkAsSeen(Tab tab);

    void OnCurrencyChanged(ACurrencyPocket<>&, const ICurrencyChange&) { UpdateAvailability(); }
    void OnEvolved();
    void UpdateAvailability();
    void ShowProduction();
    void ShowBase();

    void BuyProduction();
    void BuyBase();

    int ExtraCoins() const;
    void ShowExtraCoins();
    void ClaimExtraCoins();

    std::vector<Ref<GlobalNotificationHolder>> UpgradeNotificationHolders_;
    Ref<GlobalNotificationHolder> EvolutionNotificationHolder_;

    Ref<SceneObject> UpgradesView_;
    Ref<AgeView> AgeTimelineView_;
    Ref<EvolutionBanner> EvolutionBanner_;
    Ref<EvolutionController> EvolutionController_;
    Ref<Button> SwitchToUpgradesButton_, SwitchToEvolutionButton_;
    Ref<AToggleableBehaviour> UpgradesToggle_, EvolutionToggle_;
    Ref<UnitUnlockController> Unit1UnlockController_, Unit2UnlockController_, Unit3UnlockController_;

    Ref<UpgradeRow> ProductionRow_, BaseRow_;
    Ref<Button> ProductionUpgradeButton_, BaseUpgradeButton_;
    Ref<Text> ProductionUpgradeText_, BaseUpgradeText_;
    Ref<CurrencyDisplay> ProductionUpgradePrice_, BaseUpgradePrice_;
    std::string SpeedProductionValueColor_ = "yellow";

    Ref<VideoButton> ExtraCoinsVideoButton_;
    Ref<Text> ExtraCoinsText_;
    Ref<ABaseCurrencyFormatter> ExtraCoinsTextFormatter_;
    // The video pays the price of an upgrade, times the coefficient for each level above the limit.
    float ExtraCoinsProductionGrowthCoefficient_ = 0, ExtraCoinsHealthGrowthCoefficient_ = 0;
    int ExtraCoinsProductionSurplusUpgradeCountLimit_ = 0, ExtraCoinsHealthSurplusUpgradeCountLimit_ = 0;

    bool hasJustEvolved_ = false;
};

} // namespace Entities
