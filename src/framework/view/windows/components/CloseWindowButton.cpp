/*
 * Ties a button's click to the time its view is shown, and builds the result that a closing window
 * returns. AWindowButton hooks and unhooks the click, subclasses say what it does, and
 * CloseWindowButton passes GetReturnValue on to CloseWindow.
 */
#include "framework/view/windows/components/CloseWindowButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_ENUM(ReturnType, Nothing, String, Integer, Bool);
REGISTER_TYPE(AWindowButton);
REGISTER_TYPE(CloseWindowButton);

void AWindowButton::Describe(TypeBuilder<AWindowButton>& type) {
    type.Base<AWindowBehaviour>();
    type.Requires<Button>();
}

void AWindowButton::OnShow() {
    AWindowBehaviour::OnShow();
    // Added uniquely, so being shown twice without a hide between does not make one click count
    // twice.
    GetComponent<Button>()->OnClick().AddUnique(Bind<&AWindowButton::OnClicked>(this));
}

void AWindowButton::OnHide() {
    AWindowBehaviour::OnHide();
    // The button may already be gone when the view is hidden, which is why only this side checks
    // for it.
    if (const auto button = GetComponent<Button>()) button->OnClick().Remove(Bind<&AWindowButton::OnClicked>(this));
}

void CloseWindowButton::Describe(TypeBuilder<CloseWindowButton>& type) {
    type.Base<AWindowButton>();
    type.Field("CloseImmediately", &CloseWindowButton::CloseImmediately_);
    type.Field("ReturnValue", &CloseWindowButton::ReturnValue_);
    type.Field("ReturnString", &CloseWindowButton::ReturnString_);
    type.Field("ReturnInt", &CloseWindowButton::ReturnInt_);
    type.Field("ReturnBool", &CloseWindowButton::ReturnBool_);
}

// Only the field picked by ReturnValue_ is used: Integer with ReturnInt_ at 3 gives an Any holding
// the int 3, and Nothing gives an empty one. A value outside the enum throws.
Any CloseWindowButton::GetReturnValue() const {
    switch (ReturnValue_) {
    case ReturnType::Nothing: return {};
    case ReturnType::String: return ReturnString_;
    case ReturnType::Integer: return ReturnInt_;
    case ReturnType::Bool: return ReturnBool_;
    }
    throw ArgumentOutOfRangeException("ReturnValue");
}

} // namespace Qorv
