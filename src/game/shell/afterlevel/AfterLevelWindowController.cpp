/*
 * Runs the window after a battle: it shows the outcome, works out the payout, offers a multiplier
 * if one is due, and grants the sum on the way out. PrepareToOpenWindow builds the payout first,
 * since the amounts shown and the multiplier both depend on it. A won factor goes through
 * OnFactorWon into the payout, and each way out ends in Claim. If the game goes into the
 * background, the payout is granted early, so the same payout may be granted more than once and
 * has to pay only once.
 */
#include "game/shell/afterlevel/AfterLevelWindowController.h"

#include "engine/app/Application.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/offers/model/PurchaseContext.h"
#include "framework/offers/skip/VideoButtonWithSkip.h"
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
#include "game/shell/afterlevel/Multipliers.h"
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
constexpr const char* InterstitialPlacement = "Interest_PlayerTurnStart";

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

// Puts the window back to its plain state before it fills it for this battle, so that no
// multiplier, reward or disabled button is left from the last one. The two mode branches then
// build the payout.
void AfterLevelWindowController::PrepareToOpenWindow(const Ref<LevelWorld>& world) {
    MultiplierTypeState_->ApplyState(MultiplierType::Disabled);
    showMultiplier_ = false;
    multiplier_ = nullptr;
    const bool isVictory = world->WinningTeam() == Teams::Player;
    ShowOutcome(*world, isVictory);
    CloseButtonsLive(true);
    RewardDisplay_->CleanDisplay();
    payout_ = {};
    if (world->GameMode().As<ClassicGameMode>()) PrepareClassic(*world);
    if (const auto dungeon = world->GameMode().As<DungeonGameMode>()) PrepareDungeon(*dungeon, isVictory);
    // Comes last because the game may already be in the background when the battle ends, and the
    // payout must be complete before it is granted.
    GrantInBackground();
}

void AfterLevelWindowController::OnWindowOpening() {
    if (multiplier_) multiplier_->OnWindowOpening();
}

void AfterLevelWindowController::OnWindowOpened() {
    if (multiplier_) multiplier_->OnWindowOpened();
    // The countdown starts only now, so the time it takes the window to open does not shorten the
    // delay. The handle is kept so that HideNoThanks and EndChoice can stop it.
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
    // No collected amount counts as 0 coins. The payout exists even then, so the displays and
    // Claim need no special case.
    const int coins = world.CollectedCoins().value_or(0);
    payout_ = BattlePayout(CreateCurrencyRewardInstance(world.CoinsCurrency(), coins));
    RewardDisplay_->ShowOnly(payout_.Reward());

    // Asked before this battle is counted.
    showMultiplier_ = coins >= 1 && AfterLevelConfig_->CanShow();
    if (showMultiplier_) SetUpMultiplier();
    ShowAmount(PlainAmountDisplays_, 1);
    const auto progress = AGame::Service<ProgressManager>();
    progress->SessionRounds(progress->SessionRounds() + 1);
}

// Makes no offer: showMultiplier_ stays false, so the close buttons work from the start. After a
// defeat the section is hidden and the currencies in the reward are brought to 0 before the payout
// is made from it.
void AfterLevelWindowController::PrepareDungeon(const DungeonGameMode& mode, bool isVictory) {
    if (GameModeMultiStateBehaviour_) GameModeMultiStateBehaviour_->ApplyState("Dungeon");
    const Ref<IRewardInstance> reward = mode.Definition()->GetReward(mode.LevelIndex());
    RewardSection_->SetActive(isVictory);
    if (isVictory)
        RewardDisplay_->ShowOnly(reward);
    else
        MultiplyCurrencies(reward, 0);
    payout_ = BattlePayout(reward);
}

// Shows what the payout would be at this factor without changing it: 40 coins at 2 show 80. The
// payout must be a currency reward, as it is after a classic battle, because the cast is not
// checked.
void AfterLevelWindowController::ShowAmount(const Displays& displays, float factor) const {
    const Ref<IRewardInstance> preview = payout_.RewardTimes(factor);
    for (const Ref<CurrencyDisplay>& display : displays)
        display->SetAmount(preview.As<ICurrencyRewardInstance>()->CurrencyAmount());
}

void AfterLevelWindowController::SetUpMultiplier() {
    MultiplierTypeState_->ApplyState(AfterLevelConfig_->MultiplierType());
    multiplier_ = MakeMultiplier();
    if (multiplier_) {
        // The listeners go on before Prepare, so that a factor reported while it prepares already
        // reaches the displays.
        multiplier_->FactorChanged().AddListener(Bind<&Self::PreviewFactor>(this));
        multiplier_->PlayingChanged().AddListener(Bind<&Self::OnPlayingChanged>(this));
        multiplier_->Won().AddListener(Bind<&Self::OnFactorWon>(this));
        multiplier_->Prepare();
    }
    // This depends on the settings and not on whether a multiplier was made. If none was, the way
    // out still appears once the window is open and the delay is over.
    if (IsNoThanksGated()) ArmNoThanks();
}

// Null when the type is Disabled or the wheel's or bar's button is not set; callers check for
// that.
Ref<AMultiplier> AfterLevelWindowController::MakeMultiplier() const {
    const MultiplierType type = AfterLevelConfig_->MultiplierType();
    if (type == MultiplierType::Button)
        return New<VideoMultiplier>(MultiplierButton_, MultiplierText_, AfterLevelConfig_->DefaultButtonMultiplier());
    if (type == MultiplierType::LuckyWheel && SpinLuckyWheelButton_)
        return New<WheelMultiplier>(LuckyWheelController_, SpinLuckyWheelButton_);
    if (type == MultiplierType::BounceBar && StopBounceBarButton_)
        return New<BarMultiplier>(BounceBarController_, LuckyWheelController_, StopBounceBarButton_);
    return nullptr;
}

// Changes the payout first, so that whatever follows shows and grants the new sum. With 40 coins
// and a factor of 3, the reward shown and claimed is 120.
void AfterLevelWindowController::OnFactorWon(float factor) {
    payout_.Multiply(factor);
    // Its button has shown the sum all the time.
    if (AfterLevelConfig_->MultiplierType() == MultiplierType::Button) return Claim();

    // Ends the choice before the animation, or a tap on a close button during the delay would
    // claim ahead of the timer. Claim ends it again, which changes nothing.
    EndChoice();
    RewardDisplay_->ShowOnly(payout_.Reward());
    SoundManager::Play("Upgrade");
    AfterMultiplierAnimation_->Play();
    InvokeAfterTimeRealtime(this, Bind<&Self::Claim>(this), AfterLevelConfig_->AfterLuckyWheelDelay());
}

// True if the player has to wait for the way out. Only the wheel and the bar do this; with the
// plain button the close buttons stay live all along.
bool AfterLevelWindowController::IsNoThanksGated() const {
    const MultiplierType type = AfterLevelConfig_->MultiplierType();
    return showMultiplier_ && (type == MultiplierType::LuckyWheel || type == MultiplierType::BounceBar) &&
           AfterLevelConfig_->ShowNoThanksButton() && SkipLuckyWheelButton_;
}

void AfterLevelWindowController::ArmNoThanks() {
    // Starts fully transparent so that the first reveal fades in. HideNoThanks leaves the alpha as
    // it is, so this is done once for each window.
    SkipLuckyWheelButton_->GetComponent<CanvasGroup>()->Alpha(0);
    HideNoThanks();
}

void AfterLevelWindowController::RevealNoThanks() {
    // Comes before the check below, so the close buttons work again even in a window without this
    // button.
    CloseButtonsLive(true);
    if (!SkipLuckyWheelButton_) return;
    // The button can be revealed again after a video, and adding the handler uniquely keeps one
    // tap from claiming twice.
    SkipLuckyWheelButton_->OnClick().AddUnique(Bind<&Self::Claim>(this));
    SkipLuckyWheelButton_->GetObject().SetActive(true);
    Tweens::Fade(*SkipLuckyWheelButton_->GetComponent<CanvasGroup>(), 1, NoThanksFadeSeconds).Unscaled();
}

void AfterLevelWindowController::HideNoThanks() {
    // A countdown still running would otherwise bring the button back in the middle of a spin or a
    // video.
    noThanksReveal_.Stop();
    if (SkipLuckyWheelButton_) SkipLuckyWheelButton_->GetObject().SetActive(false);
    CloseButtonsLive(false);
}

// Removes the handler before adding it, so that calling this twice with true still leaves one
// claim for each tap. Empty entries in the list are skipped.
void AfterLevelWindowController::CloseButtonsLive(bool isLive) {
    for (const Ref<Button>& button : CloseButtons_) {
        if (!button) continue;
        button->OnClick().Remove(Bind<&Self::Claim>(this));
        if (isLive) button->OnClick().Add(Bind<&Self::Claim>(this));
    }
}

void AfterLevelWindowController::Claim() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // Leaves before anything has changed, so the window stays open with its buttons live and the
    // player can try again.
    if (!claimer) return;
    // Takes the handlers off before the grant, so that a second tap while the window closes does
    // not claim again.
    EndChoice();
    payout_.Grant(*claimer);
    // If the first tickets are due, the flight of the coins is left to TryGiveFirstTickets, which
    // runs once the window has closed. Both ask the same question, so the flight is shown once.
    if (!AreFirstTicketsDue()) payout_.ShowArrival();
    SoundManager::Play("Claim");
    CloseWindow();
}

// Lets go of the multiplier and cuts off each way to claim by hand. The skip button stays visible
// but no longer reacts, and a claim already set on a timer by OnFactorWon still comes.
void AfterLevelWindowController::EndChoice() {
    multiplier_ = nullptr;
    noThanksReveal_.Stop();
    CloseButtonsLive(false);
    if (SkipLuckyWheelButton_) SkipLuckyWheelButton_->OnClick().Remove(Bind<&Self::Claim>(this));
}

// A game in the background may never come back, and the battle already counts.
void AfterLevelWindowController::GrantInBackground() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // Does nothing while the game is in the foreground, so it can be called after every battle.
    if (!Application::IsPaused() || !claimer) return;
    // A reference of its own, since the window lets go of a multiplier as soon as that has won.
    if (const Ref<AMultiplier> multiplier = multiplier_) multiplier->Finish();
    // Runs after Finish, which may win a factor and so raise the payout through OnFactorWon. The
    // window stays as it is, and a later Claim grants the same payout again.
    payout_.Grant(*claimer);
}

void AfterLevelWindowController::OnWindowClosed(bool onPreload) {
    const auto monetization = AGame::Service<MonetizationManager>();
    // Tickets take the place of the advert: it is shown only if none were given. The preloading
    // pass shows neither.
    if (onPreload || !monetization || TryGiveFirstTickets()) return;
    monetization->ShowInterstitialIfPossible(InterstitialPlacement);
}

// They can be had once, so later battles end without them.
bool AfterLevelWindowController::AreFirstTicketsDue() const {
    // A missing service, offer or variable counts as not due, and then Claim shows the coins at
    // once. Otherwise enough games must have been played and the offer must still be available.
    const auto monetization = AGame::Service<MonetizationManager>();
    return monetization && SkipItLevelOffer_ && GamesPlayedVariable_ &&
           GamesPlayedVariable_->GetValue() >= monetization->SkipItFreePackageAtGames() &&
           SkipItLevelOffer_->IsAvailable();
}

bool AfterLevelWindowController::TryGiveFirstTickets() {
    if (!AreFirstTicketsDue()) return false;
    const Ref<IOfferDefinition> offer = SkipItLevelOffer_->GetCurrentOffer();
    // The offer is registered as purchased only if its reward was claimed, so a failed claim
    // leaves it open for a later battle.
    const bool isGiven = OfferUtility::TryClaimReward(*offer, New<PurchaseContext>("AfterLevelSkipIts")) &&
                         SkipItLevelOffer_->RegisterOfferPurchased();
    // The coins would fly across the tickets' window, so they wait until it has closed.
    AGame::Service<IGlobalSequencer>()->Append([payout = payout_]() mutable { payout.ShowArrival(); });
    // The flight of the coins is queued even if the tickets were not given, because Claim has
    // already left it out. It works on a copy, since payout_ is replaced when the next battle
    // ends.
    return isGiven;
}

} // namespace Entities
