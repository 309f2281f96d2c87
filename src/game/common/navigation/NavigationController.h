#pragma once
// The navigation bar at the bottom. It highlights the button of the active screen, and a tap on another button that is
// unlocked changes the screen. The ViewExtensions service holds it.

#include "engine/Engine.h"

namespace Qorv {
class IScreenDefinition;
class IScreenDetail;
class ScreenManager;
} // namespace Qorv

namespace Entities {

class NavigationButton;
class NavigationScreenDefinition;

class NavigationController : public Component {
public:
    static void Describe(TypeBuilder<NavigationController>& type);

    void SetVisibility(bool isVisible);
    // A screen without a button leaves the highlight where it is.
    void SetScreen(const Ref<IScreenDefinition>& screen, bool immediate);
    void SetCurrentScreen(bool immediate);

protected:
    void OnCreate() override;

private:
    void OnScreenManagerReady(Ref<ScreenManager> screenManager);
    // So that the highlight moves while the screens still blend.
    void OnNewScreenShown(Ref<IScreenDetail> screen);
    void OnScreenChanged(Ref<IScreenDefinition>) { SetCurrentScreen(false); }
    void OnButtonClicked(NavigationButton& button);

    Ref<SceneObject> Root_;
    Ref<NavigationScreenDefinition> DefaultScreen_;
    std::vector<Ref<NavigationButton>> Buttons_;

    Ref<ScreenManager> screenManager_;
};

} // namespace Entities
