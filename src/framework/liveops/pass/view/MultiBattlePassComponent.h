#pragma once
// Lets the player look through a season's several passes, and choose the one that earns. Every refresh goes back to it.

#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"

namespace Engine {
class Button;
} // namespace Engine

namespace Qorv {

class BattlePassDisplay;
class SeasonSwapButton;

class MultiBattlePassComponent : public AUniqueSeasonModuleComponent<MultiBattlePassSeasonModule> {
public:
    static void Describe(TypeBuilder<MultiBattlePassComponent>& type);

protected:
    void InitializeModule() override;
    void TerminateModule() override;
    void Refresh() override;

private:
    void Swap(Ref<SeasonModuleID> passID);
    void Activate();
    void ShowDisplayedPass() const;
    void UpdateButtons() const;

    Ref<BattlePassDisplay> BattlePassDisplay_;
    std::vector<Ref<SeasonSwapButton>> SeasonSwapButton_;
    Ref<Button> BattlePassActivateButton_;
    Ref<AToggleableBehaviour> PassActiveToggle_; // It is on while the pass that is shown earns.

    Ref<SeasonModuleID> displayedBattlePassModule_;
};

} // namespace Qorv
