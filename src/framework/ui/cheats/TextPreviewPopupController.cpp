/*
 * Fills a popup with a title and a text, reports its closing through a signal and copies the text
 * to the clipboard. How wide the text may grow is left to the toggle, which drives a content
 * fitter and can be switched by its own button. Buttons are listened to between enabling and
 * disabling.
 */
#include "framework/ui/cheats/TextPreviewPopupController.h"

#include "engine/device/Device.h"
#include "engine/layout/Fitters.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(BaseHorizontalExpandToggle);
void BaseHorizontalExpandToggle::Describe(TypeBuilder<BaseHorizontalExpandToggle>& type) {
    type.Base<Component>();
    type.Field("ContentSizeFitter", &BaseHorizontalExpandToggle::ContentSizeFitter_);
    type.Field("ExpandEnabled", &BaseHorizontalExpandToggle::ExpandEnabled_);
}

// The state is stored before the fitter is checked, so ExpandEnabled() answers correctly without a
// fitter too. OnStart passes the authored value through here.
void BaseHorizontalExpandToggle::SetExpandState(bool state) {
    ExpandEnabled_ = state;
    if (!ContentSizeFitter_) return;
    ContentSizeFitter_->FitsWidth(state);
    RectTransform& rect = ContentSizeFitter_->GetRectTransform();
    // The fitter's last width would otherwise stay behind. A width delta of 0 hands the width back
    // to the anchors, while the height is kept.
    if (!state) rect.SizeDelta({0, rect.SizeDelta().y});
}

REGISTER_TYPE(HorizontalExpandToggle);
void HorizontalExpandToggle::Describe(TypeBuilder<HorizontalExpandToggle>& type) {
    type.Base<BaseHorizontalExpandToggle>();
    type.Field("ToggleButton", &HorizontalExpandToggle::ToggleButton_).Required();
    type.Field("Toggle", &HorizontalExpandToggle::Toggle_);
}

// The button, ShowText and the start all come through this override, so the indicator follows the
// state whoever changes it.
void HorizontalExpandToggle::SetExpandState(bool state) {
    BaseHorizontalExpandToggle::SetExpandState(state);
    if (Toggle_) Toggle_->SetState(state, false);
}

void HorizontalExpandToggle::OnEnable() {
    ToggleButton_->OnClick().Add(Bind<&HorizontalExpandToggle::Switch>(this));
}

void HorizontalExpandToggle::OnDisable() {
    // Names the same method and object as the Add in OnEnable, which is how the listener is found
    // again.
    if (ToggleButton_) ToggleButton_->OnClick().Remove(Bind<&HorizontalExpandToggle::Switch>(this));
}

REGISTER_TYPE(TextPreviewPopupController);
void TextPreviewPopupController::Describe(TypeBuilder<TextPreviewPopupController>& type) {
    type.Base<Component>();
    type.Field("CloseButton", &TextPreviewPopupController::CloseButton_);
    type.Field("CopyButton", &TextPreviewPopupController::CopyButton_);
    type.Field("HorizontalExpandToggle", &TextPreviewPopupController::HorizontalExpandToggle_);
    type.Field("TitleText", &TextPreviewPopupController::TitleText_);
    type.Field("MainText", &TextPreviewPopupController::MainText_).Required();
}

void TextPreviewPopupController::ShowText(const std::string& text, const std::string& titleText,
                                          bool allowHorizontalExpand) {
    if (!titleText.empty()) TitleText_->Content(titleText);
    if (!text.empty()) MainText_->Content(text);
    // Applied on each call, even with an empty text, so it replaces what the user last chose with
    // the button.
    if (HorizontalExpandToggle_) HorizontalExpandToggle_->SetExpandState(allowHorizontalExpand);
}

void TextPreviewPopupController::OnEnable() {
    if (CloseButton_) CloseButton_->OnClick().Add(Bind<&TextPreviewPopupController::Close>(this));
    if (CopyButton_) CopyButton_->OnClick().Add(Bind<&TextPreviewPopupController::Copy>(this));
}

void TextPreviewPopupController::OnDisable() {
    if (CloseButton_) CloseButton_->OnClick().Remove(Bind<&TextPreviewPopupController::Close>(this));
    if (CopyButton_) CopyButton_->OnClick().Remove(Bind<&TextPreviewPopupController::Copy>(this));
}

void TextPreviewPopupController::Copy() {
    // Takes what the text component holds now: after a ShowText with an empty text, that is the
    // earlier one.
    Device::Clipboard(MainText_->Content());
}

} // namespace Qorv
