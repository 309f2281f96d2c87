#pragma once
// What the surface of a unit is like. All but the colour run from 0 to 1.

#include "engine/Engine.h"

namespace Qorv {

struct UnitMaterial {
    static void Describe(TypeBuilder<UnitMaterial>& type);

    Engine::Color Color = Engine::Color::White();
    float Shininess = 0;
    float Glossiness = 0;
    float MidtoneBoost = 0;
};

} // namespace Qorv
