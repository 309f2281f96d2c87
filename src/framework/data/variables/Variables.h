/*
 * The variable classes pick a value type for ASimpleVariable and leave the rest to it; the float
 * and double ones also choose how they print. AConstant stands apart from them: its value comes in
 * through the described field, and it offers readers but no setter.
 */
#pragma once
// The in-memory variables and the constants that assets can be made of.

#include "framework/data/values/Ranges.h"
#include "framework/data/values/SharedCollection.h"
#include "framework/data/variables/ASimpleVariable.h"

namespace Qorv {

class BoolVariable : public ASimpleVariable<bool> {};
class IntVariable : public ASimpleVariable<int> {};
class StringVariable : public ASimpleVariable<std::string> {};
class Vector2Variable : public ASimpleVariable<Vector2> {};
class Vector3Variable : public ASimpleVariable<Vector3> {};
class FloatRangeVariable : public ASimpleVariable<FloatRange> {};
class ListOfStringsVariable : public ASimpleVariable<SharedList<std::string>> {};

class FloatVariable : public ASimpleVariable<float> {
public:
    using ASimpleVariable::ToString;
    // Two decimals by default, so 4 prints as 4.00. Without the using declaration, this override
    // would hide the overload that takes a format.
    std::string ToString() const override { return ToString("0.00"); }
};

class DoubleVariable : public ASimpleVariable<double> {
public:
    using ASimpleVariable::ToString;
    std::string ToString() const override { return ToString("0.00"); }
};

// A value that is authored once and referred to from many places.
template <class T> class AConstant : public DataAsset {
public:
    static void Describe(TypeBuilder<AConstant>& type) {
        type.template Base<DataAsset>();
        type.Field("Value", &AConstant::Value_);
    }

    const T& Value() const { return Value_; }
    operator const T&() const { return Value_; }

private:
    // T{} until the field is filled, which is null for a reference.
    T Value_{};
};

class TembrelReference : public AConstant<Ref<SceneObject>> {};

} // namespace Qorv
