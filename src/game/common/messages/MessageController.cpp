/*
 * Drives one pooled message. The setters fill in what it shows, and Animate plays its tween with a
 * despawn request at the end. The storyboard in sequence_ is shared by Animate and OnDespawned,
 * and both kill it, so that a run left over from an earlier use can't raise a request in a later
 * one.
 */
#include "game/common/messages/MessageController.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"

namespace Entities {

REGISTER_TYPE(MessageController);
REGISTER_TYPE(MessageControllerWithImage);

void MessageController::Describe(TypeBuilder<MessageController>& type) {
    type.Base<Component>();
    type.Field("TweenAnimation", &MessageController::TweenAnimation_).Required();
    type.Field("TitleText", &MessageController::TitleText_);
    type.Field("Icon", &MessageController::Icon_);
    type.Field("HasIconToggle", &MessageController::HasIconToggle_);
}

void MessageController::SetTitle(const std::string& text) {
    if (TitleText_) TitleText_->Content(text);
}

void MessageController::SetColor(Color color) {
    if (TitleText_) TitleText_->FaceColor(color);
}

// A null icon also switches the toggle off, so a reused message doesn't go on showing the icon of
// its last use.
void MessageController::SetIcon(const Ref<Sprite>& icon) {
    if (Icon_) Icon_->SetSprite(icon);
    if (HasIconToggle_) HasIconToggle_->State(bool(icon));
}

void MessageController::Animate(float delay) {
    // OnDespawned switched the object off, so a reused message has to be switched on again.
    GetObject().SetActive(true);
    sequence_.Kill();
    sequence_ = TweenAnimation_->CreateSequence();
    // The callback is appended behind the tween, so the request goes out once the animation is
    // over.
    sequence_.AppendCallback(Bind<&MessageController::Despawn>(this)).Delayed(delay).Play();
}

// An animation that ran on would cut the next use of this message short.
void MessageController::OnDespawned() {
    sequence_.Kill();
    GetObject().SetActive(false);
}

void MessageControllerWithImage::Describe(TypeBuilder<MessageControllerWithImage>& type) {
    type.Base<MessageController>();
    type.Field("Desc", &MessageControllerWithImage::Desc_);
}

void MessageControllerWithImage::SetDescription(const std::string& text) {
    if (Desc_) Desc_->Content(text);
}

} // namespace Entities
