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
#include "game/shell/afterlevel/BattlePayout.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class AMultiStateBehaviour;
class ARewardInstanceDisplayController;
class CurrencyDisplay;
template <class T> class AVariable;
class TweenAnimationController;
class VideoButton;
class VideoButtonWithSkip;
} // namespace Qorv

namespace Entities {

class AfterLevelConfig;
class AMultiplier;
class DungeonGameMode;
class LuckyWheelController;
class OfferDefinitionProvider;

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
    void OnAppPause(bool) override { GrantInBackground(); }

private:
    using Displays = std::vector<Ref<CurrencyDisplay>>;

    void ShowOutcome(const LevelWorld& world, bool isVictory);
    void PrepareClassic(const LevelWorld& world);
    void PrepareDungeon(const DungeonGameMode& mode, bool isVictory);
    void ShowAmount(const Displays& displays, float factor) const;

    void SetUpMultiplier();
    Ref<AMultiplier> MakeMultiplier() const;
    void PreviewFactor(float factor) { ShowAmount(MultipliedAmountDisplays_, factor); }
    void OnPlayingChanged(bool isPlaying) { isPlaying ? HideNoThanks() : RevealNoThanks(); }
    void OnFactorWon(float factor);

    bool IsNoThanksGated() const;
    void ArmNoThanks();
    void RevealNoThanks();
    void HideNoThanks();
    void CloseButtonsLive(bool isLive);

    void Claim();
    void EndChoice();
    void GrantInBackground();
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

    BattlePayout payout_;
    Ref<AMultiplier> multiplier_; // While one is offered.
    bool showMultiplier_ = false;
    RoutineHandle noThanksReveal_;
};

} // namespace Entities
