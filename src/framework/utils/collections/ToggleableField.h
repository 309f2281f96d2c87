#pragma once
// An optional setting: a value, and a switch that says whether it applies. Unlike an optional it keeps its value while
// it is switched off. In asset files: {"IsToggled": true, "Field": 5}.

#include "framework/utils/collections/CollectionUtils.h"

namespace Qorv {

template <class T> class ToggleableField {
public:
    static void Describe(TypeBuilder<ToggleableField>& type) {
        type.Field("IsToggled", &ToggleableField::IsToggled_).Was("isToggled").Saved("HasValue");
        type.Field("Field", &ToggleableField::Field_).Was("field").Saved("Value");
    }

    ToggleableField() = default;
    ToggleableField(T field, bool isToggled = false) : IsToggled_(isToggled), Field_(std::move(field)) {}

    bool IsToggled() const { return IsToggled_; }
    void IsToggled(bool isToggled) { IsToggled_ = isToggled; }
    const T& Field() const { return Field_; }
    void Field(T field) { Field_ = std::move(field); }
    // Ignores the switch.
    explicit operator T() const { return Field_; }

    bool operator==(const ToggleableField&) const = default;

private:
    bool IsToggled_ = false;
    T Field_{};
};

namespace ToggleableFieldExtensions {

template <class T> T EvaluateField(const ToggleableField<T>& field) {
    return field.IsToggled() ? field.Field() : T();
}

template <class T> std::optional<T> ToNullable(const ToggleableField<T>& field) {
    return field.IsToggled() ? std::optional<T>(field.Field()) : std::nullopt;
}

template <class T> ToggleableField<T> ToToggleableField(const std::optional<T>& value) {
    return {value.value_or(T()), value.has_value()};
}

// These three are views, which read their source when they are walked.
template <class Fields> auto ToValueList(const Fields& fields) {
    return std::views::transform(fields, [](const auto& field) { return field.Field(); });
}

template <class Fields> auto ToValueListFiltered(const Fields& fields, bool toggled) {
    return CollectionUtils::Filter(fields, [toggled](const auto& field) { return field.IsToggled() == toggled; }) |
           std::views::transform([](const auto& field) { return field.Field(); });
}

template <class Values> auto ToToggleableList(const Values& values) {
    return std::views::transform(values, []<class T>(const T& value) { return ToggleableField<T>(value); });
}

} // namespace ToggleableFieldExtensions

} // namespace Qorv
