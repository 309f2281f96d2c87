/*
 * Makes the dialog's setup, its button presets and the two kinds of result known to reflection, so
 * that an asset can list its buttons and give each a typed answer.
 */
#include "framework/view/windows/dialogs/DialogSetup.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

// The registered name is what an asset writes as "$type" to choose the kind of its Value.
REGISTER_TYPE(BoolDialogResult);
REGISTER_TYPE(IntDialogResult);
REGISTER_TYPE(DialogSetup);

void DialogButtonPreset::Describe(TypeBuilder<DialogButtonPreset>& type) {
    type.Field("Visual", &DialogButtonPreset::Visual_);
    type.Field("Result", &DialogButtonPreset::Result_);
}

void DialogSetup::Describe(TypeBuilder<DialogSetup>& type) {
    type.Base<DataAsset>();
    type.Implements<IDialogSetup>();
    type.Field("Visual", &DialogSetup::Visual_);
    type.Field("ButtonPresets", &DialogSetup::ButtonPresets_);
}

} // namespace Qorv
