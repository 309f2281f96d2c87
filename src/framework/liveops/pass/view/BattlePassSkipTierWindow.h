/*
 * Ties a purchase button and an optional reward display to one pass. The pass is looked up when
 * the window opens, and the handlers for the purchase and for closing then work on it.
 */
#pragma once
// Sells the next track tier of a pass. It is opened with a BattlePassWindowContext.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/liveops/seasons/SeasonState.h"
#include "framework/view/windows/BaseWindowController.h"

namespace Qorv {

class ARewardInstanceDisplayController;
class PurchaseWithCurrencyButton;
class SeasonInstance;

class BattlePassSkipTierWindow : public BaseWindowController {
public:
    static void Describe(TypeBuilder<BattlePassSkipTierWindow>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;
    void OnWindowClosed(bool onPreload) override;

private:
    void ShowNextRewards() const;
    void OnPurchaseSuccess();
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state);

    Ref<PurchaseWithCurrencyButton> PurchaseButton_;
    // May be left unset; the window then sells the tier without showing its rewards.
    Ref<ARewardInstanceDisplayController> TierRewards_;

    // Null until an opening has found the pass.
    Ref<BattlePassSeasonModule> pass_;
};

} // namespace Qorv
