/*
 * Fills a navigation button from its screen definition, keeps its lock up to date and animates its
 * highlight. OnCreate sets all this up once; later changes come in through the definition's signal
 * and through SetHighlighted. Clicks go out as a signal even while the screen is locked, so the
 * listener has to check the lock.
 */
#include "game/common/navigation/NavigationButton.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitchers.h"
#include "game/common/navigation/NavigationScreenDefinition.h"

namespace Entities {

REGISTER_TYPE(NavigationButton);

void NavigationButton::Describe(TypeBuilder<NavigationButton>& type) {
    type.Base<Component>();
    type.Field("ScreenDefinition", &NavigationButton::ScreenDefinition_);
    type.Field("Button", &NavigationButton::Button_);
    type.Field("NameText", &NavigationButton::NameText_);
    type.Field("ConditionText", &NavigationButton::ConditionText_);
    type.Field("GraphicColors", &NavigationButton::GraphicColors_);
    type.Field("ImageSprites", &NavigationButton::ImageSprites_);
    type.Field("LockedToggle", &NavigationButton::LockedToggle_);
    type.Field("EnableAnim", &NavigationButton::EnableAnim_);
    type.Field("DisableAnim", &NavigationButton::DisableAnim_);
}

void NavigationButton::OnCreate() {
    if (Button_) Button_->OnClick().Add(Bind<&NavigationButton::OnClick>(this));
    // Without a definition the button still reports its clicks, but there is nothing to show and
    // no lock to follow.
    if (!ScreenDefinition_) return;
    RefreshVisual();
    // The signal only tells of checks still to come, so the present state is shown by hand.
    ShowUnlockState(ScreenDefinition_->UnlockState());
    ScreenDefinition_->UnlockStateChanged().AddListener(Bind<&NavigationButton::ShowUnlockState>(this));
}

void NavigationButton::RefreshVisual() {
    if (NameText_) NameText_->StringReference(ScreenDefinition_->NameLocalized());
    if (ConditionText_) ConditionText_->StringReference(ScreenDefinition_->ConditionTextLocalized());
    if (GraphicColors_) GraphicColors_->TryApplyPreset(ScreenDefinition_->Colors());
    if (ImageSprites_) ImageSprites_->TryApplyPreset(ScreenDefinition_->Sprites());
}

void NavigationButton::ShowUnlockState(bool isUnlocked) {
    if (LockedToggle_) LockedToggle_->State(isUnlocked);
}

void NavigationButton::SetHighlighted(bool state, bool immediate) {
    // A repeated state doesn't restart its animation. An immediate call goes through all the same:
    // selected_ starts as false, and a first call with false must still bring the button into its
    // unselected look.
    if (selected_ == state && !immediate) return;
    selected_ = state;
    // The opposite animation may still be running from the last change, so both are stopped before
    // one of them starts.
    EnableAnim_.Kill();
    DisableAnim_.Kill();

    TweenAnimationField& animation = state ? EnableAnim_ : DisableAnim_;
    if (immediate)
        animation.SetToEnd();
    else
        animation.Play();
}

} // namespace Entities
