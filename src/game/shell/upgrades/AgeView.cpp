/*
 * Writes the timeline's number and the age's title into their labels. The number is printed as
 * given, so the caller must already have turned an index from 0 into a count from 1.
 */
#include "game/shell/upgrades/AgeView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"

namespace Entities {

REGISTER_TYPE(AgeView);

void AgeView::Describe(TypeBuilder<AgeView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("AgeTitleText", &AgeView::AgeTitleText_);
    type.Field("TimelineNumberText", &AgeView::TimelineNumberText_);
}

void AgeView::SetTimeline(int number) {
    if (TimelineNumberText_) TimelineNumberText_->Content(ToText(number));
}

void AgeView::SetAge(const LocalizedString& title) {
    if (AgeTitleText_) TextBinder::Show(*AgeTitleText_, title);
}

} // namespace Entities
