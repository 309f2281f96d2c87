/*
 * Slides and fades the loading panel to its shown or hidden state, or puts it there at once.
 * SetVisible remembers the state and the running tween, so that a later call can replace a
 * movement under way.
 */
#include "framework/loader/LoaderDisplayHider.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

namespace Qorv {

REGISTER_TYPE(LoaderDisplayHider);

void LoaderDisplayHider::Describe(TypeBuilder<LoaderDisplayHider>& type) {
    type.Base<ABaseService>();
    type.Field("Root", &LoaderDisplayHider::Root_).Required();
    type.Field("RootCanvasGroup", &LoaderDisplayHider::RootCanvasGroup_);
    type.Field("ActivePosition", &LoaderDisplayHider::ActivePosition_);
    type.Field("ShowDuration", &LoaderDisplayHider::ShowDuration_);
    type.Field("ShowEase", &LoaderDisplayHider::ShowEase_);
    type.Field("DisabledPosition", &LoaderDisplayHider::DisabledPosition_);
    type.Field("HideDuration", &LoaderDisplayHider::HideDuration_);
    type.Field("HideEase", &LoaderDisplayHider::HideEase_);
}

void LoaderDisplayHider::SetVisible(bool state, bool immediate) {
    // An immediate call goes on even if the state is the same: the one at the start finds visible_
    // already true and still has to place the panel.
    if (state == visible_ && !immediate) return;
    // Comes before both ways out, or an old tween would go on moving a panel that has just been
    // placed.
    panelVisibilityTween_.Kill();
    visible_ = state;
    if (!RootCanvasGroup_) return;

    const Vector2 position = state ? ActivePosition_ : DisabledPosition_;
    const float alpha = state ? 1 : 0;
    if (immediate) {
        Root_->AnchoredPosition(position);
        RootCanvasGroup_->Alpha(alpha);
        return;
    }
    const float duration = state ? ShowDuration_ : HideDuration_;
    // The fade runs beside the move and takes half as long: 0.5 seconds for a move of 1 second.
    panelVisibilityTween_ = Storyboard::Create()
                                .Append(Tweens::MoveAnchored(*Root_, position, duration))
                                .Join(Tweens::Fade(*RootCanvasGroup_, alpha, duration / 2))
                                .Eased(state ? ShowEase_ : HideEase_);
}

} // namespace Qorv
