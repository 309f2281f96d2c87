/*
 * Keeps a bar and a number in step with an attack target through its hit-point event. Every change
 * leads to Refresh, which reads the current values afresh and ignores the size of the change. The
 * same method decides whether the object is shown at all.
 */
#include "game/battle/units/visuals/HitPointsDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/progress/DeltaProgressBarController.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Entities {

REGISTER_TYPE(HitPointsDisplay);
void HitPointsDisplay::Describe(TypeBuilder<HitPointsDisplay>& type) {
    type.Base<Component>();
    type.Field("ProgressBarController", &HitPointsDisplay::ProgressBarController_);
    type.Field("Vextra", &HitPointsDisplay::Vextra_);
    type.Field("NumberFormatterDefinition", &HitPointsDisplay::NumberFormatterDefinition_);
    type.Field("HideWhenFullHitPoints", &HitPointsDisplay::HideWhenFullHitPoints_);
}

void HitPointsDisplay::OnStart() {
    attackTarget_ = GetComponentInParent<IAttackTarget>();
    if (ProgressBarController_) ProgressBarController_->DisplayedProgress(1);
    // Without a target nothing is subscribed and Refresh must not run, as it reads the target
    // unchecked.
    if (!attackTarget_) return GetObject().SetActive(false);
    attackTarget_->OnHitPointsChange().Add(Bind<&HitPointsDisplay::HandleHitPointsChanged>(this));
    Refresh();
}

void HitPointsDisplay::HideWhenFullHitPoints(bool hide) {
    HideWhenFullHitPoints_ = hide;
    // Before OnStart there is no target yet; the flag is only stored, and the first Refresh heeds
    // it.
    if (attackTarget_) Refresh();
}

void HitPointsDisplay::Refresh() {
    const float hitPoints = attackTarget_->HitPoints(), maximum = attackTarget_->MaxHitPoints();
    // With a maximum of 20 and the flag set, 20 hides the object, 5 shows it with the bar at 0.25,
    // and 0 hides it again. The call comes from the target's event, so it can also wake an object
    // that is switched off.
    GetObject().SetActive(hitPoints > 0 && !(HideWhenFullHitPoints_ && hitPoints == maximum));
    if (ProgressBarController_ && maximum > 0) ProgressBarController_->Progress(hitPoints / maximum);
    if (Vextra_) Vextra_->Content(FormatValue(hitPoints));
}

std::string HitPointsDisplay::FormatValue(float value) const {
    return NumberFormatterDefinition_ ? NumberFormatterDefinition_->FormatValue(value) : ToText(value);
}

} // namespace Entities
