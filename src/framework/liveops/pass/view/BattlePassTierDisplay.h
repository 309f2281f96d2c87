#pragma once
// The row of one tier: its number, its place beside the player's tier, a button to skip, and a cell for each track.

#include "framework/liveops/pass/view/BattlePassScrollerItem.h"

namespace Engine {
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {

class AMultiStateBehaviour;
class AToggleableBehaviour;
class BattlePassRewardDisplay;
class WindowDefinition;

enum class TierState { Locked, Unlocked, Current, Next };

class BattlePassTierDisplay : public BattlePassScrollerItem {
public:
    struct RewardDisplayPair {
        static void Describe(TypeBuilder<RewardDisplayPair>& type);

        PassTrackRef Track;
        Ref<BattlePassRewardDisplay> Display;
    };

    static void Describe(TypeBuilder<BattlePassTierDisplay>& type);

    void SetData(const Ref<BattlePassScrollerItemData>& data) override;
    void RefreshCellView() override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void UpdateDisplay();
    TierState State() const;
    void UpdateRewards();
    void Claim(PassTrackRef track);
    void OpenSkipWindow();

    Ref<TextBlock> TierText_;
    Ref<Button> SkipTierButton_;
    Ref<WindowDefinition> SkipTierWindow_;
    Ref<AMultiStateBehaviour> CurrentTierState_;
    Ref<AToggleableBehaviour> IsLastToggle_;
    Ref<AToggleableBehaviour> AreTiersSkippable_; // It is on in every row; the states say which has the button.
    std::vector<RewardDisplayPair> RewardDisplays_;

    Ref<BattlePassSeasonModule> pass_;
    int tierIndex_ = -1;
    BattlePassClaimMode claimMode_ = BattlePassClaimMode::Single;
};

} // namespace Qorv
