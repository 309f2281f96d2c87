/*
 * Drives the visible reactions of a unit from its events and its body's velocity. The start
 * subscribes to damage and death, colours the damage text for the side and lets the graphic grow.
 * After that, each frame checks for movement, each loss of hit points restarts the hit effect and
 * the recoil, and dying starts a timed routine.
 */
#include "game/battle/units/visuals/UnitEffects.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/reflection/Describe.h"
#include "engine/text/WorldText.h"
#include "engine/tween/Shortcuts.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/visuals/UnitGraphicController.h"

namespace Entities {

REGISTER_TYPE(UnitEffects);
void UnitEffects::Describe(TypeBuilder<UnitEffects>& type) {
    type.Base<Component>();
    type.Field("Hit", &UnitEffects::Hit_);
    type.Field("Death", &UnitEffects::Death_);
    type.Field("Sparks", &UnitEffects::Sparks_).Required();
    type.Field("SparksAhead", &UnitEffects::SparksAhead_);
    type.Field("DamageText", &UnitEffects::DamageText_).Required();
    type.Field("DamageFormatter", &UnitEffects::DamageFormatter_).Required();
    type.Field("Recoil", &UnitEffects::Recoil_);
    type.Field("VanishAfter", &UnitEffects::VanishAfter_);
}

void UnitEffects::OnStart() {
    body_ = GetComponent<Body>();
    unit_ = GetComponent<AUnitController>();
    unit_->OnHitPointsChange().Add(Bind<&UnitEffects::HandleHitPointsChanged>(this));
    unit_->Dying().AddListener(Bind<&UnitEffects::HandleDying>(this));

    const auto look = unit_->GetLevelWorld()->GetTeamPreset(unit_->Team() == Teams::Enemy);
    DamageText_->GetComponent<VisualPresetDisplay>()->ApplyPresets(look);

    // The full size has to be read before the graphic is halved, as it is where the tween ends.
    const Vector3 fullSize = Graphic().LocalScale();
    Graphic().LocalScale(fullSize * 0.5f);
    Tweens::Scale(Graphic(), fullSize, 0.25f).Eased(Ease::OutBack);
}

void UnitEffects::OnFrame() {
    const bool isMoving = body_->Velocity() != Vector2::Zero();
    // The exchange stores the new state and returns the old one, so the animator hears only of
    // changes.
    if (std::exchange(isMoving_, isMoving) == isMoving) return;
    if (const Ref<Animator>& animator = unit_->GetUnitGraphicController()->GetAnimator())
        animator->SetBool("Moving", isMoving);
}

void UnitEffects::HandleHitPointsChanged(IAttackTarget&, float change) {
    if (change >= 0) return;
    // The effect plays on activation, so it is switched off and on to restart it. Position and
    // text are set in between, before it plays.
    Hit_->SetActive(false);
    Sparks_->Position(unit_->GetProjectileTargetPosition() + Vector3(Facing() * SparksAhead_, 0, 0));
    // A loss of 2.6 reads as -3, and one of 0.3 as -1, never as -0.
    DamageText_->Content("-" + DamageFormatter_->FormatValue(std::max(std::round(-change), 1.f)));
    Hit_->SetActive(true);

    // An earlier recoil still under way would go on moving the graphic against the new one.
    recoil_.Kill();
    // The position is in the parent's space, which flipping the graphic does not turn, so the
    // direction comes from Facing. The graphic rests at the origin.
    Graphic().LocalPosition({-Facing() * Recoil_, 0, 0});
    recoil_ = Tweens::To(Properties::LocalPosition(Graphic()), Vector3::Zero(), 0.25f);
}

Routine UnitEffects::Vanish() {
    Death_->GetTransform().LocalScale({Facing(), 1, 1});
    Death_->SetActive(true);
    // By default the graphic stays for 0.9 seconds under the death effect, then shrinks away in
    // 0.15.
    co_await Wait::Seconds(VanishAfter_);
    Tweens::Scale(Graphic(), 0, 0.15f).Eased(Ease::InQuad);
}

Transform& UnitEffects::Graphic() const {
    return unit_->GetUnitGraphicController()->GetTransform();
}

float UnitEffects::Facing() const {
    return unit_->IsFlipped() ? -1 : 1;
}

} // namespace Entities
