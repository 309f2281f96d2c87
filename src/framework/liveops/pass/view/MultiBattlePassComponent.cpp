/*
 * Keeps two choices apart: the pass on display, which is held here, and the active pass, which the
 * module holds. Refresh sets the first back to the second, a swap button changes the displayed
 * one, and the activate button makes the displayed pass the active one. With a module present,
 * each of these paths ends in UpdateButtons, which works out the buttons afresh from the module's
 * list and the two IDs.
 */
#include "framework/liveops/pass/view/MultiBattlePassComponent.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/pass/view/BattlePassDisplay.h"
#include "framework/liveops/pass/view/SeasonSwapButton.h"

namespace Qorv {

REGISTER_TYPE(MultiBattlePassComponent);

void MultiBattlePassComponent::Describe(TypeBuilder<MultiBattlePassComponent>& type) {
    using Self = MultiBattlePassComponent;
    type.Base<AUniqueSeasonModuleComponent>();
    type.Field("BattlePassDisplay", &Self::BattlePassDisplay_);
    type.Field("SeasonSwapButton", &Self::SeasonSwapButton_);
    type.Field("BattlePassActivateButton", &Self::BattlePassActivateButton_);
    type.Field("PassActiveToggle", &Self::PassActiveToggle_);
}

void MultiBattlePassComponent::InitializeModule() {
    // TerminateModule builds the same weak bindings again to take these listeners off, so a change
    // to one place has to be made in the other.
    if (BattlePassActivateButton_)
        BattlePassActivateButton_->OnClick().Add(Bind<&MultiBattlePassComponent::Activate>(this).Weak());
    for (const Ref<SeasonSwapButton>& button : SeasonSwapButton_)
        button->SignalSeasonSwapButtonClicked().AddListener(Bind<&MultiBattlePassComponent::Swap>(this).Weak());
}

void MultiBattlePassComponent::TerminateModule() {
    if (BattlePassActivateButton_)
        BattlePassActivateButton_->OnClick().Remove(Bind<&MultiBattlePassComponent::Activate>(this).Weak());
    for (const Ref<SeasonSwapButton>& button : SeasonSwapButton_)
        if (button)
            button->SignalSeasonSwapButtonClicked().RemoveListener(Bind<&MultiBattlePassComponent::Swap>(this).Weak());
    // The base comes last, after this component's own listeners are off.
    AUniqueSeasonModuleComponent::TerminateModule();
}

void MultiBattlePassComponent::Refresh() {
    if (!Module()) return;
    displayedBattlePassModule_ = Module()->GetActiveBattlePassModule();
    ShowDisplayedPass();
}

void MultiBattlePassComponent::Swap(Ref<SeasonModuleID> passID) {
    displayedBattlePassModule_ = passID;
    // The module is told which pass is on show, while the active one stays as it is until
    // Activate.
    Module()->SetDisplayedBattlePassModule(passID);
    ShowDisplayedPass();
}

void MultiBattlePassComponent::Activate() {
    Module()->SetActiveBattlePassModule(displayedBattlePassModule_);
    // The displayed pass has not changed, so the display is not set again; just the toggles depend
    // on which pass is active.
    UpdateButtons();
}

void MultiBattlePassComponent::ShowDisplayedPass() const {
    if (BattlePassDisplay_) BattlePassDisplay_->SetModule(displayedBattlePassModule_);
    UpdateButtons();
}

void MultiBattlePassComponent::UpdateButtons() const {
    const std::vector<Ref<SeasonModuleID>>& passIDs = Module()->BattlePassModules();
    const Ref<SeasonModuleID> activeID = Module()->GetActiveBattlePassModule();
    if (PassActiveToggle_) PassActiveToggle_->State(displayedBattlePassModule_ == activeID);
    // Buttons and passes are matched by position. With 4 buttons and 2 passes, buttons 0 and 1 are
    // filled, while 2 and 3 are marked unavailable and keep their other settings. A pass beyond
    // the last button gets none.
    for (std::size_t index = 0; index < SeasonSwapButton_.size(); ++index) {
        SeasonSwapButton& button = *SeasonSwapButton_[index];
        button.SetButtonAvailable(index < passIDs.size());
        if (index >= passIDs.size()) continue;
        button.SetSeasonModuleID(passIDs[index]);
        // Selected marks the pass on display and active marks the one the module uses, so after a
        // swap the two can be on different buttons.
        button.SetButtonSelected(passIDs[index] == displayedBattlePassModule_);
        button.SetButtonActive(passIDs[index] == activeID);
    }
}

} // namespace Qorv
