/*
 * Turns a required timeline and age, given as indexes from 0, into numbers, toggles and a title on
 * screen. One call to SetTimelineRequired updates all of it and keeps nothing for later.
 */
#include "game/battle/campaign/TimelineRequirementView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/campaign/GameplayDefinition.h"

namespace Entities {
namespace {

// The same number goes into a localized sentence and a bare label, and either may be missing from
// the view.
void ShowNumber(int index, const Ref<TextBinder>& sentence, std::string_view parameter, const Ref<TextBlock>& label) {
    // Index 0 reads as "1", and index 4 as "5".
    const std::string number = ToText(index + 1);
    if (sentence) sentence->SetParameterValue(parameter, number);
    if (label) label->Content(number);
}

} // namespace

REGISTER_TYPE(TimelineRequirementView);

void TimelineRequirementView::Describe(TypeBuilder<TimelineRequirementView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TimelineLocalizationParams", &TimelineRequirementView::TimelineLocalizationParams_);
    type.Field("AgeLocalizationParams", &TimelineRequirementView::AgeLocalizationParams_);
    type.Field("TimelineNumberText", &TimelineRequirementView::TimelineNumberText_);
    type.Field("AgeNumberText", &TimelineRequirementView::AgeNumberText_);
    type.Field("AgeTitle", &TimelineRequirementView::AgeTitle_);
    type.Field("ShowAgeToggle", &TimelineRequirementView::ShowAgeToggle_);
    type.Field("ShowTimelineToggle", &TimelineRequirementView::ShowTimelineToggle_);
}

void TimelineRequirementView::SetTimelineRequired(int timelineIndexRequired, int ageIndexRequired) {
    // The toggles alone tell whether something is asked for. The numbers below are written in
    // either case, so an age index of 0 still sets "1".
    if (ShowAgeToggle_) ShowAgeToggle_->State(ageIndexRequired > 0);
    if (ShowTimelineToggle_) ShowTimelineToggle_->State(timelineIndexRequired > 0);
    ShowNumber(timelineIndexRequired, TimelineLocalizationParams_, "TimelineValue", TimelineNumberText_);
    ShowNumber(ageIndexRequired, AgeLocalizationParams_, "AgeValue", AgeNumberText_);
    // The age is looked up for its title alone, so a view without one never touches the
    // definitions.
    if (!AgeTitle_) return;
    // The age index goes first here, the reverse of this method's own parameters.
    const auto age = GameplayDefinition::Instance()->GetAgeInTimeline(ageIndexRequired, timelineIndexRequired);
    AgeTitle_->StringReference(age->LocalizedTitle());
}

} // namespace Entities
