#pragma once
// The window of the running season's pass: the heads of its tracks over the list of tiers, and a button that claims
// all. Of several passes it opens on the one that earns, and follows the swap buttons.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/liveops/seasons/SeasonState.h"
#include "framework/utils/collections/ToggleableField.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class BattlePassScrollerController;
class BattlePassTrackController;
class MultiBattlePassSeasonModule;
class SeasonalityManager;
class SeasonInstance;
class SeasonModuleID;
} // namespace Qorv

namespace Entities {

class BattlePassWindow : public WindowController<> {
public:
    static constexpr int REWARDS_TO_SHOW_CLAIM_ALL = 3;

    static void Describe(TypeBuilder<BattlePassWindow>& type);

    BattlePassClaimMode ClaimMode() const;

protected:
    void PrepareToOpenWindow() override;
    void OnWindowOpening() override;
    void OnWindowOpened() override;
    void OnWindowClosed(bool onPreload) override;

private:
    bool TryShowPass(const Ref<SeasonModuleID>& passID);
    void UpdateClaimAllButton() const;
    void RegisterPass();
    void UnregisterPass();
    void ScrollToCurrentTier() const;

    void OnTrackUnlocked(PassTrackRef) { Refresh(); }
    void OnTierLevelUp(int, int) { Refresh(); }
    void OnTierRewardClaimed(int, PassTrackRef) { Refresh(); }
    void Refresh() const;
    void OnDisplayedPassChanged(Ref<SeasonModuleID> passID);
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state);
    void ClaimAll();

    ToggleableField<BattlePassClaimMode> OverrideClaimMode_;
    Ref<Button> ClaimAllButton_;
    Ref<BattlePassScrollerController> ScrollerController_;
    std::vector<Ref<BattlePassTrackController>> TracksControllers_;
    Ref<SeasonModuleID> MultiBattlePassModuleID_;
    Ref<SeasonModuleID> DefaultBattlePassModuleID_;
    Ref<AToggleableBehaviour> IsMultiBattlePass_;

    Ref<SeasonalityManager> seasons_;
    Ref<BattlePassSeasonModule> activeModule_;
    Ref<MultiBattlePassSeasonModule> multiPass_;
};

} // namespace Entities
