#pragma once
// Displays that show a progress as a colour or a pose, after passing it through a chain of transforms.

#include "framework/ui/progress/ProgressController.h"

namespace Engine {
class Graphic;
class SpriteRenderer;
} // namespace Engine

namespace Qorv {

class Gradient1DPreset;

class IProgressTransform {
public:
    virtual ~IProgressTransform() = default;
    virtual float ApplyTransform(float progress) const = 0;
};

class AProgressTransform : public Object, public virtual IProgressTransform {
public:
    static void Describe(TypeBuilder<AProgressTransform>& type);
};

// Rises to 1 over the first half, and falls back over the second.
class HalvedMirroredProgressTransform : public AProgressTransform {
public:
    float ApplyTransform(float progress) const override;
};

class AProgressTransformsDisplay : public AProgressDisplay {
public:
    static void Describe(TypeBuilder<AProgressTransformsDisplay>& type);

    void SetProgress(float progress) override;

protected:
    virtual void ApplyProgress(float progress) = 0;

private:
    std::vector<Ref<AProgressTransform>> ProgressTransforms_;
};

class GradientProgressDisplay : public AProgressTransformsDisplay {
public:
    static void Describe(TypeBuilder<GradientProgressDisplay>& type);

    // Shows the last value again, which thus passes through the transforms a second time.
    void SetGradient(Ref<Gradient1DPreset> gradient);

private:
    void ApplyProgress(float progress) override;

    Ref<Gradient1DPreset> Preset_;
    std::vector<Ref<Graphic>> Graphics_;
    std::vector<Ref<SpriteRenderer>> SpriteRenderers_;
    float currentProgress_ = 0;
};

// Moves, turns and scales objects between two poses.
class IndicatorTransformProgressDisplay : public AProgressTransformsDisplay {
public:
    static void Describe(TypeBuilder<IndicatorTransformProgressDisplay>& type);

private:
    struct TranslationPreset {
        static void Describe(TypeBuilder<TranslationPreset>& type);
        Vector3 min, max;
        Ref<Transform> target;
    };
    // Two equal angles mean no turn at all.
    struct RotationPreset {
        static void Describe(TypeBuilder<RotationPreset>& type);
        Quaternion min, max;
        Ref<Transform> target;
    };
    struct ScalePreset {
        static void Describe(TypeBuilder<ScalePreset>& type);
        Vector3 min, max;
        Ref<Transform> target;
    };

    void ApplyProgress(float progress) override;

    std::vector<TranslationPreset> TranslationPresets_;
    std::vector<RotationPreset> RotationPresets_;
    std::vector<ScalePreset> ScalePresets_;
};

} // namespace Qorv
