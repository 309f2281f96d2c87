/*
 * Registers the definitions of bubbles and the names under which assets set their fields, so that
 * template, duration and closing are chosen in data. The simple definition adds two texts to what
 * it takes from its base.
 */
#include "framework/view/bubbles/InfoBubbleDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/view/bubbles/AInfoBubbleController.h"

namespace Qorv {

REGISTER_ENUM(InfoBubbleCloseOnDeselectTiming, OnPointerUp, Immediately, None);
REGISTER_TYPE(InfoBubbleDefinition);
REGISTER_TYPE(SimpleInfoBubbleDefinition);

void InfoBubbleDefinition::Describe(TypeBuilder<InfoBubbleDefinition>& type) {
    type.Base<AUniqueDefinition>();
    type.Implements<IInfoBubbleDefinition>();
    type.Field("Tembrel", &InfoBubbleDefinition::Tembrel_);
    type.Field("HideAfterTime", &InfoBubbleDefinition::HideAfterTime_);
    type.Field("CloseOnDeselect", &InfoBubbleDefinition::CloseOnDeselect_);
    // The header's default of 2 holds for an asset that names no other.
    type.Field("ShowDuration", &InfoBubbleDefinition::ShowDuration_);
}

void SimpleInfoBubbleDefinition::Describe(TypeBuilder<SimpleInfoBubbleDefinition>& type) {
    type.Base<InfoBubbleDefinition>();
    type.Field("Title", &SimpleInfoBubbleDefinition::Title_);
    type.Field("Description", &SimpleInfoBubbleDefinition::Description_);
}

} // namespace Qorv
