/*
 * Runs the two ways forward in the campaign: evolving to the next age for a price, and travelling
 * from the last age to the next timeline. Showing the tab fills one of two panels and previews its
 * reward. Evolve and Travel check the conditions again, move the campaign on through BeginAge,
 * grant the reward, tell the listeners, clear the coins and the quests in progress, and finish
 * with TimelineWindow. For travel a routine opens that window behind a loading overlay, and
 * overlayOwner_ remembers that the overlay has yet to be hidden.
 */
#include "game/shell/evolution/EvolutionController.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/common/views/ViewExtensions.h"
#include "game/progression/quests/KvoQuestsManager.h"
#include "game/progression/share/ShareGameManager.h"
#include "game/shell/evolution/StageRewardGenerator.h"
#include "game/shell/timeline/ArmyView.h"
#include "game/shell/timeline/TimelineWindow.h"
#include "game/shell/upgrades/Purchases.h"

namespace Entities {
namespace {

using Self = EvolutionController;
using enum TimelineWindow::TimelineWindowContextType;

constexpr const char* NoCurrencyManager = "CurrencyManager not found";
constexpr float TravelSeconds = 1.5f;

// Generates a reward for display and claims nothing. A stage without a reward leaves the display
// as it is, which is why UpdateGraphic cleans both displays beforehand.
void Preview(StageRewardGenerator& generator, int stage, ARewardInstanceDisplayController& display) {
    Ref<IRewardInstance> reward;
    if (generator.TryGenerateDisplayReward(Simplify::No, New<RewardIndexContext>(stage), reward))
        display.SetRewardInstance(reward);
}

// Puts the campaign at the start of an age: first enemy age, no second or third unit, production
// and base at level 0. The timeline is not touched, so Travel sets it before calling. The save
// waits for the end of the frame and so takes in what the caller changes after this.
void BeginAge(GameplayPreset& campaign, int ageIndex) {
    campaign.CurrentPlayerAgeIndex(ageIndex);
    campaign.CurrentUnlockedEnemyAgeIndex(0);
    campaign.CurrentSelectedEnemyAgeIndex(0);
    campaign.IsUnit2Unlocked(false);
    campaign.IsUnit3Unlocked(false);
    campaign.CurrentProductionLevel(0);
    campaign.CurrentBaseLevel(0);
    campaign.Save(DirtyFlag::OnEndOfFrame);
}

// Their targets were measured by the age that is left behind.
void ClearQuestsInProgress() {
    if (const auto quests = KvoQuestsManager::Find()) quests->DailyQuestsCategory()->ClearCurrentQuestsInProgress();
}

} // namespace

REGISTER_TYPE(EvolutionController);

void EvolutionController::Describe(TypeBuilder<EvolutionController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("EvolutionGO", &Self::EvolutionGO_);
    type.Field("TravelGO", &Self::TravelGO_);
    type.Field("TimelineLocalize", &Self::TimelineLocalize_);
    type.Field("TimelineNumber", &Self::TimelineNumber_);
    type.Field("Age1Icon", &Self::Age1Icon_);
    type.Field("Age2Icon", &Self::Age2Icon_);
    type.Field("Age1Localize", &Self::Age1Localize_);
    type.Field("Age2Localize", &Self::Age2Localize_);
    type.Field("NextArmy", &Self::NextArmy_);
    type.Field("EvolutionButton", &Self::EvolutionButton_);
    type.Field("EvolutionPrice", &Self::EvolutionPrice_);
    type.Field("EvolutionAvailableToggle", &Self::EvolutionAvailableToggle_);
    type.Field("AgeCompletionRewardGenerator", &Self::AgeCompletionRewardGenerator_);
    type.Field("TimelineCompletionRewardGenerator", &Self::TimelineCompletionRewardGenerator_);
    type.Field("EvolutionRewardDisplay", &Self::EvolutionRewardDisplay_);
    type.Field("TimelineRewardDisplay", &Self::TimelineRewardDisplay_);
    type.Field("TravelButton", &Self::TravelButton_);
    type.Field("TravelAvailableToggle", &Self::TravelAvailableToggle_);
    type.Field("TimelineWindow", &Self::TimelineWindow_);
    type.Field("StarterPackOffer", &Self::StarterPackOffer_);
}

void EvolutionController::OnCreate() {
    ParentViewBehaviour::OnCreate();
    // Bound at creation and not on each show, so that showing the tab again cannot add a second
    // handler and evolve twice on one click.
    EvolutionButton_->OnClick().Add(Bind<&Self::Evolve>(this));
    TravelButton_->OnClick().Add(Bind<&Self::Travel>(this));
}

void EvolutionController::OnDisable() {
    ParentViewBehaviour::OnDisable();
    HideTravelOverlay(); // The travel routine has ended with the object.
}

void EvolutionController::OnShow() {
    ParentViewBehaviour::OnShow();
    UpdateGraphic();
}

void EvolutionController::UpdateGraphic() {
    EvolutionRewardDisplay_->CleanDisplay();
    TimelineRewardDisplay_->CleanDisplay();
    const bool isInLastAge = CurrentCampaign().IsInLastAge();
    EvolutionGO_->SetActive(!isInLastAge);
    TravelGO_->SetActive(isInLastAge);
    ShowAges();
    if (isInLastAge)
        ShowTravel();
    else
        ShowEvolution();
}

void EvolutionController::ShowAges() {
    const AgeDefinition& current = *CurrentCampaign().CurrentPlayerAge();
    const AgeDefinition& next = *CurrentCampaign().NextPlayerAge();
    Age1Icon_->SetDynamicSprite(current.Icon());
    Age1Localize_->StringReference(current.LocalizedTitle());
    Age2Icon_->SetDynamicSprite(next.Icon());
    Age2Localize_->StringReference(next.LocalizedTitle());
    NextArmy_->Show(next);
}

void EvolutionController::ShowEvolution() {
    const GameplayPreset& campaign = CurrentCampaign();
    ShowTimeline(campaign.CurrentTimelineIndex());
    if (Ref<CurrencyAmount<int>> price; campaign.TryGetEvolutionCurrency(price)) EvolutionPrice_->SetAmount(price);
    const bool canEvolve = CanPayForEvolution();
    EvolutionButton_->Interactable(canEvolve);
    EvolutionAvailableToggle_->State(canEvolve);
    Preview(*AgeCompletionRewardGenerator_, campaign.AgesCompleted(), *EvolutionRewardDisplay_);
}

void EvolutionController::ShowTravel() {
    const GameplayPreset& campaign = CurrentCampaign();
    // Travel shows the timeline ahead, while the evolution panel shows the one the player is in.
    // From index 0 this gives index 1, which reads as 2.
    ShowTimeline(campaign.CurrentTimelineIndex() + 1);
    TravelButton_->Interactable(campaign.CanTravel());
    TravelAvailableToggle_->State(campaign.CanTravel());
    // The stage is the timeline being completed, the same index that Travel remembers for the real
    // reward.
    Preview(*TimelineCompletionRewardGenerator_, campaign.CurrentTimelineIndex(), *TimelineRewardDisplay_);
}

void EvolutionController::ShowTimeline(int index) {
    TimelineLocalize_->StringReference(CurrentCampaign().Definition()->GetTimeline(index)->LocalizedTitle());
    TimelineNumber_->Content(ToText(index + 1));
}

void EvolutionController::Evolve() {
    GameplayPreset& campaign = CurrentCampaign();
    Ref<CurrencyAmount<int>> price;
    // The price is fetched before the age moves on, since it belongs to the step from the present
    // age.
    if (!campaign.TryGetEvolutionCurrency(price))
        return Debug::LogError("[EvolutionController] Unable to get evolution price");
    CurrencyManager& wallet = RequireCurrencyManager(NoCurrencyManager);
    // The wallet may have changed since the button was enabled, so the state of the button is not
    // relied on.
    if (!wallet.HasEnoughCurrency(price)) return;

    BeginAge(campaign, campaign.CurrentPlayerAgeIndex() + 1);
    wallet.SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    // AgesCompleted is read after the age has moved on, so one is taken off to reach the stage
    // that was previewed. If 2 ages were completed before, it reads 3 now and stage 2 is granted.
    GrantReward(*AgeCompletionRewardGenerator_, campaign.AgesCompleted() - 1);
    onEvolved_.Invoke();
    // Comes after the price has been spent, and clears the coins left over from the old age.
    wallet.ClearCoinCurrency();
    // The age index is the new one by now, so the event names the age just reached together with
    // the price paid for it.
    AnnouncePurchase(EventUpgradeBought::GetEvolutionUpgrade(campaign.CurrentPlayerAgeIndex(),
                                                             campaign.CurrentTimelineIndex(), price));
    ClearQuestsInProgress();
    AGame::Service<WindowManager>()
        ->OpenWindowOnRoot(TimelineWindow_, NewAge)
        ->OnClosing()
        .Add(Bind<&EvolutionController::OnNewAgeWindowClosing>(this));
}

void EvolutionController::OnNewAgeWindowClosing(const Ref<WindowDetail>& window, const Ref<WindowReturnData>&) {
    // Unbinds itself, so that one evolution leads to one attempt at the sharing window even if the
    // same window object closes again.
    window->OnClosing().Remove(Bind<&EvolutionController::OnNewAgeWindowClosing>(this));
    if (const auto sharing = AGame::Service<ShareGameManager>()) sharing->TryShowShareGameWindowAfterEvolution();
}

void EvolutionController::Travel() {
    CurrencyManager& wallet = RequireCurrencyManager(NoCurrencyManager);
    GameplayPreset& campaign = CurrentCampaign();
    if (!campaign.CanTravel()) return;

    // Kept before the index moves on, because the reward belongs to the timeline left behind.
    const int completedTimeline = campaign.CurrentTimelineIndex();
    campaign.CurrentTimelineIndex(completedTimeline + 1);
    BeginAge(campaign, 0);
    GrantReward(*TimelineCompletionRewardGenerator_, completedTimeline);
    onEvolved_.Invoke();
    wallet.ClearCoinCurrency();
    ClearQuestsInProgress();
    // The offer is an optional field; its count of purchases starts again with the new timeline.
    if (StarterPackOffer_) StarterPackOffer_->ResetPurchasedCount();
    // Comes last: the campaign has moved on and its save is requested, so hiding the tab during
    // the wait cuts short the show and not the travel itself.
    StartRoutine(TravelThroughTime());
}

// Claims first and plays the visual part afterwards, if the claim succeeded. Without a claimer or
// a reward for the stage it returns quietly, and the evolution or travel goes on without one. The
// visual part starts from the evolution button for travel as well.
void EvolutionController::GrantReward(StageRewardGenerator& generator, int stage) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    Ref<IRewardInstance> reward;
    if (!claimer || !generator.TryGenerateReward(Simplify::No, New<RewardIndexContext>(stage), reward)) return;
    if (Ref<ClaimResultContext> claim; claimer->TryClaimSilently(reward, ClaimRule::AllOrNothing, claim))
        claimer->PerformVisualClaim(*claim, Ref(&EvolutionButton_->GetTransform()));
}

Routine EvolutionController::TravelThroughTime() {
    // Held in a member and not in the routine, so that OnDisable can still hide the overlay when
    // the routine is cut off in the middle of a wait.
    overlayOwner_ = AGame::Service<ViewExtensions>();
    if (!overlayOwner_) co_return;
    overlayOwner_->ShowLoadingOverlay();
    co_await Wait::Seconds(TravelSeconds);

    const Ref<WindowDetail> window = AGame::Service<WindowManager>()->OpenWindowOnRoot(TimelineWindow_, NewTimeline);
    // No callback would do, since a window that fails to load calls nobody.
    while (window && window->IsInUse() && window->State() != WindowState::Opened)
        co_await Wait::NextFrame();
    HideTravelOverlay();
}

void EvolutionController::HideTravelOverlay() {
    // The exchange empties the member before hiding, so the overlay is hidden once however often
    // this is called. After a finished journey, a later OnDisable finds null and does nothing.
    if (const auto views = std::exchange(overlayOwner_, nullptr)) views->HideLoadingOverlay();
}

} // namespace Entities
