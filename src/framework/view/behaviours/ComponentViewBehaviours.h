/*
 * Ties each view class to one component type through its base template. The classes with empty
 * bodies take their whole reaction from that base. The three that override OnViewVisibilityChanged
 * also declare Describe, because they have fields that must be described beside the common part.
 */
#pragma once
// The stock views that let one of the engine's components follow the view tree, so that what isn't seen doesn't run.

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Masks.h"
#include "engine/effects/CanvasParticles.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbon.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/MeshRenderer.h"
#include "engine/text/Text.h"
#include "framework/view/behaviours/AComponentViewBehaviour.h"

namespace Qorv {

class ViewAnimationBehaviour : public AComponentEnablingViewBehaviour<ClipPlayer> {};
class ViewCameraBehaviour : public AComponentEnablingViewBehaviour<Camera> {};
class ViewMarvaskBehaviour : public AComponentEnablingViewBehaviour<RectMask> {};
class ViewMeshRendererBehaviour : public AComponentEnablingViewBehaviour<MeshRenderer> {};
class ViewTrailRendererBehaviour : public AComponentEnablingViewBehaviour<TrailRenderer> {};
class ViewVextraTextBehaviour : public AComponentEnablingViewBehaviour<Text> {};
class ViewParticleSystemBehaviour : public AComponentViewBehaviour<ParticleSystem> {};

// Enables its Animator with the view unless told to ignore visibility, for an animation that has
// to go on regardless of the view.
class ViewAnimatorBehaviour : public AComponentEnablingViewBehaviour<Animator> {
public:
    static void Describe(TypeBuilder<ViewAnimatorBehaviour>& type);

protected:
    void OnViewVisibilityChanged(bool state) override;

private:
    // False by default, so the Animator follows the view unless the data says otherwise.
    bool IgnoreViewVisibility_ = false;
};

class ViewUIParticleSystemBehaviour : public AComponentEnablingViewBehaviour<CanvasParticles> {
public:
    static void Describe(TypeBuilder<ViewUIParticleSystemBehaviour>& type);

protected:
    void OnViewVisibilityChanged(bool state) override;

private:
    bool IgnoreViewVisibility_ = false;
};

// Derives from the base without enabling, since the CanvasGroup itself stays enabled and only its
// alpha and input flags change.
class ViewCanvasGroupBehaviour : public AComponentViewBehaviour<CanvasGroup> {
public:
    static void Describe(TypeBuilder<ViewCanvasGroupBehaviour>& type);

protected:
    void OnViewVisibilityChanged(bool state) override;

private:
    // What the group gets when shown, not its current state: hiding leaves both fields alone, so
    // the next showing can restore them.
    bool Interactable_ = true;
    bool BlocksRaycasts_ = true;
};

} // namespace Qorv
