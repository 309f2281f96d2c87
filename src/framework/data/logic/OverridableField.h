/*
 * Holds a default value and an ordered list of replacements, and picks among them at each read.
 * Nothing is cached, so the value can change between two reads as the conditions do.
 */
#pragma once
// An authored value that conditions may replace: the first override whose condition holds gives the value.

#include "framework/data/logic/ICondition.h"

#include <algorithm>

namespace Qorv {

template <class T> class OverridableField {
public:
    struct Entry {
        static void Describe(TypeBuilder<Entry>& type) {
            type.Field("Condition", &Entry::Condition).Saved();
            type.Field("Value", &Entry::Value).Saved();
        }

        Ref<ICondition> Condition; // Without one, the entry is passed over.
        T Value{};
    };

    static void Describe(TypeBuilder<OverridableField>& type) {
        type.Field("DefaultValue", &OverridableField::DefaultValue_).Saved("default");
        type.Field("ConditionalOverrides", &OverridableField::ConditionalOverrides_).Saved("overrides").Replace();
    }

    // Not explicit, so a plain value converts to a field without overrides, just as the operator
    // below converts a field back.
    OverridableField(T defaultValue = {}) : DefaultValue_(std::move(defaultValue)) {}
    operator T() const { return GetValue(); }

    T GetValue() const {
        // Order is priority: later entries aren't evaluated once one holds.
        for (const Entry& entry : ConditionalOverrides_)
            if (entry.Condition && entry.Condition->Evaluate()) return entry.Value;
        return DefaultValue_;
    }
    // Counts the overrides that could apply, without evaluating them.
    int GetOverrideCount() const {
        return std::ranges::count_if(ConditionalOverrides_, [](const Entry& entry) { return bool(entry.Condition); });
    }

private:
    T DefaultValue_;
    std::vector<Entry> ConditionalOverrides_;
};

} // namespace Qorv
