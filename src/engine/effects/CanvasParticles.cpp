/*
 * Puts the quads of the ParticleSystem on the same object into a canvas graphic's mesh, using the
 * system found in OnCreate.
 */
#include "engine/effects/CanvasParticles.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(CanvasParticles);

void CanvasParticles::Describe(TypeBuilder<CanvasParticles>& type) {
    type.Base<Graphic>();
    type.Requires<ParticleSystem>();
}

const Texture* CanvasParticles::MainTexture() const {
    return system_ && system_->sprite ? system_->sprite->GetTexture().Get() : nullptr;
}

void CanvasParticles::Draw(DrawList& list, float alpha) {
    if (!system_ || system_->ParticleCount() == 0) return;
    // Particles move from frame to frame, so the mesh is marked as out of date on each draw that
    // has some to show.
    SetVerticesDirty();
    Graphic::Draw(list, alpha);
}

void CanvasParticles::OnCreate() {
    system_ = GetComponent<ParticleSystem>();
}

void CanvasParticles::OnPopulateMesh(Geometry& mesh) {
    if (system_) system_->AddQuads(mesh);
}

} // namespace Engine
