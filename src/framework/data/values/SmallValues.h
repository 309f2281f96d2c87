#pragma once
// Small values that views, tweens and definitions share.

#include "engine/Engine.h"
#include "engine/math/Rect.h"

namespace Qorv {

// A vector that stays inside a box, by default that from (0, 0) to (1, 1).
class MinMaxVector2 {
public:
    static void Describe(TypeBuilder<MinMaxVector2>& type);

    MinMaxVector2() = default;
    // The lowest and the highest x, then the lowest and the highest y.
    explicit MinMaxVector2(Vector4 limits) : MinMax_(limits) {}

    Vector2 Value() const { return Vector_; }
    void Value(Vector2 value);
    void EnforceLimits() { Value(Vector_); }
    float x() const { return Vector_.x; }
    float y() const { return Vector_.y; }
    operator Vector2() const { return Vector_; }
    operator Vector3() const { return {Vector_.x, Vector_.y, 0}; }

private:
    Vector2 Vector_;
    Vector4 MinMax_{0, 1, 0, 1};
};

struct URectOffset {
    static void Describe(TypeBuilder<URectOffset>& type);

    float Horizontal() const { return Left + Right; }
    float Vertical() const { return Top + Bottom; }
    operator Edges() const { return {Left, Bottom, Right, Top}; }
    std::string ToString() const { return Format("RectOffset (l:{0} r:{1} t:{2} b:{3})", Left, Right, Top, Bottom); }

    float Left = 0;
    float Right = 0;
    float Top = 0;
    float Bottom = 0;
};

// Of a grid.
struct Size {
    static void Describe(TypeBuilder<Size>& type);

    int Length() const { return Width * Height; }
    bool Contains(int x, int y) const { return 0 <= x && x < Width && 0 <= y && y < Height; }
    bool Contains(Vector2Int point) const { return Contains(point.x, point.y); }
    bool operator==(const Size&) const = default;
    std::string ToString() const { return Format("({0}, {1})", Width, Height); }

    int Width = 0;
    int Height = 0;
};

enum class AmountType { Absolute, Relative };

// It remembers a value for each type, and its type says which of them counts.
struct Amount {
    static void Describe(TypeBuilder<Amount>& type);

    Amount() = default;
    Amount(AmountType type, float value) : Type(type) { Value(value); }

    float Value() const { return Type == AmountType::Absolute ? AbsoluteValue : RelativeValue; }
    void Value(float value) { (Type == AmountType::Absolute ? AbsoluteValue : RelativeValue) = value; }

    AmountType Type = AmountType::Absolute;
    float AbsoluteValue = 0;
    float RelativeValue = 0;
};

// Names a parameter of an animator: `animator.SetTrigger(Jump_)`.
struct AnimatorParameter {
    static void Describe(TypeBuilder<AnimatorParameter>& type);

    operator std::string_view() const { return Name; }

    std::string Name;
};

// For events that have nothing to say but who sent them.
struct EventArgs {
    static const EventArgs Empty;
};
inline const EventArgs EventArgs::Empty;

template <class Sender = Any> using BaseEventHandler = Action<Sender>;

} // namespace Qorv
