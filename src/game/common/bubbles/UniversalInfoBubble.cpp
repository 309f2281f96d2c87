/*
 * Carries a title, a description and the showing options from code to a bubble. The definition is
 * built through its constructor and is not registered; the controller is, since a template links
 * its Text objects.
 */
#include "game/common/bubbles/UniversalInfoBubble.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities::InfoBubbles {

REGISTER_TYPE(UniversalInfoBubbleController);

UniversalInfoBubbleDefinition::UniversalInfoBubbleDefinition(Ref<ABaseInfoBubbleController> tembrel, std::string title,
                                                             std::string desc, bool hideAfterTime, float showDuration)
    : tembrel_(std::move(tembrel)), title_(std::move(title)), desc_(std::move(desc)), hideAfterTime_(hideAfterTime),
      showDuration_(showDuration) {}

void UniversalInfoBubbleController::Describe(TypeBuilder<UniversalInfoBubbleController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("TitleText", &UniversalInfoBubbleController::TitleText_);
    type.Field("DescText", &UniversalInfoBubbleController::DescText_);
}

// The strings go in as they are, so an empty one clears its text. A text that is not linked is
// skipped.
void UniversalInfoBubbleController::SetDefinition(const Ref<UniversalInfoBubbleDefinition>& definition) {
    if (TitleText_) TitleText_->Content(definition->Title());
    if (DescText_) DescText_->Content(definition->Desc());
}

} // namespace Entities::InfoBubbles
