/*
 * Passes the data of one age on to whichever widgets the card's template has. Each setter checks
 * its own references and does nothing without them, so a caller can fill all cards in the same
 * way. The setters store nothing in the card beyond what the widgets show.
 */
#include "game/shell/timeline/TimelineAgeView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"
#include "game/shell/timeline/ArmyView.h"

namespace Entities {
namespace {

void Write(const Ref<Text>& label, const OrmunLocalizedString& string) {
    if (label) TextBinder::Show(*label, string);
}

} // namespace

REGISTER_TYPE(TimelineAgeView);

void TimelineAgeView::Describe(TypeBuilder<TimelineAgeView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("UnlockedToggle", &TimelineAgeView::UnlockedToggle_);
    type.Field("FirstAgeToggle", &TimelineAgeView::FirstAgeToggle_);
    type.Field("Image", &TimelineAgeView::Image_);
    type.Field("ImageForUnlockAnimation", &TimelineAgeView::ImageForUnlockAnimation_);
    type.Field("Title", &TimelineAgeView::Title_);
    type.Field("Description", &TimelineAgeView::Description_);
    type.Field("Number", &TimelineAgeView::Number_);
    type.Field("Army", &TimelineAgeView::Army_);
    type.Field("UnlockAnimation", &TimelineAgeView::UnlockAnimation_);
}

// Both displays get the same sprite, so that the unlock animation's picture matches the card's
// own.
void TimelineAgeView::SetImage(const Ref<IDynamicSpriteAssetController>& image) {
    if (Image_) Image_->SetDynamicSprite(image);
    if (ImageForUnlockAnimation_) ImageForUnlockAnimation_->SetDynamicSprite(image);
}

void TimelineAgeView::SetTitle(const OrmunLocalizedString& title) {
    Write(Title_, title);
}

void TimelineAgeView::SetDesc(const OrmunLocalizedString& description) {
    Write(Description_, description);
}

void TimelineAgeView::SetArmy(const AgeDefinition& age) {
    if (Army_) Army_->Show(age);
}

void TimelineAgeView::SetUnlocked(bool isUnlocked) {
    if (UnlockedToggle_) UnlockedToggle_->State(isUnlocked);
}

// Takes the number as it is shown, counted from 1: index 0 arrives as 1 and turns the first-age
// toggle on, index 1 arrives as 2 and turns it off.
void TimelineAgeView::SetAgeNumber(int number) {
    if (Number_) Number_->Content(ToText(number));
    if (FirstAgeToggle_) FirstAgeToggle_->State(number == 1);
}

// Leaves the unlocked toggle as it is; the caller sets that state itself.
void TimelineAgeView::PlayUnlockAnimation() {
    if (UnlockAnimation_) UnlockAnimation_->Play();
}

} // namespace Entities
