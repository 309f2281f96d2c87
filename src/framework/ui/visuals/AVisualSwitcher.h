#pragma once
// The view's side of visual presets: a list of targets, each with the ID that it shows. Applying a preset writes its
// values into them; a target whose ID the preset lacks keeps its look. VisualSwitchers.h has the kinds.

#include "framework/ui/visuals/AVisualPreset.h"

namespace Engine {
class TypeWriter;
}

namespace Qorv {

class IVisualSwitcher {
public:
    static void Describe(TypeBuilder<IVisualSwitcher>& type);

    virtual ~IVisualSwitcher() = default;

    // Does nothing with a preset for another kind of ID.
    virtual void TryApplyPreset(const Ref<IVisualPreset>& preset) = 0;

    virtual std::string_view TypeLabel() const = 0;
    virtual std::string_view TargetColumnName() const { return "Target"; }
    virtual std::string_view VisualIdColumnName() const { return "ID"; }
    virtual int SortOrder() const = 0;
    virtual int ElementsCount() const = 0;
    virtual void ClearElements() = 0;
    virtual bool FilterTarget(const Ref<Object>& target) const = 0;
    Ref<IVisualSwitcher> GetCopy() const;

    // By sort order; none comes first.
    int CompareTo(const Ref<IVisualSwitcher>& other) const { return other ? SortOrder() - other->SortOrder() : 1; }
    // All switchers of one kind are equal, whatever they hold.
    bool Equals(const Ref<IVisualSwitcher>& other) const {
        const Object* object = other.AsObject();
        return object && typeid(*object) == typeid(*this);
    }
    std::size_t Hash() const { return typeid(*this).hash_code(); }
};

// Lets files write elements as {"#Cape": "visuals/ids/team"}. Where targets may be any component, the one is meant that
// can show that kind of ID.
void DescribeKeyedSwitcherElements(TypeWriter& element, const std::type_info& target, const std::type_info& visualID);

template <class TTarget, class TVisualID> struct VisualSwitcherElement {
    static void Describe(TypeBuilder<VisualSwitcherElement>& type) {
        type.Field("Target", &VisualSwitcherElement::Target).Was("updatedObject");
        type.Field("VisualId", &VisualSwitcherElement::VisualId).Was("visualId");
        type.Field("Enabled", &VisualSwitcherElement::Enabled).Was("enabled");
        DescribeKeyedSwitcherElements(type, typeid(TTarget), typeid(TVisualID));
    }

    bool operator==(const VisualSwitcherElement& other) const { return Target == other.Target; }

    Ref<TTarget> Target;
    Ref<TVisualID> VisualId;
    bool Enabled = true;
};

template <class TTarget, class TVisualID> class AVisualSwitcher : public Object, public virtual IVisualSwitcher {
public:
    using Element = VisualSwitcherElement<TTarget, TVisualID>;

    static void Describe(TypeBuilder<AVisualSwitcher>& type) {
        type.template Implements<IVisualSwitcher>();
        type.Field("Elements", &AVisualSwitcher::Elements_);
    }

    void ApplyPreset(const IVisualPresetOf<TVisualID>& preset) {
        for (const Element& element : Elements_) {
            Any value;
            if (!element.Enabled || !element.VisualId || !preset.TryGet(element.VisualId, value)) continue;
            if (element.Target)
                ApplyValue(*element.Target, value);
            else if (element.Target.GetLife()) // It had a target, which has been destroyed.
                OnDestroyedTarget(element, value);
        }
    }
    void TryApplyPreset(const Ref<IVisualPreset>& preset) final {
        if (const auto fitting = preset.As<IVisualPresetOf<TVisualID>>()) ApplyPreset(*fitting);
    }

    const std::vector<Element>& Elements() const { return Elements_; }
    int ElementsCount() const final { return static_cast<int>(Elements_.size()); }
    void ClearElements() final { Elements_.clear(); }
    bool FilterTarget(const Ref<Object>& target) const override { return target.Is<TTarget>(); }

protected:
    // A value that is none, or of another kind, changes nothing.
    virtual void ApplyValue(TTarget& target, const Any& value) = 0;
    virtual void OnDestroyedTarget(const Element& element, const Any& value) {}

private:
    std::vector<Element> Elements_;
};

} // namespace Qorv
