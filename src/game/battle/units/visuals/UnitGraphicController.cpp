/*
 * Gives the unit's code one place to change a graphic: its side, direction, size, weapon and face.
 * Most parts are optional references filled from data, and methods skip those that are absent.
 * Flipping and scaling both act on this object's own transform, so their effects add up over
 * repeated calls.
 */
#include "game/battle/units/visuals/UnitGraphicController.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "game/battle/units/weapons/ProjectileControllers.h"
#include "game/battle/units/weapons/WeaponControllers.h"

namespace Entities {

REGISTER_TYPE(UnitGraphicController);
void UnitGraphicController::Describe(TypeBuilder<UnitGraphicController>& type) {
    // UnitGraphicDocuments.cpp writes several of these field names as plain strings, such as
    // "Animator", "Face" and "BeatenFace", so a renamed field must be renamed there too.
    type.Base<Component>();
    type.Field("Animator", &UnitGraphicController::Animator_);
    type.Field("AttackAnimationTrigger", &UnitGraphicController::AttackAnimationTrigger_);
    type.Field("DeathAnimationTrigger", &UnitGraphicController::DeathAnimationTrigger_);
    type.Field("IdleAnimationTrigger", &UnitGraphicController::IdleAnimationTrigger_);
    type.Field("ProjectileTarget", &UnitGraphicController::ProjectileTarget_);
    type.Field("SkillEffectParent", &UnitGraphicController::SkillEffectParent_);
    type.Field("WeaponController", &UnitGraphicController::WeaponController_);
    type.Field("VisualPresetDisplay", &UnitGraphicController::VisualPresetDisplay_);
    type.Field("ToggleIsEnemy", &UnitGraphicController::ToggleIsEnemy_);
    type.Field("TransformNotToBeFlipped", &UnitGraphicController::TransformNotToBeFlipped_);
    type.Field("Face", &UnitGraphicController::Face_);
    type.Field("BeatenFace", &UnitGraphicController::BeatenFace_);
}

void UnitGraphicController::CollectComponents() {
    // A weapon from the data or from SetWeapon wins over one found among the children.
    if (!WeaponController_) WeaponController_ = GetComponentInChildren<ABaseWeaponController>();
}

void UnitGraphicController::ShowSide(const Ref<VisualPresetDefinition>& teamPreset, bool isEnemy) {
    if (VisualPresetDisplay_) VisualPresetDisplay_->ApplyPresets(teamPreset);
    if (ToggleIsEnemy_) ToggleIsEnemy_->State(isEnemy);
}

void UnitGraphicController::Flip() {
    // This is a toggle: a second call turns the graphic back.
    TransformExtensions::MirrorX(GetTransform());
    // Mirrored once by its parent and once by itself, this child ends up as it was, which keeps a
    // hit-point bar filling in the same direction.
    if (TransformNotToBeFlipped_) TransformExtensions::MirrorX(*TransformNotToBeFlipped_);
}

void UnitGraphicController::MultiplyScale(float multiplier) {
    // A unit that is still springing out of its gate would otherwise end at its old size.
    Tweens::Complete(&GetTransform());
    // Calls compound: 1.5 and then 2 give 3. A positive multiplier leaves the sign of each axis
    // alone, so a flipped graphic stays flipped.
    GetTransform().LocalScale(GetTransform().LocalScale() * multiplier);
}

void UnitGraphicController::ShowBeatenFace() {
    // With no beaten face to show, the ordinary one must stay, or the head would be blank.
    if (!BeatenFace_) return;
    if (Face_) Face_->SetActive(false);
    BeatenFace_->SetActive(true);
}

REGISTER_TYPE(RangedGraphicController);
void RangedGraphicController::Describe(TypeBuilder<RangedGraphicController>& type) {
    type.Base<UnitGraphicController>();
    type.Field("ProjectileTembrel", &RangedGraphicController::ProjectileTembrel_);
}

} // namespace Entities
