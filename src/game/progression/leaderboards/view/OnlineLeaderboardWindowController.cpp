/*
 * Leads the choice of a tab to the board that is shown. A tab button calls SetTab directly, a
 * variant button first looks up the first tab of its kind, and the context of the window gives the
 * tab to start with. SetTab marks the buttons and hands the board to the leaderboard controller,
 * with currentTab_ keeping it from loading the same one twice. The listener for a new name lives
 * from the preparation of the window until its closing.
 */
#include "game/progression/leaderboards/view/OnlineLeaderboardWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/online/account/ChangeNameWindowController.h"
#include "game/online/identity/PublicProfileManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "game/progression/leaderboards/view/OnlineLeaderboardController.h"

#include <algorithm>

namespace Entities {

REGISTER_ENUM(LeaderboardTab, TotalInventoryPower, TotalAges, TotalDungeonProgress, WeeklyCoinsCollected, WeeklyEnemies,
              WeeklyQuestPoints);
REGISTER_TYPE(OnlineLeaderboardWindowController);

void LeaderboardTabData::Describe(TypeBuilder<LeaderboardTabData>& type) {
    type.Base<TabData<LeaderboardTab>>();
    type.Field("Definition", &LeaderboardTabData::Definition_);
}

void OnlineLeaderboardWindowController::Describe(TypeBuilder<OnlineLeaderboardWindowController>& type) {
    using Self = OnlineLeaderboardWindowController;
    type.Base<AWindowController>();
    type.Field("Tabs", &Self::Tabs_);
    type.Field("Variants", &Self::Variants_);
    type.Field("LeaderboardController", &Self::LeaderboardController_);
    type.Field("VariantActiveState", &Self::VariantActiveState_);
    type.Field("ChangeNameWindow", &Self::ChangeNameWindow_);
}

// The buttons belong to the window, so they stay wired as long as it lives.
void OnlineLeaderboardWindowController::OnCreate() {
    WindowController::OnCreate();
    // The handlers are held by buttons that belong to the window, so a strong reference here would
    // keep the window alive through its own buttons.
    const WeakRef<OnlineLeaderboardWindowController> window(this);
    for (const LeaderboardTabData& tab : Tabs_)
        tab.Button()->OnClick().Add([window, value = tab.Tab()] { window->SetTab(value); });
    for (const LeaderboardVariantTabData& variant : Variants_)
        variant.Button()->OnClick().Add([window, value = variant.Tab()] { window->SetFirstTabOfVariant(value); });
}

void OnlineLeaderboardWindowController::PrepareToOpenWindow(const Any& context) {
    WindowController::PrepareToOpenWindow(context.HasValue() ? context : DefaultContext());
}

void OnlineLeaderboardWindowController::PrepareToOpenWindow(const OnlineLeaderboardWindowContext& context) {
    // Lets the boards look for a period that ended unnoticed, for instance while they couldn't be
    // reached, before the first one is shown.
    if (const auto manager = OnlineLeaderboardsManager::Find()) manager->CheckAllLastVersionChecked();
    // Kept in a member so that closing takes the listener off the same manager that it was added
    // to.
    profileManager_ = AGame::Service<PublicProfileManager>();
    if (profileManager_)
        profileManager_->NameChangedSignal().AddListener(Bind<&OnlineLeaderboardWindowController::OnNameChanged>(this));
    SetTab(context.TargetTab);
}

// The buttons are marked before the early return, so they are right even when no board is loaded.
// A tab that isn't in Tabs_ leaves them all inactive and the shown board as it is.
void OnlineLeaderboardWindowController::SetTab(LeaderboardTab tab) {
    for (const LeaderboardTabData& data : Tabs_)
        data.SetActive(data.Tab() == tab);
    const auto selected = std::ranges::find(Tabs_, tab, &LeaderboardTabData::Tab);
    if (selected == Tabs_.end() || currentTab_ == tab) return;

    currentTab_ = tab;
    ShowVariant(selected->Definition()->Variant());
    LeaderboardController_->SetLeaderboard(selected->Definition());
}

void OnlineLeaderboardWindowController::ShowVariant(LeaderboardVariant variant) {
    VariantActiveState_->ApplyState(variant);
    for (const LeaderboardVariantTabData& data : Variants_)
        data.SetActive(data.Tab() == variant);
}

// The order of Tabs_ decides which board a variant opens with. A variant without a tab changes
// nothing.
void OnlineLeaderboardWindowController::SetFirstTabOfVariant(LeaderboardVariant variant) {
    const auto first =
        std::ranges::find(Tabs_, variant, [](const LeaderboardTabData& tab) { return tab.Definition()->Variant(); });
    if (first != Tabs_.end()) SetTab(first->Tab());
}

void OnlineLeaderboardWindowController::OnWindowOpened() {
    const auto manager = OnlineLeaderboardsManager::Find();
    if (!manager) return;
    // Both conditions must hold: not asked before, and still under the fallback name.
    if (!manager->PromptedForNameChange() && HasChosenNoName())
        AGame::Service<WindowManager>()->OpenWindowOnRoot(ChangeNameWindow_,
                                                          ChangeNameWindowContext{.OpenedInLeaderboards = true});
    // Set even if no name window was opened, so a player who already had a name won't be asked
    // later either.
    manager->PromptedForNameChange(true);
    manager->HasSeenNewWeek(true);
}

// Without the profile service this is false, and nobody is asked for a name that couldn't be
// compared.
bool OnlineLeaderboardWindowController::HasChosenNoName() const {
    return profileManager_ && profileManager_->PlayerName() == profileManager_->FallBackUserName();
}

// Loads the current board again, because the entries carry the names. SetTab wouldn't do, as it
// returns early for the tab that is already chosen.
void OnlineLeaderboardWindowController::OnNameChanged(std::string) {
    LeaderboardController_->LoadLeaderboard();
}

// A window that is kept must load its board anew when it is next opened.
void OnlineLeaderboardWindowController::OnWindowClosing() {
    // Without this, SetTab would take the same tab for one already shown and return before loading
    // it.
    currentTab_.reset();
    if (profileManager_)
        profileManager_->NameChangedSignal().RemoveListener(
            Bind<&OnlineLeaderboardWindowController::OnNameChanged>(this));
}

} // namespace Entities
