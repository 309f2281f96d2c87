#pragma once
// A provider of a fixed list of modifiers. It never reports a change.

#include "framework/modifiers/IModifier.h"

namespace Qorv {

class SimpleModifierProvider : public Object, public virtual IModifierProvider {
public:
    explicit SimpleModifierProvider(ModifierList modifiers = {}) : modifiers_(std::move(modifiers)) {}

    ModifierList GetCurrentModifiers() override { return modifiers_; }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }

private:
    ModifierList modifiers_;
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Qorv
