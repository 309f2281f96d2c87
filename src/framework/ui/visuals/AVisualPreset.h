#pragma once
// A small table from visual IDs to values of one kind. An ID is found by the asset itself, and of two elements with one
// ID only the first counts. VisualPresets.h has the kinds.

#include "framework/ui/visuals/VisualID.h"

#include <algorithm>

namespace Qorv {

class IVisualPreset {
public:
    static void Describe(TypeBuilder<IVisualPreset>& type);

    virtual ~IVisualPreset() = default;

    virtual std::string_view TypeLabel() const = 0;
    virtual int SortOrder() const = 0;
    virtual int ElementsCount() const = 0;
    virtual void ClearElements() = 0;
    virtual Ref<IVisualPreset> GetCopy() const = 0;
    // False, and nothing changes, if the ID or the value is missing or of another kind.
    virtual bool TrySet(const Ref<ABaseVisualID>& visualID, const Any& value) = 0;
    virtual bool TryGetValueByUniqueID(std::string_view uniqueID, Any& value) const = 0;

    template <class T> bool TryGetValueByUniqueID(std::string_view uniqueID, T& value) const {
        Any found;
        TryGetValueByUniqueID(uniqueID, found);
        value = found.TryGet<T>().value_or(T());
        return found.Is<T>();
    }

    // By sort order; none comes first.
    int CompareTo(const Ref<IVisualPreset>& other) const { return other ? SortOrder() - other->SortOrder() : 1; }
    // All presets of one kind are equal, whatever they hold.
    bool Equals(const Ref<IVisualPreset>& other) const {
        const Object* object = other.AsObject();
        return object && typeid(*object) == typeid(*this);
    }
    std::size_t Hash() const { return typeid(*this).hash_code(); }
};

template <class TVisualID> class IVisualPresetOf : public virtual IVisualPreset {
public:
    // True also for an element whose value is none.
    virtual bool TryGet(const Ref<TVisualID>& visualID, Any& value) const = 0;
};

template <class TVisualID, class TPreset> struct VisualPresetElement {
    static void Describe(TypeBuilder<VisualPresetElement>& type) {
        type.Field("VisualId", &VisualPresetElement::VisualId);
        type.Saved("Id", &VisualPresetElement::SavedId, &VisualPresetElement::SavedId);
        type.Field("PresetValue", &VisualPresetElement::PresetValue).Saved("Val");
        type.KeyedForm("VisualId", "PresetValue");
    }

    bool operator==(const VisualPresetElement& other) const { return VisualId == other.VisualId; }

    // The placeholder for an unknown ID is always a colour's. Other kinds are left with an element that nothing finds.
    Ref<ABaseVisualID> SavedId() const { return VisualId; }
    void SavedId(const Ref<ABaseVisualID>& id) { VisualId = id.As<TVisualID>(); }

    Ref<TVisualID> VisualId;
    TPreset PresetValue{};
};

template <class TVisualID, class TPreset>
class AVisualPreset : public Object, public virtual IVisualPresetOf<TVisualID> {
public:
    using Element = VisualPresetElement<TVisualID, TPreset>;

    static void Describe(TypeBuilder<AVisualPreset>& type) {
        type.template Implements<IVisualPreset>();
        type.Field("Elements", &AVisualPreset::Elements_).Saved("Elems").Replace();
    }

    const std::vector<Element>& Elements() const { return Elements_; }
    int ElementsCount() const final { return static_cast<int>(Elements_.size()); }
    void ClearElements() final { Elements_.clear(); }

    bool TryGet(const Ref<TVisualID>& visualID, Any& value) const final {
        return Give(std::ranges::find(Elements_, visualID, &Element::VisualId), value);
    }

    using IVisualPreset::TryGetValueByUniqueID;
    bool TryGetValueByUniqueID(std::string_view uniqueID, Any& value) const final {
        const auto hasID = [&](const Element& element) {
            return element.VisualId && element.VisualId->UniqueID() == uniqueID;
        };
        return Give(std::ranges::find_if(Elements_, hasID), value);
    }

    // Passes over values that are none, and over empty texts.
    bool TryGetFirstPresetValue(TPreset& value) const {
        const auto hasValue = [](const Element& element) {
            if constexpr (std::same_as<TPreset, std::string>)
                return !element.PresetValue.empty();
            else
                return Any(element.PresetValue).HasValue();
        };
        const auto found = std::ranges::find_if(Elements_, hasValue);
        value = found == Elements_.end() ? TPreset() : found->PresetValue;
        return found != Elements_.end();
    }

    void Set(const Ref<TVisualID>& visualID, TPreset value) {
        const auto found = std::ranges::find(Elements_, visualID, &Element::VisualId);
        (found == Elements_.end() ? Elements_.emplace_back() : *found) = {visualID, std::move(value)};
    }

    bool TrySet(const Ref<ABaseVisualID>& visualID, const Any& value) final {
        if (!visualID.Is<TVisualID>() || !value.Is<TPreset>()) return false;
        Set(visualID.As<TVisualID>(), value.Get<TPreset>());
        return true;
    }

private:
    bool Give(typename std::vector<Element>::const_iterator found, Any& value) const {
        value = found == Elements_.end() ? Any() : Any(found->PresetValue);
        return found != Elements_.end();
    }

    std::vector<Element> Elements_;
};

} // namespace Qorv
