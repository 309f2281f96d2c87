/*
 * Emits bursts from a single particle system on two occasions: when the overlay on the same object
 * reports an updated entry, and when other code calls SpawnParticles on the service. The first
 * takes its place and colour from the entry, the second gets them from the caller. The service is
 * registered from creation to destruction, but the overlay is listened to only between show and
 * hide.
 */
#include "framework/currency/overlay/CurrencyChangeParticles.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencySkin.h"
#include "framework/currency/overlay/DynamicCurrencyOverlay.h"
#include "framework/currency/overlay/DynamicCurrencyOverlayItem.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(CurrencyChangeParticles);
void CurrencyChangeParticles::Describe(TypeBuilder<CurrencyChangeParticles>& type) {
    type.Base<AViewBehaviour>();
    type.Requires<DynamicCurrencyOverlay>();
    type.Field("ParticleSystem", &CurrencyChangeParticles::ParticleSystem_).Required();
    type.Field("EmitCountPerChange", &CurrencyChangeParticles::EmitCountPerChange_);
    type.Field("ParticleColorID", &CurrencyChangeParticles::ParticleColorID_);
}

void CurrencyChangeParticles::OnCreate() {
    AViewBehaviour::OnCreate();
    // Ends the system's own emission, so that sparks come from the Emit calls below.
    ParticleSystem_->Stop();
    AGame::RegisterService<CurrencyChangeParticles>(this);
}

void CurrencyChangeParticles::OnDestroy() {
    AViewBehaviour::OnDestroy();
    AGame::UnregisterService<CurrencyChangeParticles>(this);
}

void CurrencyChangeParticles::OnShow() {
    // AddUnique keeps a repeated show from adding the handler twice, which would double the sparks
    // of each change.
    GetComponent<DynamicCurrencyOverlay>()->OnDisplayedCurrencyUpdatedEvent().AddUnique(
        Bind<&CurrencyChangeParticles::OnItemUpdated>(this));
}

void CurrencyChangeParticles::OnHide() {
    // The overlay may already be gone when this is hidden during teardown.
    if (const auto bar = GetComponent<DynamicCurrencyOverlay>())
        bar->OnDisplayedCurrencyUpdatedEvent().Remove(Bind<&CurrencyChangeParticles::OnItemUpdated>(this));
}

void CurrencyChangeParticles::OnItemUpdated(DynamicCurrencyOverlayItem& item) {
    const Color color = item.CurrencyDefinition()->CurrencySkin().GetColor(ParticleColorID_);
    ParticleSystem_->Emit(EmitCountPerChange_, item.AnimationTarget().Position(), color);
}

void CurrencyChangeParticles::SpawnParticles(Vector2 screenPosition, int count, Color color) {
    // Callers give screen coordinates, while Emit is fed positions in the space of the UI, as the
    // entry's target is above.
    const Vector3 position =
        AGame::Service<WindowManager>()->TransformScreenPositionToTopUI({screenPosition.x, screenPosition.y, 0});
    ParticleSystem_->Emit(count, position, color);
}

} // namespace Qorv
