// The values that a state can set on any scene object, and on what is drawn in the world. Those for the interface are
// in CanvasValuePresets.cpp.

#include "engine/animation/Animator.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbon.h"
#include "engine/graphics/Material.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/state/ValuePreset.h"
#include "framework/viewtree/ABaseViewBehaviour.h"

namespace Qorv {

// clang-format off
VALUE_PRESET(StagelActivePreset, "active", SceneObject, bool) { target.SetActive(value); }
// Being for Component, this key needs a target that names one, as in "#Icon:Image".
VALUE_PRESET(BehaviourEnabledPreset, "enabled", Component, bool) { target.Enabled(value); }
VALUE_PRESET(TransformScalePreset, "scale", Transform, Vector3) { target.LocalScale(value); }
VALUE_PRESET(AnimatorPlayPreset, "animation", Animator, std::string) { target.Play(value); }
VALUE_PRESET(ToggleableStatePreset, "toggle", AToggleableBehaviour, bool) { target.State(value); }
VALUE_PRESET(ViewBehaviourForceHiddenPreset, "forceHidden", ABaseViewBehaviour, bool) { target.SetForceHidden(value); }

// Does for a Renderer what "enabled" does for a component, but the class is definite here, so a
// bare "#Icon" will do as the target.
VALUE_PRESET(RendererEnabledPreset, "rendered", Renderer, bool) { target.Enabled(value); }
VALUE_PRESET(RendererMaterialPreset, "rendererMaterial", Renderer, Ref<Material>) { target.SharedMaterial(value); }
VALUE_PRESET(TrailRendererEmittingPreset, "emitting", TrailRenderer, bool) { target.Emitting(value); }
VALUE_PRESET(SpriteRendererSpritePreset, "rendererSprite", SpriteRenderer, Ref<Sprite>) { target.SetSprite(value); }
VALUE_PRESET(SpriteRendererColorPreset, "rendererColor", SpriteRenderer, Color) { target.SetColor(value); }
// clang-format on

VALUE_PRESET(SpriteRendererAlphaPreset, "rendererAlpha", SpriteRenderer, float) {
    // Takes the colour as it is now and replaces its alpha. "rendererColor" sets the whole colour,
    // so if it is applied after this, its own alpha wins.
    target.SetColor(target.GetColor().WithAlpha(value));
}

VALUE_PRESET(SpriteRendererMaskInteractionPreset, "maskInteraction", SpriteRenderer, SpriteMaskInteraction) {
    target.MaskInteraction(value);
}

// Lets one preset class serve two keys, a world and a local one. The keys differ only in whether
// they switch SetLocal on.
class ATransformPlacementPreset : public ATypedValuePreset<Transform, Vector3> {
public:
    static void Describe(TypeBuilder<ATransformPlacementPreset>& type) {
        type.Base<ATypedValuePreset>();
        // This name has to match the "SetLocal" given to Add below, since the expanded preset
        // carries the switch under that name.
        type.Field("SetLocal", &ATransformPlacementPreset::SetLocal_);
    }

protected:
    // False unless an asset says otherwise, which is why the world keys need no switch.
    bool SetLocal_ = false;
};

class TransformPositionPreset final : public ATransformPlacementPreset {
    void Set(Transform& target, const Vector3& position) const override {
        // "localPosition": [0, 1, 0] expands to a preset with that presetState and SetLocal true,
        // and so takes the first branch; "worldPosition" leaves SetLocal out and takes the second.
        SetLocal_ ? target.LocalPosition(position) : target.Position(position);
    }
};
REGISTER_TYPE(TransformPositionPreset);
ENGINE_AT_START_UP(ValuePresetKeys::Add<TransformPositionPreset>("worldPosition"));
// The third argument names a field to set to true, which VALUE_PRESET can't pass on; hence the
// class and its keys are written out.
ENGINE_AT_START_UP(ValuePresetKeys::Add<TransformPositionPreset>("localPosition", "presetState", "SetLocal"));

class TransformRotationPreset final : public ATransformPlacementPreset {
    // The vector holds Euler angles, one for each axis, not a quaternion.
    void Set(Transform& target, const Vector3& degrees) const override {
        SetLocal_ ? target.LocalEulerAngles(degrees) : target.EulerAngles(degrees);
    }
};
REGISTER_TYPE(TransformRotationPreset);
ENGINE_AT_START_UP(ValuePresetKeys::Add<TransformRotationPreset>("worldRotation"));
ENGINE_AT_START_UP(ValuePresetKeys::Add<TransformRotationPreset>("localRotation", "presetState", "SetLocal"));

// Written out because it has a second field, which VALUE_PRESET has no room for.
class ParticleSystemPlayingPreset final : public ATypedValuePreset<ParticleSystem, bool> {
public:
    static void Describe(TypeBuilder<ParticleSystemPlayingPreset>& type) {
        type.Base<ATypedValuePreset>();
        type.Field("WithChildren", &ParticleSystemPlayingPreset::WithChildren_);
    }

private:
    void Set(ParticleSystem& target, const bool& plays) const override {
        const ParticleScope scope = WithChildren_ ? ParticleScope::WithChildren : ParticleScope::Alone;
        plays ? target.Play(scope) : target.Stop(scope);
    }

    // The key "playing" doesn't touch this, so the short form acts on the children too. Only a
    // preset in the long form can set it to false.
    bool WithChildren_ = true;
};
REGISTER_TYPE(ParticleSystemPlayingPreset);
ENGINE_AT_START_UP(ValuePresetKeys::Add<ParticleSystemPlayingPreset>("playing"));

// Derives from the untyped base, so it has no presetState to fill.
class StatePresetApply final : public ATargetedValuePreset<StatePresetBehaviour> {
    void Apply(StatePresetBehaviour& target) const override { target.Apply(); }
};
REGISTER_TYPE(StatePresetApply);
// The empty value field keeps the value out of the expanded preset: "apply": false applies the
// target's preset just as true does.
ENGINE_AT_START_UP(ValuePresetKeys::Add<StatePresetApply>("apply", {}));

} // namespace Qorv
