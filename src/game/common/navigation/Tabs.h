#pragma once
// Tabs inside a screen or window, of which the group keeps one selected. A tab's toggles do the rest: they highlight it
// and show its page.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
class ICondition;
} // namespace Qorv

namespace Entities {

class TabController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<TabController>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }
    void SetState(bool state, bool immediate);
    // The lock is only shown: a locked tab can be selected all the same.
    void RefreshUnlockState();

private:
    Ref<Engine::Button> Button_;
    std::vector<Ref<AToggleableBehaviour>> Toggles_;
    Ref<ICondition> UnlockCondition_;
    Ref<AToggleableBehaviour> UnlockState_;
};

class TabGroupController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<TabGroupController>& type);

    const Ref<TabController>& CurrentTab() const { return currentTab_; }
    // None deselects them all.
    void SelectTab(const Ref<TabController>& tab, bool immediate);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    std::vector<Ref<TabController>> Tabs_;
    Ref<TabController> DefaultTab_;

    Ref<TabController> currentTab_;
};

} // namespace Entities
