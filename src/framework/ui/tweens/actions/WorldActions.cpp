// The tween actions for what surrounds the figures: sound, cameras, lights, lines and materials.

#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioSource.h"
#include "engine/effects/Light.h"
#include "engine/effects/Ribbon.h"
#include "engine/rendering/Camera.h"
#include "engine/tween/Gradient.h"
#include "framework/ui/tweens/actions/ActionKinds.h"

namespace Qorv::TweenActions {

// Tweens one named parameter of an audio mixer.
struct MixerValue : ATweenObjectAction {
    static void Describe(TypeBuilder<MixerValue>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Name", &MixerValue::Name_);
        type.Field("Value", &MixerValue::Value_);
    }

    Tween Of(AudioMixer& mixer) const {
        // The name is copied into both closures, so the tween doesn't depend on the action after
        // it is built. The mixer is held by reference and must outlive the tween's steps.
        const auto get = [&mixer, name = Name_] {
            // GetFloat fills this in through a reference. The 0 is what the getter gives if the
            // call leaves it unwritten.
            float value = 0;
            mixer.GetFloat(name, value);
            return value;
        };
        const auto set = [&mixer, name = Name_](float value) { mixer.SetFloat(name, value); };
        return Tweens::To(Property<float>{&mixer, get, set}, Value_, Duration());
    }

    std::string Name_;
    float Value_ = 0;
};

// The end is a whole rectangle, so position and size change together.
struct Area : ATweenObjectAction {
    static void Describe(TypeBuilder<Area>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Rect", &Area::Rect_);
    }

    Tween To(const Property<Rect>& rect) const { return Tweens::To(rect, Rect_, Duration()); }

    Rect Rect_;
};

// A is the colour at the line's start and B that at its end.
struct LineColors : ATweenObjectAction {
    static void Describe(TypeBuilder<LineColors>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("StartColorA", &LineColors::StartColorA_);
        type.Field("StartColorB", &LineColors::StartColorB_);
        type.Field("EndColorA", &LineColors::EndColorA_);
        type.Field("EndColorB", &LineColors::EndColorB_);
    }

    // Start and End in the field names mean time, and A and B mean the place on the line. With
    // StartColorA_ black and EndColorA_ white, the line's start goes from black to white while its
    // end goes from StartColorB_ to EndColorB_. The colours the line had before are not read.
    Tween Of(Ribbon& line) const {
        const Gradient atStart(StartColorA_, EndColorA_), atEnd(StartColorB_, EndColorB_);
        // The gradients are copied into the closure, but the line is held by reference. Both ends
        // are set from the same progress, so they stay in step.
        return Tweens::Progress(&line, Duration(), [&line, atStart, atEnd](float progress) {
            line.StartColor(atStart.Evaluate(progress));
            line.EndColor(atEnd.Evaluate(progress));
        });
    }

    Color StartColorA_, StartColorB_, EndColorA_, EndColorB_;
};

// The two fields are the widths to reach at the line's two ends, not a width before and a width
// after.
struct Widths : ATweenObjectAction {
    static void Describe(TypeBuilder<Widths>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("StartWidth", &Widths::StartWidth_).Was("ToStartWidth");
        type.Field("EndWidth", &Widths::EndWidth_).Was("ToEndWidth");
    }

    // The parameter has to be called `target`, because OF_TARGET uses that name. Join runs the
    // second tween alongside the first, so the whole lasts one Duration() and not two. Each part
    // is set to linear easing by itself.
    Tween Of(Ribbon& target) const {
        return Storyboard::Create()
            .Append(Tweens::To(OF_TARGET(StartWidth), StartWidth_, Duration()).Eased(Engine::Ease::Linear))
            .Join(Tweens::To(OF_TARGET(EndWidth), EndWidth_, Duration()).Eased(Engine::Ease::Linear));
    }

    float StartWidth_ = 0;
    float EndWidth_ = 0;
};

// Adds to an end value the choice of which material of the renderer is changed.
template <class T> struct MaterialValue : EndValue<T> {
    static void Describe(TypeBuilder<MaterialValue>& type) {
        type.template Base<EndValue<T>>();
        type.Field("UseSharedMaterial", &MaterialValue::UseSharedMaterial_);
    }

    // A change to the shared material shows on whatever else uses it; the renderer's own material
    // keeps the change to this renderer. The result may be empty, so callers check it before
    // building a tween.
    Ref<Material> MaterialOf(Renderer& renderer) const {
        return UseSharedMaterial_ ? renderer.SharedMaterial() : renderer.OwnMaterial();
    }

    bool UseSharedMaterial_ = false;
};

struct TextureOffset : MaterialValue<Vector2> {
    Tween Of(Renderer& renderer) const {
        const Ref<Material> material = MaterialOf(renderer);
        // A renderer without a material gives an empty Tween. The getter and setter share one
        // name, and PropertyOf picks the overloads.
        return material ? To(PropertyOf(*material, &Material::TextureOffset, &Material::TextureOffset)) : Tween();
    }
};

struct MaterialFloat : MaterialValue<float> {
    static void Describe(TypeBuilder<MaterialFloat>& type) {
        type.Base<MaterialValue<float>>();
        type.Field("PropertyName", &MaterialFloat::PropertyName_);
    }

    // Tweens a material parameter chosen by name. The checks run at build time, and an absent
    // material gives an empty Tween.
    Tween Of(Renderer& renderer) const {
        const Ref<Material> material = MaterialOf(renderer);
        if (!material) return {};
        // Made once from the name, so that the steps of the tween don't look it up again.
        const PropertyId id(PropertyName_);
        // The closures copy the Ref and the id, and use nothing of the action itself.
        return To(
            {material, [=] { return material->GetFloat(id); }, [=](float value) { material->SetFloat(id, value); }});
    }

    std::string PropertyName_;
};

namespace {

// Serves both the plain and the blended colour rows. The accessors have different names, so
// OF_TARGET, which expects one name for both, doesn't fit.
Property<Color> LightColor(Light& light) {
    return PropertyOf(light, &Light::GetColor, &Light::SetColor);
}

} // namespace

// clang-format off
TWEEN_ACTION(AudioMixerSetFloatTweenAction, AudioMixer, MixerValue, Of(target));
// OF_TARGET takes the getter and setter from the static type of `target`, so a row needs only the
// property's name.
TWEEN_ACTION(AudioSourceFadeTweenAction, AudioSource, EndValue<float>, To(OF_TARGET(Volume)));
TWEEN_ACTION(AudioSourcePitchTweenAction, AudioSource, EndValue<float>, To(OF_TARGET(Pitch)));

TWEEN_ACTION(CameraAspectTweenAction, Camera, EndValue<float>, To(OF_TARGET(Aspect)));
TWEEN_ACTION(CameraFarClipPlaneTweenAction, Camera, EndValue<float>, To(OF_TARGET(FarPlane)));
TWEEN_ACTION(CameraNearClipPlaneTweenAction, Camera, EndValue<float>, To(OF_TARGET(NearPlane)));
TWEEN_ACTION(CameraFieldOfViewTweenAction, Camera, EndValue<float>, To(OF_TARGET(FieldOfView)));
TWEEN_ACTION(CameraOrthoSizeTweenAction, Camera, EndValue<float>, To(OF_TARGET(OrthographicSize)));
TWEEN_ACTION(CameraColorTweenAction, Camera, EndColor, To(OF_TARGET(BackgroundColor)));
// The viewport rectangle and the pixel rectangle below share one value type; only the property
// differs, so the stored numbers are in that property's units.
TWEEN_ACTION(CameraRectTweenAction, Camera, Area, To(OF_TARGET(ViewportRect)));
TWEEN_ACTION(CameraPixelRectTweenAction, Camera, Area,
             To(PropertyOf(target, &Camera::GetPixelRect, &Camera::SetPixelRect)));

TWEEN_ACTION(LightColorTweenAction, Light, EndColor, To(LightColor(target)));
// Tweens an offset through BlendTo, while the row above sets the light's colour directly.
TWEEN_ACTION(LightBlendableColorTweenAction, Light, EndColor, BlendTo(LightColor(target)));
TWEEN_ACTION(LightIntensityTweenAction, Light, EndValue<float>, To(OF_TARGET(Intensity)));
TWEEN_ACTION(LightShadowStrengthTweenAction, Light, EndValue<float>, To(OF_TARGET(ShadowStrength)));

TWEEN_ACTION(LineRendererColorTweenAction, LineRenderer, LineColors, Of(target));
// Lines and trails are both taken as a Ribbon, so one Widths serves this row and the next.
TWEEN_ACTION(LineRendererWidthTweenAction, LineRenderer, Widths, Of(target));
TWEEN_ACTION(TrailRendererResizeTweenAction, TrailRenderer, Widths, Of(target));
TWEEN_ACTION(TrailRendererTimeTweenAction, TrailRenderer, EndValue<float>, To(OF_TARGET(Lifetime)));

// Here Of chooses the material first, so the tween's property belongs to the material and not to
// the renderer.
TWEEN_ACTION(RendererTextureOffsetTweenAction, Renderer, TextureOffset, Of(target));
TWEEN_ACTION(RendererMaterialPropertyTweenAction, Renderer, MaterialFloat, Of(target));
// clang-format on

} // namespace Qorv::TweenActions
