#pragma once
// An entry of an item definition that turns one item into one stat modifier. Where a call fails, the modifier is none.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/modifiers/AModifier.h"

namespace Qorv {

class IItemModifierPreset {
public:
    virtual ~IItemModifierPreset() = default;
    virtual bool TryGetModifierForItem(const Ref<IItemInstance>& item, Ref<IModifier<>>& modifier) const = 0;
};

// A preset that also previews other levels. Those modifiers name the given provider, so that they can be told apart.
class ILevelUpItemModifierPreset : public virtual IItemModifierPreset {
public:
    virtual bool TryGetModifierForNextLevelItem(const Ref<IItemInstance>& item, const Ref<IModifierProvider>& provider,
                                                Ref<IModifier<>>& modifier) const = 0;
    virtual bool TryGetModifierForItemAtLevel(const Ref<IItemInstance>& item, const Ref<IModifierProvider>& provider,
                                              int level, Ref<IModifier<>>& modifier) const = 0;
};

class IMultiModifierPreset {
public:
    virtual ~IMultiModifierPreset() = default;
    virtual const std::vector<Ref<AModifier<>>>& Modifiers() const = 0;
};

} // namespace Qorv
