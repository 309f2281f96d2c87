/*
 * Runs a base from its set-up to its fall. Initialize gives it a preset and full hit points, and
 * CreateGraphic adds the picture, whose animator is kept for the moment of destruction. Conceal is
 * the alternative for a base that shouldn't be seen.
 */
#include "game/battle/world/BaseController.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "game/battle/units/visuals/HitFlash.h"
#include "game/battle/units/visuals/HitPointsDisplay.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(BaseController);

void BaseController::Describe(TypeBuilder<BaseController>& type) {
    type.Base<ABaseAttackTarget>();
    type.Field("SpawnPosition", &BaseController::SpawnPosition_).Required();
    type.Field("GraphicTransform", &BaseController::GraphicTransform_).Required();
    type.Field("HitPointsDisplay", &BaseController::HitPointsDisplay_).Required();
    type.Field("OpponentCollider2D", &BaseController::OpponentCollider2D_).Required();
    type.Field("ProjectileTarget", &BaseController::ProjectileTarget_);
    type.Field("BoundariesParent", &BaseController::BoundariesParent_).Required();
}

void BaseController::Initialize(Ref<AttackTargetPreset> basePreset, int opponentLayer) {
    OpponentCollider2D_->GetObject().Layer(opponentLayer);
    basePreset_ = std::move(basePreset);
    ResetHitPoints();
}

void BaseController::CreateGraphic(const Ref<SceneObject>& graphicTembrel, Facing facing) {
    const Ref<SceneObject> graphic = Instantiate(graphicTembrel, GraphicTransform_);
    // May be null, for a graphic without an animation; the fall is then just heard.
    baseAnimator_ = graphic->GetComponent<Animator>();
    if (facing == Facing::Left) {
        TransformExtensions::MirrorX(GetTransform());
        // The bar was mirrored along with the whole base, so a second mirroring cancels the first
        // and it fills the right way round.
        TransformExtensions::MirrorX(HitPointsDisplay_->GetTransform());
    }
    if (const auto flash = graphic->GetComponent<FlashOnDamageController>()) flash->SetAttackTarget(this);
}

void BaseController::Conceal() {
    BoundariesParent_->GetObject().SetActive(false);
    HitPointsDisplay_->GetObject().SetActive(false);
    // The base's own object stays active, so this component lives on without its picture, bar and
    // boundaries.
    GraphicTransform_->GetObject().SetActive(false);
}

void BaseController::HandleDepletedHitPoints() {
    ABaseAttackTarget::HandleDepletedHitPoints();
    // The exchange returns the old value: false the first time, so the effects run, and true on
    // later calls, which stop here. The base class has handled the call by then in either case.
    if (std::exchange(hasFallen_, true)) return;
    if (baseAnimator_) baseAnimator_->SetTrigger(DESTROY);
    SoundManager::Play(std::string(EXPLOSION_SOUND));
}

} // namespace Entities
