#pragma once
// An item that can also name the modifiers that it would give at another level.

#include "framework/modifiers/IModifier.h"

namespace Qorv {

class ILeveledModifierProvider : public virtual IModifierProvider {
public:
    // These modifiers name the override as their provider.
    virtual ModifierList GetModifiersForLevel(int level, const Ref<IModifierProvider>& overrideProvider) = 0;
    virtual ModifierList GetModifiersForNextLevel(const Ref<IModifierProvider>& overrideProvider) = 0;
};

} // namespace Qorv
