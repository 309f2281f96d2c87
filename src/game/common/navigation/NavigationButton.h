#pragma once
// One button of the navigation bar. It takes its name, look and lock from its screen's definition; the bar tells it
// when it is the selected one. Everything but the definition is optional.

#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Engine {
class Button;
class TextBinder;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class ColorVisualSwitcher;
class SpriteVisualSwitcher;
} // namespace Qorv

namespace Entities {

class NavigationScreenDefinition;

class NavigationButton : public Component {
public:
    static void Describe(TypeBuilder<NavigationButton>& type);

    const Ref<NavigationScreenDefinition>& ScreenDefinition() const { return ScreenDefinition_; }
    Signal<NavigationButton&>& ButtonClicked() { return buttonClicked_; }

    bool Selected() const { return selected_; }
    void SetHighlighted(bool state, bool immediate);

protected:
    void OnCreate() override;

private:
    void RefreshVisual();
    void ShowUnlockState(bool isUnlocked);
    void OnClick() { buttonClicked_.Dispatch(*this); }

    Ref<NavigationScreenDefinition> ScreenDefinition_;
    Ref<Button> Button_;
    Ref<TextBinder> NameText_;
    Ref<TextBinder> ConditionText_; // Says when the screen opens.
    Ref<ColorVisualSwitcher> GraphicColors_;
    Ref<SpriteVisualSwitcher> ImageSprites_;
    Ref<AToggleableBehaviour> LockedToggle_; // On once the screen is unlocked.
    TweenAnimationField EnableAnim_;
    TweenAnimationField DisableAnim_;

    Signal<NavigationButton&> buttonClicked_;
    bool selected_ = false;
};

} // namespace Entities
