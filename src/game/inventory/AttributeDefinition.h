#pragma once
// The game's attributes, which add a name and an icon to the framework's.

#include "framework/inventory/stats/BaseAttributeDefinition.h"
#include "framework/ui/atomic/AtomicSources.h"

namespace Entities {

template <class TValue>
class AttributeDefinition : public BaseAttributeDefinition<TValue>, public virtual IVisualPresetBundleSource {
public:
    static void Describe(TypeBuilder<AttributeDefinition>& type);

    Ref<VisualPresetBundle> GetVisualPresetBundle() const override { return VisualPresetBundle_; }
    // A total is written like one item's value. A display that wants it otherwise brings a formatter of its own.
    std::string GetFormattedTotalValue(TValue value) const override { return this->GetFormattedValue(value); }

private:
    Ref<VisualPresetBundle> VisualPresetBundle_;
};

class FloatAttributeDefinition : public AttributeDefinition<float> {};
class IntAttributeDefinition : public AttributeDefinition<int> {};

} // namespace Entities
