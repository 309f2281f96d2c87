#pragma once
// The summary of a pass: its tier, the way to the next, the season's time and look, and what state it is in. All its
// parts are optional. It follows the points while it is shown.

#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Slider;
class TextBlock;
} // namespace Engine

namespace Qorv {

class AMultiStateBehaviour;
class ColorVisualSwitcher;
class LocalizedStringVisualSwitcher;
class MultiBattlePassSeasonModule;
class SeasonalityManager;
class SimpleTimerView;
class SpriteVisualSwitcher;
class TembrelVisualSwitcher;

enum class BattlePassDisplayState { InProgress, ClaimReward, NewSeason, Completed, InBonusBank, Locked };

class BattlePassDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<BattlePassDisplay>& type);

    // Shows the running season's pass with that ID. A missing ID changes nothing.
    void SetModule(const Ref<SeasonModuleID>& passID);
    void SetModule(const Ref<BattlePassSeasonModule>& pass);
    void UpdateData();
    bool IsMultiPass() const { return bool(multiPass_); }

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    void MigrateSwitchers();
    void OnSeasonsReady(Ref<SeasonalityManager> seasons);
    void Listen();
    void StopListening();
    void OnProgress(int, int) { UpdateData(); }

    void ShowLook() const;
    void ShowProgress() const;
    void ShowStates() const;
    BattlePassDisplayState ProgressState() const;

    VisualSwitcherBundle VisualSwitcher_;
    // These four are the older form of the bundle.
    Ref<LocalizedStringVisualSwitcher> LocalizedStrings_;
    Ref<ColorVisualSwitcher> GraphicColors_;
    Ref<SpriteVisualSwitcher> ImageSprites_;
    Ref<TembrelVisualSwitcher> Tembrels_;
    Ref<TextBlock> CurrentTierText_;
    Ref<TextBlock> RewardProgressText_;
    Ref<Slider> RewardProgressSlider_;
    Ref<SimpleTimerView> SeasonTimer_;
    Ref<AMultiStateBehaviour> SeasonState_;
    Ref<AMultiStateBehaviour> ProgressState_;
    bool IgnoreClaimState_ = false;
    Ref<AMultiStateBehaviour> HighestPassUnlockedState_; // Its states are named after the tracks' indices.
    Ref<AToggleableBehaviour> IsMultiPassToggle_;

    Ref<SeasonalityManager> seasons_;
    Ref<BattlePassSeasonModule> pass_;
    Ref<MultiBattlePassSeasonModule> multiPass_;
};

// Gives a display the pass of its controller's season.
class BattlePassDisplayComponent : public AUniqueSeasonModuleComponent<BattlePassSeasonModule> {
public:
    static void Describe(TypeBuilder<BattlePassDisplayComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<BattlePassDisplay> Display_;
};

} // namespace Qorv
