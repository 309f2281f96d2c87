/*
 * Opens a bubble for a tapped object and keeps hold of it only while it is up. A tap asks the
 * subclass for a definition, hands it to the manager with root and placement, and stores the
 * bubble that comes back. A listener on that bubble's visibility drops the reference once it
 * hides.
 */
#include "framework/view/bubbles/InfoBubbleButtons.h"

#include "engine/reflection/Describe.h"
#include "framework/view/bubbles/InfoBubbleManager.h"

namespace Qorv {

REGISTER_TYPE(AInfoBubbleButton);
REGISTER_TYPE(InfoBubbleButton);
REGISTER_TYPE(UniversalInfoBubbleButton);

void AInfoBubbleButton::Describe(TypeBuilder<AInfoBubbleButton>& type) {
    type.Base<Component>();
    type.Field("BubbleRoot", &AInfoBubbleButton::BubbleRoot_);
    type.Field("PreferredPlacement", &AInfoBubbleButton::PreferredPlacement_);
}

void AInfoBubbleButton::TryShowBubble() {
    Ref<IInfoBubbleDefinition> definition;
    if (HasVisibleBubble() || !TryGetBubbleDefinition(definition)) return;
    const Ref<InfoBubbleManager> bubbles = AGame::Service<InfoBubbleManager>();
    if (!bubbles) return;

    const Ref<ABaseInfoBubbleController> bubble = bubbles->ShowBubble(definition, BubbleRoot(), PreferredPlacement_);
    // A listener may close the bubble during its own showing. Stored then, it would leave a
    // reference that no later hide clears.
    if (!bubble || !bubble->IsVisible()) return;
    currentBubble_ = bubble;
    bubble->VisibilityChanged().AddListener(Bind<&AInfoBubbleButton::OnBubbleVisibilityChanged>(this));
    bubbleCreated_.Dispatch(bubble);
}

void AInfoBubbleButton::TryHideBubble() {
    if (HasVisibleBubble()) currentBubble_->HideBubble();
}

// The bubble goes on to serve other buttons.
void AInfoBubbleButton::OnBubbleVisibilityChanged(bool isVisible) {
    if (isVisible || !currentBubble_) return;
    // The signal is reached through the reference, so the listener goes first.
    currentBubble_->VisibilityChanged().RemoveListener(Bind<&AInfoBubbleButton::OnBubbleVisibilityChanged>(this));
    currentBubble_ = nullptr;
}

void InfoBubbleButton::Describe(TypeBuilder<InfoBubbleButton>& type) {
    type.Base<AInfoBubbleButton>();
    type.Field("Definition", &InfoBubbleButton::Definition_);
}

bool InfoBubbleButton::TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) {
    definition = Definition_;
    return bool(definition);
}

} // namespace Qorv
