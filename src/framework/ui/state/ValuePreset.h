#pragma once
// How a kind of value preset is declared. Most need no more than their key in asset files, the class of their target,
// the type of their value and one statement:
//
//     VALUE_PRESET(ImageFillAmountPreset, "fill", Image, float) { target.FillAmount(value); }
//
// Only source files include this.

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/StatePreset.h"

namespace Qorv {

template <class TTarget> class ATargetedValuePreset : public AStateValuePreset {
public:
    using Target = TTarget;

    const Type& TargetType() const final { return TypeOf<TTarget>(); }
    void ApplyTo(const Ref<Object>& targetObject) const final {
        if (const Ref<TTarget> target = targetObject.As<TTarget>()) Apply(*target);
    }

protected:
    virtual void Apply(TTarget& target) const = 0;
};

template <class TTarget, class TValue> class ATypedValuePreset : public ATargetedValuePreset<TTarget> {
public:
    static void Describe(TypeBuilder<ATypedValuePreset>& type) {
        type.template Base<AStateValuePreset>();
        type.Field("presetState", &ATypedValuePreset::presetState_);
    }

    const TValue& PresetState() const { return presetState_; }
    void PresetState(TValue value) { presetState_ = std::move(value); }

protected:
    virtual void Set(TTarget& target, const TValue& value) const = 0;

private:
    void Apply(TTarget& target) const final { Set(target, presetState_); }

    TValue presetState_{};
};

// The short form of value presets: `"#Icon": {"color": "#ff0000", "scale": 1.2}`.
namespace ValuePresetKeys {

struct Meaning {
    const std::type_info* presetClass;
    const std::type_info* targetClass;
    std::string_view valueField; // Empty for a preset without a value.
    std::string_view switchedOn; // A further field of the preset, which this key sets to true.
};

bool Add(std::string_view key, const Meaning& meaning);

template <class Preset>
bool Add(std::string_view key, std::string_view valueField = "presetState", std::string_view switchedOn = {}) {
    return Add(key, {&typeid(Preset), &typeid(typename Preset::Target), valueField, switchedOn});
}

// One object preset for each of the values, aimed at the component of `target` that the value is for, with its value
// preset in the list `listField`.
std::vector<JsonValue> Expand(const std::string& target, const JsonValue& values, const std::string& listField);

} // namespace ValuePresetKeys
} // namespace Qorv

#define VALUE_PRESET(Class, key, TTarget, TValue)                                                                      \
    class Class final : public ::Qorv::ATypedValuePreset<TTarget, TValue> {                                            \
        void Set(TTarget& target, const TValue& value) const override;                                                 \
    };                                                                                                                 \
    REGISTER_TYPE(Class);                                                                                              \
    ENGINE_AT_START_UP(::Qorv::ValuePresetKeys::Add<Class>(key));                                                      \
    void Class::Set(TTarget& target, const TValue& value) const
