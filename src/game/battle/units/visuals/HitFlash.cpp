/*
 * Turns a loss of hit points into a flash on a set of sprites. One component listens to an attack
 * target and passes losses on; the other holds the renderers and writes the start time or the veil
 * colour into their properties. The renderers are gathered a frame after the start, so until then
 * only those listed in the asset react.
 */
#include "game/battle/units/visuals/HitFlash.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "game/battle/units/ABaseAttackTarget.h"

namespace Entities {

REGISTER_TYPE(FlashMaterialController);
void FlashMaterialController::Describe(TypeBuilder<FlashMaterialController>& type) {
    type.Base<Component>();
    type.Field("RenderersToFlash", &FlashMaterialController::RenderersToFlash_);
    type.Field("ParentTransformsToCollect", &FlashMaterialController::ParentTransformsToCollect_);
}

// A frame later, the parts that a skin has replaced are gone.
Routine FlashMaterialController::CollectRenderers() {
    co_await Wait::NextFrame();
    for (const Ref<Transform>& parent : ParentTransformsToCollect_)
        if (parent)
            std::ranges::copy(parent->GetComponentsInChildren<SpriteRenderer>(), std::back_inserter(RenderersToFlash_));
    // A veil laid before the renderers were collected missed them, so it is laid again. A
    // transparent one needs no second pass.
    if (veil_.a > 0) Veil(veil_);
}

void FlashMaterialController::Flash() {
    static const PropertyId StartTime("_StartTime");
    // An entry may be null by now, since a listed sprite can vanish with a replaced part.
    for (const Ref<SpriteRenderer>& renderer : RenderersToFlash_)
        if (renderer) renderer->Properties().SetFloat(StartTime, static_cast<float>(Time::Now()));
}

void FlashMaterialController::Veil(Color color) {
    static const PropertyId VeilColor("_Veil");
    veil_ = color;
    for (const Ref<SpriteRenderer>& renderer : RenderersToFlash_)
        if (renderer) renderer->Properties().SetColor(VeilColor, color);
}

REGISTER_TYPE(FlashOnDamageController);
void FlashOnDamageController::Describe(TypeBuilder<FlashOnDamageController>& type) {
    type.Base<Component>();
    type.Field("FlashMaterialController", &FlashOnDamageController::FlashMaterialController_).Required();
    type.Field("AttackTarget", &FlashOnDamageController::AttackTarget_);
}

void FlashOnDamageController::OnStart() {
    // Even a target set in the asset goes through the setter, because only the setter subscribes.
    SetAttackTarget(AttackTarget_ ? AttackTarget_ : GetComponentInParent<ABaseAttackTarget>());
}

void FlashOnDamageController::SetAttackTarget(const Ref<ABaseAttackTarget>& target) {
    const auto handler = Bind<&FlashOnDamageController::HandleHitPointsChanged>(this);
    // Removing before adding keeps the handler subscribed once, even if the same target is set
    // again, as OnStart does when a target was given earlier. A null target just unsubscribes.
    if (AttackTarget_) AttackTarget_->OnHitPointsChange().Remove(handler);
    AttackTarget_ = target;
    if (AttackTarget_) AttackTarget_->OnHitPointsChange().Add(handler);
}

void FlashOnDamageController::HandleHitPointsChanged(IAttackTarget&, float change) {
    // Healing and changes of zero do not flash.
    if (change < 0) FlashMaterialController_->Flash();
}

} // namespace Entities
