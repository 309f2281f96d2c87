#pragma once
// A light as a flat world has it: a round glow that fades towards its rim, and may be set off by a dark halo.

#include "engine/rendering/Renderer.h"

namespace Engine {

class Light : public Renderer {
public:
    static void Describe(TypeBuilder<Light>& type);

    Color GetColor() const { return color_; }
    void SetColor(Color color) { color_ = color; }
    float Intensity() const { return intensity_; }
    void Intensity(float intensity) { intensity_ = intensity; }
    // How dark the halo is, from 0 to 1.
    float ShadowStrength() const { return shadowStrength_; }
    void ShadowStrength(float strength) { shadowStrength_ = strength; }

    void Draw(DrawList& list) override;

private:
    Color color_ = Color::White();
    float intensity_ = 1;
    float shadowStrength_ = 0;
    float range_ = 1;
};

} // namespace Engine
