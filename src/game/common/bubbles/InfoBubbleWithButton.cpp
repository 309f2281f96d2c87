/*
 * Copies the texts of an authored definition into the Text objects of a bubble. Both types are
 * registered and described, so that data can fill the definition and link the controller's texts.
 */
#include "game/common/bubbles/InfoBubbleWithButton.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities {

REGISTER_TYPE(InfoBubbleWithButtonDefinition);
REGISTER_TYPE(InfoBubbleWithButtonController);

void InfoBubbleWithButtonDefinition::Describe(TypeBuilder<InfoBubbleWithButtonDefinition>& type) {
    type.Base<InfoBubbleDefinition>();
    type.Field("Title", &InfoBubbleWithButtonDefinition::Title_);
    type.Field("Description", &InfoBubbleWithButtonDefinition::Description_);
}

void InfoBubbleWithButtonController::Describe(TypeBuilder<InfoBubbleWithButtonController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("TitleText", &InfoBubbleWithButtonController::TitleText_);
    type.Field("DescText", &InfoBubbleWithButtonController::DescText_);
}

void InfoBubbleWithButtonController::SetDefinition(const Ref<InfoBubbleWithButtonDefinition>& definition) {
    const OrmunLocalizedString& description = definition->Description();
    // A template may leave either text unlinked; it is then skipped.
    if (TitleText_) TitleText_->Content(definition->Title().ToString());
    // An empty description is still written, as "", so that words from an earlier definition do
    // not stay.
    if (DescText_) DescText_->Content(description.IsEmpty() ? "" : description.ToString());
}

} // namespace Entities
