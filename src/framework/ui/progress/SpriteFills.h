#pragma once
// Displays that show a progress on a sprite in the world by cutting away the rest of it: a straight window that grows
// from one edge, or a pie. The sprite's material needs the shader "Custom/LinearFill" or "Custom/RadialFill".

#include "engine/graphics/Shader.h"
#include "framework/ui/progress/ProgressDisplays.h"

namespace Qorv {

class ASpriteFillController : public AProgressTransformsDisplay {
public:
    static void Describe(TypeBuilder<ASpriteFillController>& type);

    virtual std::string ShaderFullName() const = 0;
    virtual std::string ShaderName() const = 0;
    // The whole sprite.
    virtual void ResetFill() = 0;

protected:
    void OnCreate() override;
    void OnDestroy() override;

    // False, with an error, before the creation and after the destruction.
    bool CheckInitialized() const;
    // They go to this renderer alone, so others can share its material.
    void SetMaterialProperty(PropertyId id, float value);
    float GetMaterialProperty(PropertyId id) const;

private:
    void PopulateAtlasInfo();

    bool ResetOnAwake_ = true;
    Ref<SpriteRenderer> spriteRenderer_;
    bool isInitialized_ = false;
};

// The window that is seen is given as shares of the sprite.
class SpriteLinearFillController : public ASpriteFillController {
public:
    enum class FillMode { VerticalFromBottom, VerticalFromTop, HorizontalFromLeft, HorizontalFromRight };

    static void Describe(TypeBuilder<SpriteLinearFillController>& type);

    float StartX() const { return GetMaterialProperty(START_X); }
    void StartX(float value) { SetMaterialProperty(START_X, value); }
    float EndX() const { return GetMaterialProperty(END_X); }
    void EndX(float value) { SetMaterialProperty(END_X, value); }
    float StartY() const { return GetMaterialProperty(START_Y); }
    void StartY(float value) { SetMaterialProperty(START_Y, value); }
    float EndY() const { return GetMaterialProperty(END_Y); }
    void EndY(float value) { SetMaterialProperty(END_Y, value); }

    std::string ShaderFullName() const override { return "Custom/LinearFill"; }
    std::string ShaderName() const override { return "LinearFill"; }
    void ResetFill() override;

private:
    void ApplyProgress(float progress) override;
    void SetWindow(float startX, float endX, float startY, float endY);

    static const PropertyId START_X, END_X, START_Y, END_Y;

    FillMode FillMode_ = FillMode::VerticalFromBottom;
};

// From the start angle, where 0 is right and 90 up, the first arc is left out clockwise and the second the other way.
class SpriteRadialFillController : public ASpriteFillController {
public:
    enum class FillMode { IncreaseCW, IncreaseCCW, DecreaseCW, DecreaseCCW };

    static void Describe(TypeBuilder<SpriteRadialFillController>& type);

    float Angle() const { return GetMaterialProperty(ANGLE); }
    void Angle(float degrees) { SetMaterialProperty(ANGLE, degrees); }
    float Arc1() const { return GetMaterialProperty(ARC_1); }
    void Arc1(float degrees) { SetMaterialProperty(ARC_1, degrees); }
    float Arc2() const { return GetMaterialProperty(ARC_2); }
    void Arc2(float degrees) { SetMaterialProperty(ARC_2, degrees); }

    std::string ShaderFullName() const override { return "Custom/RadialFill"; }
    std::string ShaderName() const override { return "RadialFill"; }
    void ResetFill() override { ResetFill(ResetAngle_); }
    void ResetFill(float angle);

private:
    void ApplyProgress(float progress) override;
    void SetArcs(float arc1, float arc2);

    static const PropertyId ANGLE, ARC_1, ARC_2;

    float ResetAngle_ = 90;
    FillMode FillMode_ = FillMode::IncreaseCW;
};

} // namespace Qorv
