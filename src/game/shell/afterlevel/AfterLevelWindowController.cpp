#include "game/shell/afterlevel/AfterLevelWindowController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/offers/model/PurchaseContext.h"
#include "framework/offers/skip/VideoButtonWithSkip.h"
#include "framework/rewards/claiming/ClaimResultContext.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "game/battle/campaign/AfterLevelConfig.h"
#include "game/battle/campaign/GameplayPreset.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/common/sound/SoundManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonGameMode.h"
#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"
#include "game/shell/timeline/ArmyView.h"
#include "game/shell/webpage/WebGLManager.h"
#include "game/shop/adverts/placements/MonetizationManager.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

namespace Entities {
namespace {

using namespace CurrencyRewardsExtensionMethods;
using QuindleExtensions::InvokeAfterTimeRealtime;
using Self = AfterLevelWindowController;

constexpr float NoThanksFadeSeconds = 0.5f;
// Without a video in between, the player needs a moment to see where the pointer stands.
constexpr float SkippedBarSeconds = 1;
constexpr const char* InterstitialPlacement = "Interest_PlayerTurnStart";

Ref<IRewardInstance> Multiplied(const Ref<IRewardInstance>& reward, float factor) {
    const Ref<IRewardInstance> copy = reward->GetCopy(CopyDepth::Deep);
    // A factor is a float, and even 1 would round a large amount.
    if (factor != 1) MultiplyCurrencies(copy, factor);
    return copy;
}

void ShowArrival(const std::vector<Ref<ClaimResultContext>>& claims) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    for (const Ref<ClaimResultContext>& claim : claims)
        claimer->PerformVisualClaim(*claim, {});
}

void DropVideoListeners(VideoButton& button) {
    button.SignalVideoStarted().RemoveAllListeners();
    button.SignalVideoWatched().RemoveAllListeners();
    button.SignalVideoCanceled().RemoveAllListeners();
}

} // namespace

REGISTER_TYPE(AfterLevelWindowController);

void AfterLevelWindowController::Describe(TypeBuilder<AfterLevelWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("VictoryStagel", &Self::VictoryStagel_);
    type.Field("DefeatStagel", &Self::DefeatStagel_);
    type.Field("CloseButtons", &Self::CloseButtons_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("RewardSection", &Self::RewardSection_);
    type.Field("PlainAmountDisplays", &Self::PlainAmountDisplays_);
    type.Field("MultipliedAmountDisplays", &Self::MultipliedAmountDisplays_);
    type.Field("GameModeMultiStateBehaviour", &Self::GameModeMultiStateBehaviour_);
    type.Field("AfterLevelConfig", &Self::AfterLevelConfig_);
    type.Field("MultiplierTypeState", &Self::MultiplierTypeState_);
    type.Field("MultiplierButton", &Self::MultiplierButton_);
    type.Field("MultiplierText", &Self::MultiplierText_);
    type.Field("LuckyWheelController", &Self::LuckyWheelController_);
    type.Field("SpinLuckyWheelButton", &Self::SpinLuckyWheelButton_);
    type.Field("BounceBarController", &Self::BounceBarController_);
    type.Field("StopBounceBarButton", &Self::StopBounceBarButton_);
    type.Field("AfterMultiplierAnimation", &Self::AfterMultiplierAnimation_);
    type.Field("SkipLuckyWheelButton", &Self::SkipLuckyWheelButton_);
    type.Field("SkipItLevelOffer", &Self::SkipItLevelOffer_);
    type.Field("GamesPlayedVariable", &Self::GamesPlayedVariable_);
}

void AfterLevelWindowController::PrepareToOpenWindow(const Ref<LevelWorld>& world) {
    MultiplierTypeState_->ApplyState(MultiplierType::Disabled);
    showMultiplier_ = false;
    const bool isVictory = world->WinningTeam() == Teams::Player;
    ShowOutcome(*world, isVictory);
    CloseButtonsLive(true);
    RewardDisplay_->CleanDisplay();
    reward_ = New<EmptyRewardInstance>();
    if (world->GameMode().As<ClassicGameMode>()) PrepareClassic(*world);
    if (const auto dungeon = world->GameMode().As<DungeonGameMode>()) PrepareDungeon(*dungeon, isVictory);
    owed_ = reward_->GetCopy(CopyDepth::Deep);
}

void AfterLevelWindowController::OnWindowOpening() {
    if (Offers(MultiplierType::LuckyWheel)) LuckyWheelController_->AnimationPreset().PlayEnable();
    if (Offers(MultiplierType::BounceBar)) BounceBarController_->AnimationPreset().PlayEnable();
}

void AfterLevelWindowController::OnWindowOpened() {
    if (Offers(MultiplierType::BounceBar)) BounceBarController_->AnimationPreset().PlayStart();
    if (!IsNoThanksGated()) return;
    noThanksReveal_ =
        InvokeAfterTimeRealtime(this, Bind<&Self::RevealNoThanks>(this), AfterLevelConfig_->NoThanksDelay());
}

void AfterLevelWindowController::ShowOutcome(const LevelWorld& world, bool isVictory) {
    VictoryStagel_->SetActive(isVictory);
    DefeatStagel_->SetActive(!isVictory);
    const auto army = (isVictory ? VictoryStagel_ : DefeatStagel_)->GetComponentInChildren<ArmyView>();
    if (army && world.GameMode()) army->Show(*world.GameMode());
    SoundManager::Play(isVictory ? "Victory" : "Lose");
    if (const auto page = AGame::Service<WebGLManager>(); page && isVictory) page->TriggerHappyTime();
}

void AfterLevelWindowController::PrepareClassic(const LevelWorld& world) {
    if (GameModeMultiStateBehaviour_) GameModeMultiStateBehaviour_->ApplyState("Classic");
    const int coins = world.CollectedCoins().value_or(0);
    reward_ = CreateCurrencyRewardInstance(world.CoinsCurrency(), coins);
    RewardDisplay_->ShowOnly(reward_);

    // Asked before this battle is counted.
    showMultiplier_ = coins >= 1 && AfterLevelConfig_->CanShow();
    if (showMultiplier_) SetUpMultiplier();
    ShowAmount(PlainAmountDisplays_, 1);
    const auto progress = AGame::Service<ProgressManager>();
    progress->SessionRounds(progress->SessionRounds() + 1);
}

void AfterLevelWindowController::PrepareDungeon(const DungeonGameMode& mode, bool isVictory) {
    if (GameModeMultiStateBehaviour_) GameModeMultiStateBehaviour_->ApplyState("Dungeon");
    reward_ = mode.Definition()->GetReward(mode.LevelIndex());
    RewardSection_->SetActive(isVictory);
    if (isVictory)
        RewardDisplay_->ShowOnly(reward_);
    else
        MultiplyCurrencies(reward_, 0);
}

void AfterLevelWindowController::ShowAmount(const Displays& displays, float factor) const {
    const Ref<IRewardInstance> preview = Multiplied(reward_, factor);
    for (const Ref<CurrencyDisplay>& display : displays)
        display->SetAmount(preview.As<ICurrencyRewardInstance>()->CurrencyAmount());
}

void AfterLevelWindowController::SetUpMultiplier() {
    MultiplierTypeState_->ApplyState(AfterLevelConfig_->MultiplierType());
    if (Offers(MultiplierType::Button)) SetUpButton();
    if (Offers(MultiplierType::LuckyWheel) && SpinLuckyWheelButton_) SetUpLuckyWheel();
    if (Offers(MultiplierType::BounceBar) && StopBounceBarButton_) SetUpBounceBar();
    if (IsNoThanksGated()) ArmNoThanks();
}

void AfterLevelWindowController::SetUpButton() {
    const int factor = AfterLevelConfig_->DefaultButtonMultiplier();
    if (MultiplierButton_)
        MultiplierButton_->SignalVideoWatched().AddListener(Bind<&Self::ClaimWithButtonMultiplier>(this));
    if (MultiplierText_) MultiplierText_->Content(Format("x{0}", factor));
    ShowAmount(MultipliedAmountDisplays_, float(factor));
}

void AfterLevelWindowController::SetUpLuckyWheel() {
    SpinLuckyWheelButton_->IsDisabled(false);
    SpinLuckyWheelButton_->SignalVideoWatched().AddListener(Bind<&Self::SpinWheel>(this));
    LuckyWheelController_->AnimationPreset().SpinStarted().AddListener(Bind<&Self::StopWheel>(this));
    LuckyWheelController_->OnSelectionChange().AddListener(Bind<&Self::Tick>(this));
    LuckyWheelController_->OnSpinEnd().AddListener(Bind<&Self::OnWheelStopped>(this));
}

void AfterLevelWindowController::SetUpBounceBar() {
    barSegment_ = nullptr;
    BounceBarController_->SetInitState(true);
    BounceBarController_->OnSelectionChange().AddListener(Bind<&Self::PreviewBarSegment>(this));
    ListenToBar();
}

void AfterLevelWindowController::ListenToBar() {
    BounceBarController_->OnSpinEnd().AddListener(Bind<&Self::OnBarStopped>(this));
    StopBounceBarButton_->IsDisabled(false);
    StopBounceBarButton_->SignalVideoStarted().AddListener(Bind<&Self::StopBar>(this));
    StopBounceBarButton_->SignalVideoWatched().AddListener(Bind<&Self::PayBarSegment>(this));
    StopBounceBarButton_->SignalVideoCanceled().AddListener(Bind<&Self::RestartBar>(this));
    StopBounceBarButton_->SignalVideoSkipped().AddListener(Bind<&Self::OnBarVideoSkipped>(this));
}

bool AfterLevelWindowController::Offers(MultiplierType type) const {
    return showMultiplier_ && AfterLevelConfig_->MultiplierType() == type;
}

bool AfterLevelWindowController::IsNoThanksGated() const {
    return (Offers(MultiplierType::LuckyWheel) || Offers(MultiplierType::BounceBar)) &&
           AfterLevelConfig_->ShowNoThanksButton() && SkipLuckyWheelButton_;
}

void AfterLevelWindowController::ArmNoThanks() {
    SkipLuckyWheelButton_->GetComponent<CanvasGroup>()->Alpha(0);
    HideNoThanks();
}

void AfterLevelWindowController::RevealNoThanks() {
    CloseButtonsLive(true);
    if (!SkipLuckyWheelButton_) return;
    SkipLuckyWheelButton_->OnClick().AddUnique(Bind<&Self::Claim>(this));
    SkipLuckyWheelButton_->GetObject().SetActive(true);
    Tweens::Fade(*SkipLuckyWheelButton_->GetComponent<CanvasGroup>(), 1, NoThanksFadeSeconds).Unscaled();
}

void AfterLevelWindowController::HideNoThanks() {
    noThanksReveal_.Stop();
    if (SkipLuckyWheelButton_) SkipLuckyWheelButton_->GetObject().SetActive(false);
    CloseButtonsLive(false);
}

void AfterLevelWindowController::CloseButtonsLive(bool isLive) {
    for (const Ref<Button>& button : CloseButtons_) {
        if (!button) continue;
        button->OnClick().Remove(Bind<&Self::Claim>(this));
        if (isLive) button->OnClick().Add(Bind<&Self::Claim>(this));
    }
}

void AfterLevelWindowController::SpinWheel() {
    HideNoThanks();
    SpinLuckyWheelButton_->IsDisabled(true);
    LuckyWheelController_->AnimationPreset().PlayStart();
}

void AfterLevelWindowController::StopWheel() {
    LuckyWheelController_->AnimationPreset().PlayStop();
}

void AfterLevelWindowController::OnWheelStopped(const Segment& segment) {
    if (TryApplyMultiplier(segment)) return;
    SpinLuckyWheelButton_->IsDisabled(false);
    RevealNoThanks();
}

void AfterLevelWindowController::Tick(const Segment&) {
    if (LuckyWheelController_->State() != LuckyWheelState::Idle) SoundManager::Play("WheelTick");
}

void AfterLevelWindowController::StopBar() {
    HideNoThanks();
    BounceBarController_->AnimationPreset().PlayStop();
}

// The button reports a watched video next, while the bar is still moving. That must not be heard.
void AfterLevelWindowController::OnBarVideoSkipped() {
    DropVideoListeners(*StopBounceBarButton_);
    StopBounceBarButton_->IsDisabled(true);
    BounceBarController_->OnSpinEnd().AddOnce(Bind<&Self::OnBarStoppedByToken>(this));
    StopBar();
}

void AfterLevelWindowController::OnBarStoppedByToken(const Segment&) {
    InvokeAfterTimeRealtime(this, Bind<&Self::PayBarSegment>(this), SkippedBarSeconds);
}

void AfterLevelWindowController::PayBarSegment() {
    if (TryApplyMultiplier(barSegment_))
        StopBounceBarButton_->IsDisabled(true);
    else
        RestartBar();
}

void AfterLevelWindowController::RestartBar() {
    BounceBarController_->SetInitState(false);
    BounceBarController_->AnimationPreset().PlayStart();
    // Only now, since starting completes a stop that is still under way.
    barSegment_ = nullptr;
    RevealNoThanks();
    ListenToBar();
}

// The bar too is paid by the wheel's definition.
float AfterLevelWindowController::MultiplierOf(const Segment& segment) const {
    return LuckyWheelController_->GetReward<float>(segment);
}

bool AfterLevelWindowController::TryApplyMultiplier(const Segment& segment) {
    const float multiplier = MultiplierOf(segment);
    if (multiplier == 0) return false;
    DropListeners();
    MultiplyReward(multiplier);
    RewardDisplay_->ShowOnly(reward_);
    SoundManager::Play("Upgrade");
    AfterMultiplierAnimation_->Play();
    InvokeAfterTimeRealtime(this, Bind<&Self::Claim>(this), AfterLevelConfig_->AfterLuckyWheelDelay());
    return true;
}

void AfterLevelWindowController::MultiplyReward(float factor) {
    owed_ = Multiplied(reward_, granted_.empty() ? factor : std::max(factor - 1, 0.f));
    reward_ = Multiplied(reward_, factor);
}

void AfterLevelWindowController::ClaimWithButtonMultiplier() {
    MultiplyReward(float(AfterLevelConfig_->DefaultButtonMultiplier()));
    Claim();
}

void AfterLevelWindowController::Claim() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer) return;
    DropListeners();
    Grant(*claimer);
    if (!AreFirstTicketsDue()) ShowArrival(std::exchange(granted_, {}));
    SoundManager::Play("Claim");
    CloseWindow();
}

void AfterLevelWindowController::Grant(IGlobalRewardClaimer& claimer) {
    if (!owed_) return;
    Ref<ClaimResultContext> claim;
    claimer.TryClaimSilently(std::exchange(owed_, nullptr), ClaimRule::AllOrNothing, claim);
    if (claim) granted_.push_back(claim);
}

// A game in the background may never come back, and the battle already counts.
void AfterLevelWindowController::OnAppPause(bool isPaused) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (isPaused && claimer) Grant(*claimer);
}

void AfterLevelWindowController::DropListeners() {
    noThanksReveal_.Stop();
    CloseButtonsLive(false);
    if (SkipLuckyWheelButton_) SkipLuckyWheelButton_->OnClick().Remove(Bind<&Self::Claim>(this));
    for (const Ref<LuckyWheelController>& wheel : {LuckyWheelController_, BounceBarController_}) {
        wheel->RemoveAllListeners();
        wheel->OnSelectionChange().RemoveAllListeners();
    }
    const Ref<VideoButton> buttons[] = {MultiplierButton_, SpinLuckyWheelButton_, StopBounceBarButton_};
    for (const Ref<VideoButton>& button : buttons)
        if (button) DropVideoListeners(*button);
    if (StopBounceBarButton_) StopBounceBarButton_->SignalVideoSkipped().RemoveAllListeners();
}

void AfterLevelWindowController::OnWindowClosed(bool onPreload) {
    const auto monetization = AGame::Service<MonetizationManager>();
    if (onPreload || !monetization || TryGiveFirstTickets()) return;
    monetization->ShowInterstitialIfPossible(InterstitialPlacement);
}

// They can be had once, so later battles end without them.
bool AfterLevelWindowController::AreFirstTicketsDue() const {
    const auto monetization = AGame::Service<MonetizationManager>();
    return monetization && SkipItLevelOffer_ && GamesPlayedVariable_ &&
           GamesPlayedVariable_->GetValue() >= monetization->SkipItFreePackageAtGames() &&
           SkipItLevelOffer_->IsAvailable();
}

bool AfterLevelWindowController::TryGiveFirstTickets() {
    if (!AreFirstTicketsDue()) return false;
    const Ref<IOfferDefinition> offer = SkipItLevelOffer_->GetCurrentOffer();
    const bool isGiven = OfferUtility::TryClaimReward(*offer, New<PurchaseContext>("AfterLevelSkipIts")) &&
                         SkipItLevelOffer_->RegisterOfferPurchased();
    // The coins would fly across the tickets' window, so they wait until it has closed.
    AGame::Service<IGlobalSequencer>()->Append([claims = std::exchange(granted_, {})] { ShowArrival(claims); });
    return isGiven;
}

} // namespace Entities
