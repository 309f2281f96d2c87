#pragma once
// The definition of a power card: a plain stack for a slot, without rarity, level or modifiers. A subclass also
// supplies its look.

#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

class PowerCardItemInstance;

class APowerCardDefinition : public BaseItemDefinition,
                             public virtual IItemDefinitionWithUnlock,
                             public virtual IVisualPresetBundleSource {
public:
    static void Describe(TypeBuilder<APowerCardDefinition>& type);

    // The requirement watches its inputs between these two.
    void InitializeRuntime() override;
    void TerminateRuntime() override;

    Ref<ARequirement> UnlockRequirement() const override { return UnlockRequirement_; }
    bool IsCardUnlocked() const;
    const Ref<BaseItemTypeDefinition>& Type() const { return Type_; }
    virtual Ref<PowerCardItemInstance> GenerateItemInstance() = 0;

private:
    Ref<ARequirement> UnlockRequirement_;
    Ref<BaseItemTypeDefinition> Type_;
};

} // namespace Qorv
