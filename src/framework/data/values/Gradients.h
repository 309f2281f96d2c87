#pragma once
// Colours that change: across the four corners of a letter, or along a way from 0 to 1, such as a bar's.

#include "engine/Engine.h"

namespace Engine {
struct CornerColors;
}

namespace Qorv {

enum class ColorGradientKind { Single, Horizontal, Vertical, Corner };

// The kind only says how the corners were meant; they are drawn as they stand.
class ColorGradient {
public:
    static void Describe(TypeBuilder<ColorGradient>& type);

    ColorGradient() = default;
    explicit ColorGradient(Color color) { All(color); }
    explicit ColorGradient(ColorGradientKind kind) : Kind_(kind) { All(Color::Black()); }
    ColorGradient(Color topLeft, Color topRight, Color bottomLeft, Color bottomRight);
    explicit ColorGradient(const CornerColors& corners);
    CornerColors Corners() const;

    ColorGradientKind Kind() const { return Kind_; }
    void Kind(ColorGradientKind kind) { Kind_ = kind; }
    Color TopLeft() const { return TopLeft_; }
    void TopLeft(Color color) { TopLeft_ = color; }
    Color TopRight() const { return TopRight_; }
    void TopRight(Color color) { TopRight_ = color; }
    Color BottomLeft() const { return BottomLeft_; }
    void BottomLeft(Color color) { BottomLeft_ = color; }
    Color BottomRight() const { return BottomRight_; }
    void BottomRight(Color color) { BottomRight_ = color; }

    // A side reads one of its corners and writes both.
    Color Top() const { return TopLeft_; }
    void Top(Color color) { TopLeft_ = TopRight_ = color; }
    Color Bottom() const { return BottomLeft_; }
    void Bottom(Color color) { BottomLeft_ = BottomRight_ = color; }
    Color Left() const { return TopLeft_; }
    void Left(Color color) { TopLeft_ = BottomLeft_ = color; }
    Color Right() const { return TopRight_; }
    void Right(Color color) { TopRight_ = BottomRight_ = color; }
    Color All() const { return TopLeft_; }
    void All(Color color) { TopLeft_ = TopRight_ = BottomLeft_ = BottomRight_ = color; }

private:
    ColorGradientKind Kind_ = ColorGradientKind::Single;
    Color TopLeft_, TopRight_, BottomLeft_, BottomRight_;
};

class IGradient1D {
public:
    virtual ~IGradient1D() = default;
    virtual Color Evaluate(float position) const = 0;
};

// Its keys are expected in ascending position. In files: `"Keys": {"0": "#f4544c", "0.5": "#74d03c"}`.
class GradientMultiKey1D : public Object, public virtual IGradient1D {
public:
    struct GradientKey {
        static void Describe(TypeBuilder<GradientKey>& type);
        bool operator==(const GradientKey&) const = default;

        Color color;
        float position = 0;
    };

    static void Describe(TypeBuilder<GradientMultiKey1D>& type);

    // All its keys are clear and at 0, until they are set.
    static Ref<GradientMultiKey1D> Create(int keyCount);
    void SetColor(int index, float position, Color color) { Keys_.at(index) = {color, position}; }
    void SetColor(int index, Color color) { Keys_.at(index).color = color; }
    void SetPosition(int index, float position) { Keys_.at(index).position = position; }

    Color Evaluate(float position) const override;

private:
    std::vector<GradientKey> Keys_{{Color::Green(), 0}, {Color::Red(), 1}};
};

class Gradient1DPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<Gradient1DPreset>& type);

    const Ref<GradientMultiKey1D>& Gradient() const { return Gradient_; }

private:
    Ref<GradientMultiKey1D> Gradient_ = New<GradientMultiKey1D>();
};

} // namespace Qorv
