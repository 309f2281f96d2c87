#pragma once
// One colour or one picture as an asset, so that many views can share it.

#include "engine/Engine.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

class ISingleStylePreset {
public:
    virtual ~ISingleStylePreset() = default;
};

class ColorStylePreset : public DataAsset, public virtual ISingleStylePreset {
public:
    static void Describe(TypeBuilder<ColorStylePreset>& type);

    Engine::Color Color() const { return Color_; }

private:
    Engine::Color Color_;
};

class SpriteStylePreset : public DataAsset, public virtual ISingleStylePreset {
public:
    static void Describe(TypeBuilder<SpriteStylePreset>& type);

    const Ref<Engine::Sprite>& Sprite() const { return Sprite_; }

private:
    Ref<Engine::Sprite> Sprite_;
};

} // namespace Qorv
