/*
 * Makes the setup and its Position enum known to reflection, so that an asset can spell out a
 * question by field names. Those names are the ones written in the assets, so a name changed here
 * has to be changed there too.
 */
#include "framework/view/windows/dialogs/ConfirmationWindowSetup.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(ConfirmationWindowSetup::Position, Left, Right);
REGISTER_TYPE(ConfirmationWindowSetup);

// A field that an asset leaves out keeps its default from the header: given only {"TitleTerm":
// {"UseColor": true}}, the title's colour is still white.
void ConfirmationWindowSetup::Describe(TypeBuilder<ConfirmationWindowSetup>& type) {
    type.Base<DataAsset>();
    type.Field("TitleTerm", &ConfirmationWindowSetup::TitleTerm_);
    type.Field("IconSprite", &ConfirmationWindowSetup::IconSprite_);
    type.Field("MainTextTerm", &ConfirmationWindowSetup::MainTextTerm_);
    type.Field("YesButtonPosition", &ConfirmationWindowSetup::YesButtonPosition_);
    type.Field("YesEnabled", &ConfirmationWindowSetup::YesEnabled_);
    type.Field("YesTerm", &ConfirmationWindowSetup::YesTerm_);
    type.Field("YesButtonColor", &ConfirmationWindowSetup::YesButtonColor_);
    type.Field("YesButtonBkgSprite", &ConfirmationWindowSetup::YesButtonBkgSprite_);
    type.Field("NoEnabled", &ConfirmationWindowSetup::NoEnabled_);
    type.Field("NoTerm", &ConfirmationWindowSetup::NoTerm_);
    type.Field("NoButtonColor", &ConfirmationWindowSetup::NoButtonColor_);
    type.Field("NoButtonBkgSprite", &ConfirmationWindowSetup::NoButtonBkgSprite_);
    type.Field("BackPressCall", &ConfirmationWindowSetup::BackPressCall_);
}

} // namespace Qorv
