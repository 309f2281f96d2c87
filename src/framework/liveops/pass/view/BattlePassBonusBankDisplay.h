#pragma once
// The cell under the last tier: what has gathered in the bonus bank, and the button that pays it out.

#include "framework/liveops/pass/view/BattlePassScrollerItem.h"

namespace Engine {
class Button;
class TextBinder;
} // namespace Engine

namespace Qorv {

class AMultiStateBehaviour;
class ARewardInstanceDisplayController;

class BattlePassBonusBankDisplay : public BattlePassScrollerItem {
public:
    enum class BonusBankState { Disabled, Empty, ReadyToClaim, Completed };

    static void Describe(TypeBuilder<BattlePassBonusBankDisplay>& type);

    void SetData(const Ref<BattlePassScrollerItemData>& data) override;

protected:
    void OnCreate() override;

private:
    void Claim();
    void UpdateDisplay();
    BonusBankState State() const;

    Ref<AMultiStateBehaviour> MainState_;
    Ref<TextBinder> DescParams_; // Its text may have the gaps MAXTIER and APVALUE.
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<Button> ClaimButton_;

    Ref<BattlePassSeasonModule> pass_;
};

} // namespace Qorv
