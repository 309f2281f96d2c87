/*
 * Runs a screen with one tab for upgrades and units and another for evolution. The campaign and
 * the wallet hold the real state, and UpdateAvailability redraws the figures from them at
 * creation, at each show and after an evolution. A purchase reads its price, raises the level,
 * spends the coins, announces itself and cheers, in that order. hasJustEvolved_ carries an
 * evolution over to the moment another screen covers this one, when the tab changes.
 */
#include "game/shell/upgrades/UpgradesScreenController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/currency/view/CurrencyFormatters.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/common/currency/CurrencyGlobalData.h"
#include "game/shell/evolution/EvolutionBanner.h"
#include "game/shell/evolution/EvolutionController.h"
#include "game/shell/upgrades/AgeView.h"
#include "game/shell/upgrades/Purchases.h"
#include "game/shell/upgrades/UnitUnlockController.h"
#include "game/shell/upgrades/UpgradeRow.h"

namespace Entities {
namespace {

using Self = UpgradesScreenController;

// Where RequireCurrencyManager throws, a missing wallet here only means that the price can't be
// paid, so a press on a buy button does nothing.
bool CanPay(const Ref<ICurrencyAmount>& price) {
    const auto wallet = AGame::Service<ICurrencyManager>();
    return wallet && wallet->HasEnoughCurrency(price);
}

} // namespace

REGISTER_TYPE(UpgradesScreenController);

void UpgradesScreenController::Describe(TypeBuilder<UpgradesScreenController>& type) {
    type.Base<ScreenController>();
    type.Field("UpgradeNotificationHolders", &Self::UpgradeNotificationHolders_);
    type.Field("EvolutionNotificationHolder", &Self::EvolutionNotificationHolder_);
    type.Field("UpgradesView", &Self::UpgradesView_);
    type.Field("AgeTimelineView", &Self::AgeTimelineView_);
    type.Field("EvolutionBanner", &Self::EvolutionBanner_);
    type.Field("EvolutionController", &Self::EvolutionController_);
    type.Field("SwitchToUpgradesButton", &Self::SwitchToUpgradesButton_);
    type.Field("SwitchToEvolutionButton", &Self::SwitchToEvolutionButton_);
    type.Field("UpgradesToggle", &Self::UpgradesToggle_);
    type.Field("EvolutionToggle", &Self::EvolutionToggle_);
    type.Field("Unit1UnlockController", &Self::Unit1UnlockController_);
    type.Field("Unit2UnlockController", &Self::Unit2UnlockController_);
    type.Field("Unit3UnlockController", &Self::Unit3UnlockController_);
    type.Field("ProductionRow", &Self::ProductionRow_);
    type.Field("BaseRow", &Self::BaseRow_);
    type.Field("ProductionUpgradeButton", &Self::ProductionUpgradeButton_);
    type.Field("BaseUpgradeButton", &Self::BaseUpgradeButton_);
    type.Field("ProductionUpgradeText", &Self::ProductionUpgradeText_);
    type.Field("BaseUpgradeText", &Self::BaseUpgradeText_);
    type.Field("ProductionUpgradePrice", &Self::ProductionUpgradePrice_);
    type.Field("BaseUpgradePrice", &Self::BaseUpgradePrice_);
    type.Field("SpeedProductionValueColor", &Self::SpeedProductionValueColor_);
    type.Field("ExtraCoinsVideoButton", &Self::ExtraCoinsVideoButton_);
    type.Field("ExtraCoinsText", &Self::ExtraCoinsText_);
    type.Field("ExtraCoinsTextFormatter", &Self::ExtraCoinsTextFormatter_);
    type.Field("ExtraCoinsProductionGrowthCoefficient", &Self::ExtraCoinsProductionGrowthCoefficient_);
    type.Field("ExtraCoinsHealthGrowthCoefficient", &Self::ExtraCoinsHealthGrowthCoefficient_);
    type.Field("ExtraCoinsProductionSurplusUpgradeCountLimit", &Self::ExtraCoinsProductionSurplusUpgradeCountLimit_);
    type.Field("ExtraCoinsHealthSurplusUpgradeCountLimit", &Self::ExtraCoinsHealthSurplusUpgradeCountLimit_);
}

void UpgradesScreenController::OnCreate() {
    ScreenController::OnCreate();
    SelectUpgradesTab();
    EvolutionController_->OnEvolved().Add(Bind<&Self::OnEvolved>(this));
    SwitchToUpgradesButton_->OnClick().Add(Bind<&Self::SelectUpgradesTab>(this));
    SwitchToEvolutionButton_->OnClick().Add(Bind<&Self::SelectEvolutionTab>(this));
    ProductionUpgradeButton_->OnClick().Add(Bind<&Self::BuyProduction>(this));
    BaseUpgradeButton_->OnClick().Add(Bind<&Self::BuyBase>(this));
    UpdateAvailability();
    RequireCurrencyManager().SignalOnCurrencyChange().AddListener(Bind<&Self::OnCurrencyChanged>(this));
    ExtraCoinsVideoButton_->SignalVideoWatched().AddListener(Bind<&Self::ClaimExtraCoins>(this));
}

void UpgradesScreenController::OnShow() {
    ScreenController::OnShow();
    // Levels, prices and the age may have changed while the screen was hidden, so the figures are
    // read again.
    UpdateAvailability();
}

// Exactly one of the two views is active afterwards. The toggles are optional and only follow the
// choice.
void UpgradesScreenController::Select(Tab tab) {
    if (UpgradesToggle_) UpgradesToggle_->State(tab == Tab::Upgrades);
    if (EvolutionToggle_) EvolutionToggle_->State(tab == Tab::Evolution);
    UpgradesView_->SetActive(tab == Tab::Upgrades);
    EvolutionController_->GetObject().SetActive(tab == Tab::Evolution);
    // Choosing a tab uses up the mark of a recent evolution, so that covering the screen later
    // doesn't take the player away from the tab they picked.
    hasJustEvolved_ = false;
    MarkAsSeen(tab);
}

// The upgrades tab has a list of holders and the evolution tab a single one, which is wrapped in a
// vector so that one loop serves both. Holders that aren't set are skipped.
void UpgradesScreenController::MarkAsSeen(Tab tab) {
    for (const auto& holder :
         tab == Tab::Upgrades ? UpgradeNotificationHolders_ : std::vector{EvolutionNotificationHolder_})
        if (holder) holder->OwnUnseenEnabled(false);
}

void UpgradesScreenController::HandleBackKeyPress() {
    // From the evolution tab, back leads to the upgrades first; only a further press reaches the
    // base class.
    if (EvolutionController_->IsVisible()) return SelectUpgradesTab();
    ScreenController::HandleBackKeyPress();
}

// Notes the evolution and redraws at once for the new age, but leaves the tab alone until the
// screen is covered.
void UpgradesScreenController::OnEvolved() {
    hasJustEvolved_ = true;
    UpdateAvailability();
}

// The tab changes behind the timeline window, so that the player comes back to their new army.
void UpgradesScreenController::OnScreenOccludedChange(bool occluded) {
    ScreenController::OnScreenOccludedChange(occluded);
    // Being covered for another reason changes nothing, and neither does being uncovered.
    if (occluded && hasJustEvolved_) SelectUpgradesTab();
}

// The unit cards and the banner look up their own data and need only the call; the two rows, the
// age and the extra coins are computed on this screen.
void UpgradesScreenController::UpdateAvailability() {
    ShowProduction();
    ShowBase();
    for (const auto& card : {Unit1UnlockController_, Unit2UnlockController_, Unit3UnlockController_})
        card->UpdateAvailability();
    // AgeView prints the number as it gets it, so index 0 has to be passed as 1.
    AgeTimelineView_->SetTimeline(CurrentCampaign().CurrentTimelineIndex() + 1);
    AgeTimelineView_->SetAge(CurrentCampaign().CurrentPlayerAge()->LocalizedTitle());
    EvolutionBanner_->Refresh();
    ShowExtraCoins();
}

void UpgradesScreenController::ShowProduction() {
    const GameplayPreset& campaign = CurrentCampaign();
    const SpeedupManager& speedup = *AGame::Service<SpeedupManager>();
    const float spedUp = campaign.CurrentBaseProduction() * speedup.CurrentSpeedupValue();
    const float regular = campaign.CurrentBaseProduction() * speedup.BaseSpeedupValue();
    // With a production of 2, a current speedup of 3 and a base one of 1, this shows 6 in colour
    // and a smaller 2 in brackets. When the two products agree, one plain figure is enough; the
    // comparison is approximate because they are floats.
    ProductionUpgradeText_->Content(
        Math::Approximately(spedUp, regular)
            ? Format("{0:F}", spedUp)
            : Format("<color={0}>{1:F}</color> <size=75%>({2:F})</size>", SpeedProductionValueColor_, spedUp, regular));
    ProductionUpgradePrice_->SetAmount(campaign.CurrentProductionUpgradeCurrency());

    const int level = campaign.CurrentProductionLevel();
    // The next level's production is multiplied by the current speedup as well, so that the player
    // can compare it with the sped-up figure shown for the present level.
    const float next = campaign.Definition()->ProductionUpgrades().GetProductionAtLevel(level + 1);
    ProductionRow_->Show(level, Format("{0:F}/s", next * speedup.CurrentSpeedupValue()));
}

void UpgradesScreenController::ShowBase() {
    const GameplayPreset& campaign = CurrentCampaign();
    BaseUpgradeText_->Content(ToText(campaign.CurrentPlayerBaseHitpoints()));
    BaseUpgradePrice_->SetAmount(campaign.CurrentBaseUpgradeCurrency());

    const int level = campaign.CurrentBaseLevel();
    // The next figure is worked out from the age's own hit points and the level after the current
    // one, not by adding to the total shown above.
    const int beforeUpgrades = campaign.GetPlayerBaseHitPointsForAge(campaign.CurrentPlayerAgeIndex());
    BaseRow_->Show(level, ToText(campaign.Definition()->BaseUpgrades().GetHitPointsAtLevel(beforeUpgrades, level + 1)));
}

void UpgradesScreenController::BuyProduction() {
    GameplayPreset& campaign = CurrentCampaign();
    // Read before the level is raised, since the campaign gives the price for its current state
    // and could answer with the following one afterwards.
    const auto price = campaign.CurrentProductionUpgradeCurrency();
    if (!CanPay(price)) return;

    const int level = campaign.CurrentProductionLevel() + 1;
    // Raised before the coins are spent, so that whoever reacts to the spending finds the new
    // level. The event below likewise reads the production that the new level gives.
    campaign.CurrentProductionLevel(level);
    RequireCurrencyManager().SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    AnnouncePurchase(EventUpgradeBought::GetProductionUpgrade(level, campaign.CurrentBaseProduction(), price));
    ProductionRow_->Cheer();
}

// Keeps the order of BuyProduction for the same reasons: the price is fetched first, and the hit
// points in the event are read after the level has gone up.
void UpgradesScreenController::BuyBase() {
    GameplayPreset& campaign = CurrentCampaign();
    const auto price = campaign.CurrentBaseUpgradeCurrency();
    if (!CanPay(price)) return;

    const int level = campaign.CurrentBaseLevel() + 1;
    campaign.CurrentBaseLevel(level);
    RequireCurrencyManager().SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    AnnouncePurchase(EventUpgradeBought::GetBaseUpgrade(level, campaign.CurrentPlayerBaseHitpoints(), price));
    BaseRow_->Cheer();
}

// Each row makes an offer: the price of its upgrade times a factor from Compound, which gets the
// coefficient and the distance of the level from the limit. Level 12 with a limit of 10 passes 2,
// level 7 passes -3. The higher offer wins and is rounded to whole coins, so 140.4 against 95
// gives 140.
int UpgradesScreenController::ExtraCoins() const {
    const GameplayPreset& campaign = CurrentCampaign();
    const float byProduction =
        static_cast<float>(campaign.CurrentProductionUpgradePrice()) *
        Compound(ExtraCoinsProductionGrowthCoefficient_,
                 campaign.CurrentProductionLevel() - ExtraCoinsProductionSurplusUpgradeCountLimit_);
    const float byHealth = static_cast<float>(campaign.CurrentBaseUpgradePrice()) *
                           Compound(ExtraCoinsHealthGrowthCoefficient_,
                                    campaign.CurrentBaseLevel() - ExtraCoinsHealthSurplusUpgradeCountLimit_);
    return Numbers::RoundToInt(std::max(byProduction, byHealth));
}

// The offer depends on prices and levels, so it is computed again at each redraw. The button is
// switched on each time, whatever the amount.
void UpgradesScreenController::ShowExtraCoins() {
    const auto coins = New<CurrencyAmountInt>(CurrencyGlobalData::Coins(), ExtraCoins());
    ExtraCoinsText_->Content(ExtraCoinsTextFormatter_->FormatValue(*coins));
    ExtraCoinsVideoButton_->GetObject().SetActive(true);
}

// The reward is computed at the claim instead of being taken from the label, so it fits the levels
// of that moment. Without a claimer nothing is granted, and only the label and button are
// refreshed.
void UpgradesScreenController::ClaimExtraCoins() {
    if (const auto claimer = AGame::Service<IGlobalRewardClaimer>())
        claimer->TryClaim(New<CurrencyIntRewardInstance>(CurrencyGlobalData::Coins(), ExtraCoins()), nullptr);
    ShowExtraCoins();
}

} // namespace Entities
