#pragma once
// The window after a battle: victory or defeat, and the coins that it brought. The player may multiply them with a
// video or a ticket, as AfterLevelConfig says, or take them as they are. Every way out claims them, once.
// After a dungeon it pays the level's reward instead, for a victory only.
//
// Once closed, it gives the player the first tickets, or else there may be an interstitial.
//
// It runs on real time, since the game is paused under it. The screen destroys the battle as soon as the window begins
// to close, so nothing here reads that after PrepareToOpenWindow.

#include "framework/view/windows/WindowController.h"
#include "game/battle/world/LevelWorld.h"
#include "game/progression/wheel/LuckyWheelController.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class ARewardInstanceDisplayController;
class ClaimResultContext;
class CurrencyDisplay;
class IGlobalRewardClaimer;
class IRewardInstance;
template <class T> class AVariable;
class VideoButton;
class VideoButtonWithSkip;
} // namespace Qorv

namespace Entities {

class AfterLevelConfig;
class DungeonGameMode;
class OfferDefinitionProvider;
enum class MultiplierType;

class AfterLevelWindowController : public WindowController<LevelWorld> {
public:
    static void Describe(TypeBuilder<AfterLevelWindowController>& type);

    // Whether a multiplier is offered in this opening.
    bool ShowMultiplier() const { return showMultiplier_; }
    void ShowMultiplier(bool show) { showMultiplier_ = show; }

protected:
    void PrepareToOpenWindow(const Ref<LevelWorld>& world) override;
    void OnWindowOpening() override;
    void OnWindowOpened() override;
    void OnWindowClosed(bool onPreload) override;
    void OnAppPause(bool isPaused) override;

private:
    using Segment = LuckyWheelController::Segment;
    using Displays = std::vector<Ref<CurrencyDisplay>>;

    void ShowOutcome(const LevelWorld& world, bool isVictory);
    void PrepareClassic(const LevelWorld& world);
    void PrepareDungeon(const DungeonGameMode& mode, bool isVictory);
    void ShowAmount(const Displays& displays, float factor) const;

    void SetUpMultiplier();
    void SetUpButton();
    void SetUpLuckyWheel();
    void SetUpBounceBar();
    void ListenToBar();
    bool Offers(MultiplierType type) const;

    bool IsNoThanksGated() const;
    void ArmNoThanks();
    void RevealNoThanks();
    void HideNoThanks();
    void CloseButtonsLive(bool isLive);

    void SpinWheel();
    void StopWheel();
    void OnWheelStopped(const Segment& segment);
    void Tick(const Segment&);

    void PreviewBarSegment(const Segment& segment) { ShowAmount(MultipliedAmountDisplays_, MultiplierOf(segment)); }
    void StopBar();
    void OnBarStopped(const Segment& segment) { barSegment_ = segment; }
    void OnBarVideoSkipped();
    void OnBarStoppedByToken(const Segment& segment);
    void PayBarSegment();
    void RestartBar();

    float MultiplierOf(const Segment& segment) const;
    bool TryApplyMultiplier(const Segment& segment);

    void MultiplyReward(float factor);
    void ClaimWithButtonMultiplier();
    void Claim();
    void Grant(IGlobalRewardClaimer& claimer);
    void DropListeners();

    bool AreFirstTicketsDue() const;
    bool TryGiveFirstTickets();

    Ref<SceneObject> VictoryStagel_, DefeatStagel_;
    std::vector<Ref<Button>> CloseButtons_;
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<SceneObject> RewardSection_; // A lost dungeon hides it, so the state "Classic" must show it.
    // What the buttons would pay.
    Displays PlainAmountDisplays_, MultipliedAmountDisplays_;
    Ref<AMultiStateBehaviour> GameModeMultiStateBehaviour_;
    Ref<AfterLevelConfig> AfterLevelConfig_;
    Ref<AMultiStateBehaviour> MultiplierTypeState_;
    Ref<VideoButton> MultiplierButton_;
    Ref<Text> MultiplierText_;
    Ref<LuckyWheelController> LuckyWheelController_;
    Ref<VideoButtonWithSkip> SpinLuckyWheelButton_;
    Ref<LuckyWheelController> BounceBarController_;
    Ref<VideoButtonWithSkip> StopBounceBarButton_;
    Ref<TweenAnimationController> AfterMultiplierAnimation_;
    Ref<Button> SkipLuckyWheelButton_;
    Ref<OfferDefinitionProvider> SkipItLevelOffer_;
    Ref<AVariable<int>> GamesPlayedVariable_;

    Ref<IRewardInstance> reward_;                  // All of it, as it is shown.
    Ref<IRewardInstance> owed_;                    // What the player doesn't have of it yet, if anything.
    std::vector<Ref<ClaimResultContext>> granted_; // What they have, but haven't seen arrive.
    bool showMultiplier_ = false;
    RoutineHandle noThanksReveal_;
    Segment barSegment_;
};

} // namespace Entities
