/*
 * Draws a light as a dark halo and a coloured glow, both made from one disc of radius 1 that is
 * built on the first draw and scaled to size.
 */
#include "engine/effects/Light.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(Light);

namespace {

constexpr float HaloSize = 1.6f;

// A fan around vertex 0, with a rim of alpha 0 so that the colour fades outwards. The modulo
// closes it: corner 31 joins vertex 32 to vertex 1.
Geometry FadingDisc() {
    constexpr int Corners = 32;
    Geometry disc;
    disc.vertices.push_back({});
    for (int corner = 0; corner < Corners; ++corner) {
        const float angle = 2 * Math::Pi * corner / Corners;
        disc.vertices.push_back({{std::cos(angle), std::sin(angle)}, Color::White().WithAlpha(0)});
        disc.AddTriangle(0, 1 + corner, 1 + (corner + 1) % Corners);
    }
    return disc;
}

} // namespace

void Light::Describe(TypeBuilder<Light>& type) {
    type.Base<Renderer>();
    type.Field("color", &Light::color_);
    type.Field("intensity", &Light::intensity_);
    type.Field("shadowStrength", &Light::shadowStrength_);
    type.Field("range", &Light::range_);
}

void Light::Draw(DrawList& list) {
    static const Geometry disc = FadingDisc();
    const auto addDisc = [&](float radius, Color color) {
        if (color.a <= 0) return;
        list.Add(disc, GetTransform().LocalToWorld() * Matrix4::Scale({radius, radius, 1}), Style(nullptr, color));
    };
    // The halo is added ahead of the glow and reaches 1.6 times as far. At a shadow strength of 0
    // its alpha is 0 and addDisc leaves it out.
    addDisc(range_ * HaloSize, Color::Black().WithAlpha(Math::Clamp01(shadowStrength_)));
    addDisc(range_, color_.WithAlpha(Math::Clamp01(color_.a * intensity_)));
}

} // namespace Engine
