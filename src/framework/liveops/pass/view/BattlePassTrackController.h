#pragma once
// The head of one track's column: its look, whether it is open, and the way to buy it.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/offers/view/AOfferDisplay.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Qorv {

class WindowDefinition;

class BattlePassTrackController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<BattlePassTrackController>& type);

    // The index counts the tracks of the pass.
    void SetModuleID(const Ref<BattlePassSeasonModule>& pass, int trackIndex);

protected:
    void OnCreate() override;

private:
    void OnTrackUnlocked(PassTrackRef track);
    void UpdateVisuals() const;
    void ShowOffer() const;
    void OpenUnlockWindow();

    Ref<AOfferDisplay<>> OfferDisplay_;
    Ref<Button> OpenUnlockWindowButton_;
    Ref<WindowDefinition> UnlockWindow_;
    Ref<AToggleableBehaviour> UnlockedToggle_;
    Ref<AToggleableBehaviour> OfferAvailableToggle_; // It is switched only if there is an offer display.
    VisualSwitcherBundle VisualSwitchers_;

    Ref<BattlePassSeasonModule> pass_;
    PassTrackRef track_;
};

} // namespace Qorv
