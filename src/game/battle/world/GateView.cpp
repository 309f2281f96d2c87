/*
 * Turns changes in a base's hit points into what the player sees on its gate. At creation it looks
 * up the base and the world among its parents, takes on the team's preset and subscribes to the
 * base. After that each change sets the broken look, and each loss also plays the hit and throws
 * splinters.
 */
#include "game/battle/world/GateView.h"

#include "engine/animation/Animator.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "game/battle/world/LevelWorld.h"
#include "game/common/camera/CameraShakeController.h"

namespace Entities {
namespace {

constexpr int SplintersPerHit = 5;

} // namespace

REGISTER_TYPE(GateView);

void GateView::Describe(TypeBuilder<GateView>& type) {
    type.Base<Component>();
    type.Field("Splinters", &GateView::Splinters_).Required();
    type.Field("BrokenToggle", &GateView::BrokenToggle_).Required();
    type.Field("BrokenBelow", &GateView::BrokenBelow_);
    type.Field("ShakeSeconds", &GateView::ShakeSeconds_);
    type.Method<&GateView::ShakeCamera>("ShakeCamera");
}

void GateView::OnCreate() {
    const auto base = GetComponentInParent<IAttackTarget>();
    const auto world = GetComponentInParent<LevelWorld>();
    // Without a base and a world above it, the gate keeps its template's look and follows no hit
    // points.
    if (!base || !world) return;
    GetComponent<VisualPresetDisplay>()->ApplyPresets(world->GetTeamPreset(base->Team() == Teams::Enemy));
    base->OnHitPointsChange().Add(Bind<&GateView::HandleHitPointsChanged>(this));
}

void GateView::HandleHitPointsChanged(IAttackTarget& base, float change) {
    // Set at every change, so healing can mend the gate. With 100 hit points and a share of 0.5,
    // 49 is broken and 50 is not.
    BrokenToggle_->State(base.HitPoints() < base.MaxHitPoints() * BrokenBelow_);
    if (change >= 0) return;
    GetComponent<Animator>()->SetTrigger("Hit");
    Splinters_->Emit(SplintersPerHit);
}

void GateView::ShakeCamera() {
    if (const auto camera = AGame::Service<CameraShakeController>()) camera->Shake(ShakeSeconds_);
}

} // namespace Entities
