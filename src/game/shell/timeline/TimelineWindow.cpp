/*
 * Reads the campaign's current timeline and age each time the window is about to open, writes the
 * title and the number where the labels exist, and hands the strip to the scroller with an
 * entrance that depends on the context.
 */
#include "game/shell/timeline/TimelineWindow.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shell/timeline/TimelineScrollerController.h"

namespace Entities {

REGISTER_TYPE(TimelineWindow);
REGISTER_ENUM(TimelineWindow::TimelineWindowContextType, Default, NewAge, NewTimeline);

void TimelineWindow::Describe(TypeBuilder<TimelineWindow>& type) {
    type.Base<BaseWindowController>();
    type.Field("TimelineTitle", &TimelineWindow::TimelineTitle_);
    type.Field("TimelineNumber", &TimelineWindow::TimelineNumber_);
    type.Field("TimelineScrollerController", &TimelineWindow::TimelineScrollerController_).Required();
}

void TimelineWindow::PrepareToOpenWindow(const Any& context) {
    BaseWindowController::PrepareToOpenWindow(context);
    context_ = context.TryGet<TimelineWindowContextType>().value_or(context_);

    const GameplayPreset& campaign = CurrentCampaign();
    if (TimelineTitle_) TimelineTitle_->Content(campaign.CurrentTimeline()->LocalizedTitle().ToString());
    if (TimelineNumber_) TimelineNumber_->Content(ToText(campaign.CurrentTimelineIndex() + 1));

    using enum TimelineScrollerController::Entrance;
    // NewAge and NewTimeline both ask for a reveal. The scroller tells them apart by the age index
    // alone: 0 is revealed in place, a higher one is travelled to.
    TimelineScrollerController_->SetTimeline(campaign.CurrentTimeline(), campaign.CurrentPlayerAgeIndex(),
                                             context_ == TimelineWindowContextType::Default ? AtOnce : Reveal);
}

} // namespace Entities
