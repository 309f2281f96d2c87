#pragma once
// Offers the modifiers of an item's next level as its own current ones, so that a resolver can try them out.

#include "framework/inventory/stats/ILeveledModifierProvider.h"

namespace Qorv {

class NextLevelUpModifierProvider : public Object, public virtual IModifierProvider {
public:
    explicit NextLevelUpModifierProvider(Ref<ILeveledModifierProvider> provider) : provider_(std::move(provider)) {}

    const Ref<ILeveledModifierProvider>& LeveledModifierProvider() const { return provider_; }

    ModifierList GetCurrentModifiers() override { return provider_->GetModifiersForNextLevel(this); }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return provider_->ModifiersUpdatedSignal(); }

private:
    Ref<ILeveledModifierProvider> provider_;
};

} // namespace Qorv
