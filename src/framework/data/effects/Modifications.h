/*
 * Each operation answers two questions, what a value becomes and by how much it changes, both with
 * and without a base value. AModification lets the base default to being ignored, and only the
 * product overrides that. AValueModification stores the operand and copies the concrete class, and
 * the small classes at the end fix the number type and, for products, the rounding.
 */
#pragma once
// The arithmetic of stat effects: add, multiply, override. Against a base value, a product adds only what it would
// add to that base, so that several of them don't compound.

#include "engine/Engine.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

template <class T> class AModification : public Object {
public:
    static void Describe(TypeBuilder<AModification>& type) {}

    virtual T ApplyToValue(T value) const = 0;
    // Ignoring the base suits add and override, whose results don't depend on it.
    virtual T ApplyToBaseValue(T value, T baseValue) const { return ApplyToValue(value); }
    virtual T GetValueDiff(T value) const = 0;
    virtual T GetValueDiffWithBaseValue(T value, T baseValue) const { return GetValueDiff(value); }
    virtual Ref<AModification> GetCopy() const = 0;
};

using AIntModification = AModification<int>;
using AFloatModification = AModification<float>;

// Holds the number of the modification TSelf, and copies it.
template <class T, class TSelf, class Number = T> class AValueModification : public AModification<T> {
public:
    static void Describe(TypeBuilder<AValueModification>& type) {
        type.template Base<AModification<T>>();
        type.Field("Value", &AValueModification::Value).Saved("V");
    }

    // Left at 0, the number adds nothing, but ApplyToValue of an override or a product then gives
    // 0.
    explicit AValueModification(Number value = 0) : Value(value) {}
    // TSelf must be the class that is being defined, or the cast is invalid. Its copy constructor
    // takes along fields that this class doesn't know, such as RoundingMode.
    Ref<AModification<T>> GetCopy() const final { return New<TSelf>(static_cast<const TSelf&>(*this)); }

    Number Value;
};

template <class T, class TSelf> class AAddModification : public AValueModification<T, TSelf> {
public:
    using AValueModification<T, TSelf>::AValueModification;

    T ApplyToValue(T value) const override { return value + this->Value; }
    T GetValueDiff(T) const override { return this->Value; }
};

template <class T, class TSelf> class AOverrideModification : public AValueModification<T, TSelf> {
public:
    using AValueModification<T, TSelf>::AValueModification;

    T ApplyToValue(T) const override { return this->Value; }
    T GetValueDiff(T value) const override { return this->Value - value; }
};

// The factor is a float even where T is int, so that 1.5 keeps its fraction.
template <class T, class TSelf> class AMultiplyModification : public AValueModification<T, TSelf, float> {
public:
    using AValueModification<T, TSelf, float>::AValueModification;

    T ApplyToValue(T value) const override { return Rounded(this->Value * value); }
    // Two factors of 1.5 on a base of 10 give 10 + 5 = 15 and then 15 + 5 = 20, where ApplyToValue
    // would multiply the 15 again.
    T ApplyToBaseValue(T value, T baseValue) const override { return value + GetValueDiff(baseValue); }
    // The value is subtracted before rounding, so what gets rounded is the change: for 1.5 and 3
    // that is 1.5, not 4.5.
    T GetValueDiff(T value) const override { return Rounded(this->Value * value - value); }
    T GetValueDiffWithBaseValue(T, T baseValue) const override { return GetValueDiff(baseValue); }

private:
    virtual T Rounded(float product) const = 0;
};

class IntModificationAdd : public AAddModification<int, IntModificationAdd> {
    using AAddModification::AAddModification;
};

class FloatModificationAdd : public AAddModification<float, FloatModificationAdd> {
    using AAddModification::AAddModification;
};

class IntModificationOverride : public AOverrideModification<int, IntModificationOverride> {
    using AOverrideModification::AOverrideModification;
};

class FloatModificationOverride : public AOverrideModification<float, FloatModificationOverride> {
    using AOverrideModification::AOverrideModification;
};

class IntModificationMultiply : public AMultiplyModification<int, IntModificationMultiply> {
public:
    static void Describe(TypeBuilder<IntModificationMultiply>& type);

    using AMultiplyModification::AMultiplyModification;

    // The member has the same name as its type, so the type must be qualified. Data without "RM"
    // leaves it at Floor.
    Qorv::RoundingMode RoundingMode = Qorv::RoundingMode::Floor;

private:
    int Rounded(float product) const override { return MathHelper::RoundToInt(product, RoundingMode); }
};

class FloatModificationMultiply : public AMultiplyModification<float, FloatModificationMultiply> {
    using AMultiplyModification::AMultiplyModification;

    float Rounded(float product) const override { return product; }
};

} // namespace Qorv
