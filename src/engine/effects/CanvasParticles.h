#pragma once
// Draws the particle system on its object as part of a canvas: in the order of the hierarchy, clipped by masks and
// faded by groups like any other graphic.

#include "engine/canvas/Graphic.h"

namespace Engine {

class ParticleSystem;

class CanvasParticles : public Graphic {
public:
    static void Describe(TypeBuilder<CanvasParticles>& type);

    const Texture* MainTexture() const override;
    bool IsHit(Vector2 localPoint) const override { return false; }
    void Draw(DrawList& list, float alpha) override;

protected:
    void OnCreate() override;
    void OnPopulateMesh(Geometry& mesh) override;

private:
    Ref<ParticleSystem> system_;
};

} // namespace Engine
