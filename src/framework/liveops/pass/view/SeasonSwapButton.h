#pragma once
// Stands for one of a season's several passes, in that pass's look. A MultiBattlePassComponent drives it.

#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Engine {
class Button;
} // namespace Engine

namespace Qorv {

class AToggleableBehaviour;
class SeasonModuleID;

class SeasonSwapButton : public Component {
public:
    static void Describe(TypeBuilder<SeasonSwapButton>& type);

    void SetSeasonModuleID(const Ref<SeasonModuleID>& passID);
    // The button has a pass at all; that pass is the one shown; it is the one that earns.
    void SetButtonAvailable(bool isAvailable);
    void SetButtonSelected(bool isSelected);
    void SetButtonActive(bool isActive);
    Signal<Ref<SeasonModuleID>>& SignalSeasonSwapButtonClicked() { return clicked_; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClicked() { clicked_.Dispatch(passID_); }

    Ref<Button> Button_;
    Ref<AToggleableBehaviour> AvailableToggle_;
    Ref<AToggleableBehaviour> ActiveToggle_;
    Ref<AToggleableBehaviour> SelectedToggle_;
    VisualSwitcherBundle VisualSwitcher_;

    Ref<SeasonModuleID> passID_;
    Signal<Ref<SeasonModuleID>> clicked_;
};

} // namespace Qorv
