/*
 * Forwards a view's showing and hiding to a shared identifier asset, which stores the state and
 * then signals it.
 */
#include "framework/view/behaviours/ViewIdentifier.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ViewIdentifier);
REGISTER_TYPE(ViewStateNotifier);

void ViewIdentifier::OnShow() {
    isVisible_ = true;
    showSignal_.Dispatch();
    visibilityChangedSignal_.Dispatch(true);
}

void ViewIdentifier::OnHide() {
    isVisible_ = false;
    // Nothing sets this back to true, so one hide ends the first time for good. Both flags change
    // before the signals, so listeners read the new state.
    isFirstTime_ = false;
    hideSignal_.Dispatch();
    visibilityChangedSignal_.Dispatch(false);
}

void ViewStateNotifier::Describe(TypeBuilder<ViewStateNotifier>& type) {
    type.Base<AViewBehaviour>();
    type.Field("identifier", &ViewStateNotifier::identifier_);
}

void ViewStateNotifier::OnShow() {
    AViewBehaviour::OnShow();
    if (identifier_) identifier_->OnShow();
}

void ViewStateNotifier::OnHide() {
    AViewBehaviour::OnHide();
    if (identifier_) identifier_->OnHide();
}

} // namespace Qorv
