#pragma once
// Sells one track of a pass, and shows what it gives at once and in all. It closes when a track of that pass opens, and
// when the season ends.

#include "framework/liveops/pass/view/BattlePassWindowContexts.h"
#include "framework/liveops/seasons/SeasonState.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/view/windows/WindowController.h"

namespace Qorv {
class ARewardInstanceDisplayController;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class OfferDisplay;

class BattlePassUnlockWindowController : public WindowController<BattlePassTrackContext> {
public:
    static void Describe(TypeBuilder<BattlePassUnlockWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<BattlePassTrackContext>& context) override;
    void OnWindowClosed(bool onPreload) override;

private:
    void ShowOffer(const BattlePassTrackDefinition& track) const;
    void ShowRewards(const BattlePassSeasonModule& pass, const PassTrackRef& track) const;
    void CleanRewards() const;
    static bool CanPurchaseAll(const Ref<BattlePassSeasonModule>& pass);
    void OnTrackUnlocked(PassTrackRef) { CloseWindow(); }
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state);

    Ref<OfferDisplay> OfferDisplay_;
    VisualSwitcherBundle VisualSwitchers_;
    // It is on for one of several passes, as long as none of them has a bought track.
    Ref<AToggleableBehaviour> TogglePurchaseAll_;
    Ref<RectTransform> RewardContainer_;
    Ref<ARewardInstanceDisplayController> UnlockableRewardDisplay_;
    Ref<ARewardInstanceDisplayController> ClaimableRewardDisplay_;
};

} // namespace Entities
