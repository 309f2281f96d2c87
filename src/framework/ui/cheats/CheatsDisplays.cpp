/*
 * Registers the row types of the panel and ties their private fields to the names under which
 * templates author them. Each Describe first names its base, so a row is described as a chain, for
 * example CheatsBoolDisplay, CheatsValueDisplay, CheatDisplayBase, CheatsBaseToggle. Nothing here
 * handles a cheat's value.
 */
#include "framework/ui/cheats/CheatsDisplays.h"

#include "engine/canvas/Image.h"
#include "engine/layout/LayoutElement.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

namespace Qorv {

REGISTER_TYPE(IncrementNumberButton);
// The quoted names are what the authored data refers to, so a member can be renamed freely, but
// changing a string cuts off the templates that use it.
void IncrementNumberButton::Describe(TypeBuilder<IncrementNumberButton>& type) {
    type.Base<Button>();
    type.Field("IncrementAmount", &IncrementNumberButton::IncrementAmount_);
    // The reference runs both ways: the number display names its two buttons, and each button can
    // name its display.
    type.Field("CheatsNumberDisplay", &IncrementNumberButton::CheatsNumberDisplay_);
}

REGISTER_TYPE(NumberSpinnerInputField);
void NumberSpinnerInputField::Describe(TypeBuilder<NumberSpinnerInputField>& type) {
    type.Base<InputField>();
    type.Field("DragSensitivity", &NumberSpinnerInputField::DragSensitivity_);
    // A template that leaves out the limits keeps the defaults of the header, just as the Spinner
    // in the test keeps its threshold of 20.
    type.Field("MaxValue", &NumberSpinnerInputField::MaxValue_);
    type.Field("MinValue", &NumberSpinnerInputField::MinValue_);
}

REGISTER_TYPE(CheatDisplayBase);
void CheatDisplayBase::Describe(TypeBuilder<CheatDisplayBase>& type) {
    // Makes a row tickable: the reference to the selection toggle belongs to CheatsBaseToggle and
    // is described there.
    type.Base<CheatsBaseToggle>();
    type.Field("Title", &CheatDisplayBase::Title_);
    type.Field("BackgroundImage", &CheatDisplayBase::BackgroundImage_);
}

REGISTER_TYPE(CheatsValueDisplay);
void CheatsValueDisplay::Describe(TypeBuilder<CheatsValueDisplay>& type) {
    type.Base<CheatDisplayBase>();
    type.Field("UpdateProgressImage", &CheatsValueDisplay::UpdateProgressImage_);
    // The priority is authored with the template and not worked out from the type of the value.
    // Left out, it stays 0.
    type.Field("DisplayUsagePriority", &CheatsValueDisplay::DisplayUsagePriority_);
}

REGISTER_TYPE(CheatsBoolDisplay);
void CheatsBoolDisplay::Describe(TypeBuilder<CheatsBoolDisplay>& type) {
    type.Base<CheatsValueDisplay>();
    type.Field("Toggle", &CheatsBoolDisplay::Toggle_);
}

REGISTER_TYPE(CheatsEnumDisplay);
void CheatsEnumDisplay::Describe(TypeBuilder<CheatsEnumDisplay>& type) {
    type.Base<CheatsValueDisplay>();
    // A list, so a template may name several objects or none.
    type.Field("DisableOnReadOnly", &CheatsEnumDisplay::DisableOnReadOnly_);
    type.Field("Value", &CheatsEnumDisplay::Value_);
    // A plain Spinner that counts steps, unlike the number row, whose spinner is an input field
    // with limits.
    type.Field("Spinner", &CheatsEnumDisplay::Spinner_);
    type.Field("UpButton", &CheatsEnumDisplay::UpButton_);
    type.Field("DownButton", &CheatsEnumDisplay::DownButton_);
    type.Field("ContentLayoutElement", &CheatsEnumDisplay::ContentLayoutElement_);
}

REGISTER_TYPE(CheatsNumberDisplay);
void CheatsNumberDisplay::Describe(TypeBuilder<CheatsNumberDisplay>& type) {
    type.Base<CheatsValueDisplay>();
    type.Field("DisableOnReadOnly", &CheatsNumberDisplay::DisableOnReadOnly_);
    // This must be a NumberSpinnerInputField and not just an InputField, since the field's type
    // carries the sensitivity and the limits.
    type.Field("NumberSpinner", &CheatsNumberDisplay::NumberSpinner_);
    type.Field("UpNumberButton", &CheatsNumberDisplay::UpNumberButton_);
    type.Field("DownNumberButton", &CheatsNumberDisplay::DownNumberButton_);
}

REGISTER_TYPE(CheatsReadOnlyDisplay);
void CheatsReadOnlyDisplay::Describe(TypeBuilder<CheatsReadOnlyDisplay>& type) {
    type.Base<CheatsValueDisplay>();
    type.Field("ValueText", &CheatsReadOnlyDisplay::ValueText_);
}

REGISTER_TYPE(CheatsStringDisplay);
void CheatsStringDisplay::Describe(TypeBuilder<CheatsStringDisplay>& type) {
    type.Base<CheatsValueDisplay>();
    type.Field("InputField", &CheatsStringDisplay::InputField_);
}

REGISTER_TYPE(CheatsCategoryGroupDisplay);
// Derives from CheatDisplayBase directly, so a group has a title, a background and a tick but no
// priority.
void CheatsCategoryGroupDisplay::Describe(TypeBuilder<CheatsCategoryGroupDisplay>& type) {
    type.Base<CheatDisplayBase>();
    type.Field("Container", &CheatsCategoryGroupDisplay::Container_);
    type.Field("TitleBar", &CheatsCategoryGroupDisplay::TitleBar_);
}

REGISTER_TYPE(CheatsMethodDisplay);
void CheatsMethodDisplay::Describe(TypeBuilder<CheatsMethodDisplay>& type) {
    type.Base<CheatDisplayBase>();
    // The field shares its name with the type Button; the string belongs to the data and has no
    // bearing on C++ name lookup.
    type.Field("Button", &CheatsMethodDisplay::Button_);
    type.Field("ExpandingViewIndicator", &CheatsMethodDisplay::ExpandingViewIndicator_);
}

REGISTER_TYPE(CheatsSelectItemDisplay);
void CheatsSelectItemDisplay::Describe(TypeBuilder<CheatsSelectItemDisplay>& type) {
    type.Base<CheatDisplayBase>();
    type.Field("Button", &CheatsSelectItemDisplay::Button_);
}

REGISTER_TYPE(CheatsSubCategoryDisplay);
// Describes the same single part as the select item row. The two stay separate types, so a preset
// can give each its own template.
void CheatsSubCategoryDisplay::Describe(TypeBuilder<CheatsSubCategoryDisplay>& type) {
    type.Base<CheatDisplayBase>();
    type.Field("Button", &CheatsSubCategoryDisplay::Button_);
}

} // namespace Qorv
