#pragma once
// Numbers that lie in memory and in saves only in a scrambled form, so that a search for the amount on the screen finds
// nothing. Every read decodes, every write encodes. Saves depend on the scramble: it must never change.

#include "engine/Engine.h"
#include "engine/base/Numbers.h"

namespace Qorv {

template <class Protected, class T>
concept ISValue = requires(Protected number, T plain) {
    { number.Value() } -> std::same_as<T>;
    number.Value(plain);
    number.Dispose();
};

// Both change the low 32 bits only.
std::int64_t Scramble(std::int64_t word);
std::int64_t Unscramble(std::int64_t word);

// A plain or a protected integer. A fraction is none, or `amount * 1.5` would silently multiply by 1.
template <class T>
concept WholeOperand = std::integral<T> || requires(T number) {
    { number.Value() } -> std::integral;
};

// Its arithmetic wraps. Dividing by zero gives 0, and the whole dividend remains.
template <class T> class ProtectedInteger {
public:
    static void Describe(TypeBuilder<ProtectedInteger>& type) {
        type.Field("protectedValue", &ProtectedInteger::protectedValue_).Saved("v");
    }

    ProtectedInteger(std::int64_t value = 0) { Value(static_cast<T>(value)); }
    explicit(sizeof(T) > sizeof(int)) operator T() const { return Value(); }

    T Value() const { return static_cast<T>(Unscramble(protectedValue_)); }
    void Value(T value) { protectedValue_ = static_cast<T>(Scramble(value)); }
    T ProtectedValue() const { return protectedValue_; }
    void ProtectedValue(T word) { protectedValue_ = word; }
    // Wipes the stored word, which then doesn't read as 0.
    void Dispose() { protectedValue_ = 0; }
    std::string ToString() const { return ToText(Value()); }

    ProtectedInteger operator+(WholeOperand auto right) const { return Value() + T(right); }
    ProtectedInteger operator-(WholeOperand auto right) const { return Value() - T(right); }
    ProtectedInteger operator*(WholeOperand auto right) const { return Value() * T(right); }
    ProtectedInteger operator/(WholeOperand auto right) const {
        return T(right) ? Numbers::Divide(Value(), T(right)) : 0;
    }
    ProtectedInteger operator%(WholeOperand auto right) const {
        return T(right) ? Numbers::Remainder(Value(), T(right)) : Value();
    }
    friend ProtectedInteger operator/(std::integral auto left, ProtectedInteger right) {
        return ProtectedInteger(left).operator/(right);
    }
    ProtectedInteger& operator++() { return *this = *this + 1; }
    ProtectedInteger& operator--() { return *this = *this - 1; }

private:
    T protectedValue_;
};

using SInt = ProtectedInteger<int>;
using SLong = ProtectedInteger<std::int64_t>;

// The sum of two scrambled parts. With a plain number on the left, arithmetic gives a plain number.
class SDouble {
public:
    static void Describe(TypeBuilder<SDouble>& type);

    SDouble(double value = 0) { Value(value); }
    SDouble(std::int64_t p1, std::int64_t p2, bool side) : p1_(p1), p2_(p2), side_(side) {}
    operator double() const { return Value(); }

    double Value() const;
    void Value(double value);
    std::int64_t P1() const { return p1_; }
    std::int64_t P2() const { return p2_; }
    bool Side() const { return side_; }
    void Dispose() { p1_ = p2_ = 0; }
    std::string ToString() const { return ToText(Value()); }

    // These change one part of this number. In the copy that they return, it is the other part's turn.
    SDouble Add(double number);
    SDouble Subtract(double number) { return Add(-number); }
    // These change both parts of this number.
    SDouble Add(const SDouble& other);
    SDouble Subtract(const SDouble& other);

    SDouble operator+(const SDouble& right) const { return SDouble(*this).Add(right).Value(); }
    SDouble operator-(const SDouble& right) const { return SDouble(*this).Subtract(right).Value(); }
    SDouble operator+(auto right) const { return SDouble(*this).Add(double(right)); }
    SDouble operator-(auto right) const { return Value() - double(right); }
    SDouble operator*(auto right) const { return Value() * double(right); }
    SDouble operator/(auto right) const { return Value() / double(right); }

private:
    std::int64_t p1_;
    std::int64_t p2_;
    bool side_ = false; // Whether a plain number goes to the first part.
};

} // namespace Qorv
