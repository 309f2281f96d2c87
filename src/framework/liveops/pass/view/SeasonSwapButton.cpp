/*
 * Stands for one pass on a button that the player can pick. Its owner gives it an ID, from which
 * it looks up the look of that pass, and sets the available, selected and active states one by
 * one; the button works out none of them itself. It listens for clicks while it is enabled.
 */
#include "framework/liveops/pass/view/SeasonSwapButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(SeasonSwapButton);

void SeasonSwapButton::Describe(TypeBuilder<SeasonSwapButton>& type) {
    type.Base<Component>();
    type.Field("Button", &SeasonSwapButton::Button_).Required();
    type.Field("AvailableToggle", &SeasonSwapButton::AvailableToggle_);
    type.Field("ActiveToggle", &SeasonSwapButton::ActiveToggle_).Required();
    type.Field("SelectedToggle", &SeasonSwapButton::SelectedToggle_).Required();
    type.Field("VisualSwitcher", &SeasonSwapButton::VisualSwitcher_);
}

void SeasonSwapButton::OnEnable() {
    Button_->OnClick().Add(Bind<&SeasonSwapButton::OnClicked>(this));
}

void SeasonSwapButton::OnDisable() {
    // The button is checked here because it may already be gone when the component is disabled.
    if (Button_) Button_->OnClick().Remove(Bind<&SeasonSwapButton::OnClicked>(this));
}

void SeasonSwapButton::SetSeasonModuleID(const Ref<SeasonModuleID>& passID) {
    // The ID is kept even if no active season has the pass; the visuals then stay as they were.
    passID_ = passID;
    const auto seasons = AGame::Service<SeasonalityManager>();
    if (Ref<BattlePassSeasonModule> pass; seasons && seasons->TryGetActiveUniqueModule(passID, pass))
        VisualSwitcher_.ApplyPresets(pass->VisualBundle());
}

void SeasonSwapButton::SetButtonAvailable(bool isAvailable) {
    // This toggle is optional, while the other two are marked as required in Describe and are used
    // without a check.
    if (AvailableToggle_) AvailableToggle_->State(isAvailable);
}

void SeasonSwapButton::SetButtonSelected(bool isSelected) {
    SelectedToggle_->State(isSelected);
}

void SeasonSwapButton::SetButtonActive(bool isActive) {
    ActiveToggle_->State(isActive);
}

} // namespace Qorv
