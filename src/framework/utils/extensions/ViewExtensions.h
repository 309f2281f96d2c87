#pragma once
// Small helpers on the components that show something: canvas groups, graphics, particles and renderers.

#include "engine/Engine.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Graphic;
class Image;
class Mesh;
class ParticleSystem;
class Renderer;
class Sprite;
} // namespace Engine

namespace Qorv {

// A visible group is opaque, interactable and takes hits; a hidden one is none of these.
namespace CanvasGroupExtensions {

// Both end the group's running tweens, and switch its input at once.
void SetVisible(CanvasGroup& group, bool visible);
void SetVisible(CanvasGroup& group, bool visible, float alphaFadeDuration, Ease alphaFadeEase);
// Switches the input when the fade starts.
Tween DOVisible(CanvasGroup& group, bool visible, float alphaFadeDuration, Ease alphaFadeEase);

} // namespace CanvasGroupExtensions

namespace GraphicExtensionMethods {
void SetAlpha(Graphic& graphic, float alpha);
}

namespace ImageExtensionMethods {
// Without a sprite the image is disabled, where it would otherwise show a plain rectangle.
void SetSprite(Image& image, const Ref<Sprite>& sprite);
} // namespace ImageExtensionMethods

namespace ParticleSystemExtensions {

Routine EmitParticlesOverTime(Ref<ParticleSystem> particleSystem, int count, float duration);
// The longest that a particle of this system, or of an active one below it, can live.
float GetDuration(const ParticleSystem& particleSystem);

} // namespace ParticleSystemExtensions

namespace RendererExtensions {
bool TryGetMesh(const Ref<Renderer>& renderer, Ref<Mesh>& mesh);
}

} // namespace Qorv
