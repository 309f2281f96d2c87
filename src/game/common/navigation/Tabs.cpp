/*
 * Shows one tab of a group at a time. A click leads to SelectTab, which tells each tab whether it
 * is the chosen one, and the tab passes that on to its toggles. Empty entries in either list are
 * skipped.
 */
#include "game/common/navigation/Tabs.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/data/logic/ICondition.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(TabController);
REGISTER_TYPE(TabGroupController);

void TabController::Describe(TypeBuilder<TabController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &TabController::Button_);
    type.Field("Toggles", &TabController::Toggles_);
    type.Field("UnlockCondition", &TabController::UnlockCondition_);
    type.Field("UnlockState", &TabController::UnlockState_);
}

void TabController::SetState(bool state, bool immediate) {
    // The condition isn't watched, so each selection is used to evaluate it anew, for the tabs
    // that aren't chosen as well.
    RefreshUnlockState();
    for (const Ref<AToggleableBehaviour>& toggle : Toggles_)
        if (toggle) toggle->SetState(state, immediate);
}

void TabController::RefreshUnlockState() {
    if (UnlockState_) UnlockState_->State(ConditionExtensions::TryEvaluate(UnlockCondition_));
}

void TabGroupController::Describe(TypeBuilder<TabGroupController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Tabs", &TabGroupController::Tabs_);
    type.Field("DefaultTab", &TabGroupController::DefaultTab_);
}

void TabGroupController::OnCreate() {
    AViewBehaviour::OnCreate();
    for (const Ref<TabController>& tab : Tabs_) {
        if (!tab) continue;
        tab->Button()->OnClick().Add(Bind(this, [tab](TabGroupController& group) { group.SelectTab(tab, false); }));
    }
}

void TabGroupController::OnStart() {
    // Null matches no tab, so this first call switches all of them off at once. The default tab
    // then comes on from a known state: with tabs A and B and default A, they get false, false and
    // then true, false.
    SelectTab(nullptr, true);
    SelectTab(DefaultTab_, false);
}

void TabGroupController::SelectTab(const Ref<TabController>& tab, bool immediate) {
    for (const Ref<TabController>& each : Tabs_)
        if (each) each->SetState(each == tab, immediate);
    currentTab_ = tab;
}

} // namespace Entities
