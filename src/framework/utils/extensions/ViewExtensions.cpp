/*
 * Shows and hides canvas groups and images, emits particles over time and finds the mesh behind a
 * renderer. For a canvas group, alpha and input change together. Both forms of `SetVisible` first
 * end the tweens that run on the group, while `DOVisible` leaves them alone and hands its own
 * tween to the caller.
 */
#include "framework/utils/extensions/ViewExtensions.h"

#include "engine/base/Numbers.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/rendering/MeshRenderer.h"
#include "engine/rendering/SkinnedMeshRenderer.h"
#include "engine/tween/Shortcuts.h"

namespace Qorv {
namespace {

void TakeInput(CanvasGroup& group, bool takes) {
    group.Interactable(takes);
    group.BlocksRaycasts(takes);
}

} // namespace

void CanvasGroupExtensions::SetVisible(CanvasGroup& group, bool visible) {
    // Comes first, as a fade that is still running would overwrite the alpha set below.
    Tweens::Kill(&group);
    TakeInput(group, visible);
    group.Alpha(visible ? 1 : 0);
}

void CanvasGroupExtensions::SetVisible(CanvasGroup& group, bool visible, float alphaFadeDuration, Ease alphaFadeEase) {
    Tweens::Kill(&group);
    TakeInput(group, visible);
    Tweens::Fade(group, visible ? 1 : 0, alphaFadeDuration).Eased(alphaFadeEase);
}

Tween CanvasGroupExtensions::DOVisible(CanvasGroup& group, bool visible, float alphaFadeDuration, Ease alphaFadeEase) {
    // The input waits for `OnStart`, so a tween that is delayed or queued leaves the group as it
    // is until its turn.
    return Tweens::Fade(group, visible ? 1 : 0, alphaFadeDuration)
        .Eased(alphaFadeEase)
        .OnStart(Bind(&group, [visible](CanvasGroup& group) { TakeInput(group, visible); }));
}

void GraphicExtensionMethods::SetAlpha(Graphic& graphic, float alpha) {
    graphic.Alpha(alpha);
}

void ImageExtensionMethods::SetSprite(Image& image, const Ref<Sprite>& sprite) {
    image.Enabled(sprite != nullptr);
    image.SetSprite(sprite);
}

Routine ParticleSystemExtensions::EmitParticlesOverTime(Ref<ParticleSystem> particleSystem, int count, float duration) {
    int emitted = 0;
    // With a duration of 0, the first frame's step is infinite and ends the loop after one pass.
    for (float progress = 0; progress <= 1; progress += Time::DeltaTime() / duration) {
        // The total due by now, from 1 at the start to `count` at the end: for 5 particles, half
        // way gives 0.5 * 4 + 1 = 3. Emitting the difference lets a long frame catch up.
        const int due = Numbers::RoundToInt(Math::Clamp01(progress) * static_cast<float>(count - 1) + 1);
        if (due > emitted) particleSystem->Emit(due - emitted);
        emitted = due;
        co_await Wait::NextFrame();
    }
    // The steps seldom land on exactly 1, so the loop can end with some particles still due.
    if (count > emitted) particleSystem->Emit(count - emitted);
}

float ParticleSystemExtensions::GetDuration(const ParticleSystem& particleSystem) {
    // Looks at lifetimes alone, not at how long a system emits. The result is 0 if none is found.
    float longest = 0;
    for (const Ref<ParticleSystem>& system : particleSystem.GetComponentsInChildren<ParticleSystem>())
        longest = std::max(longest, system->lifetime.max);
    return longest;
}

bool RendererExtensions::TryGetMesh(const Ref<Renderer>& renderer, Ref<Mesh>& mesh) {
    if (const auto skinned = renderer.As<SkinnedMeshRenderer>()) {
        mesh = skinned->SharedMesh();
        // True says that the renderer is of a kind that holds a mesh, not that one is set.
        return true;
    }
    // A plain mesh renderer has its mesh in a filter on the same object. Other kinds of renderer
    // give null and false.
    const Ref<MeshFilter> filter = renderer.Is<MeshRenderer>() ? renderer->GetComponent<MeshFilter>() : nullptr;
    mesh = filter ? filter->SharedMesh() : nullptr;
    return filter != nullptr;
}

} // namespace Qorv
