#pragma once
// An asset with scratch stats, on which an item's modifiers are tried out to see what they add. The subclass owns the
// variables, and has the interfaces by which each kind of modifier finds its own.

#include "framework/inventory/stats/BaseModifierDefinition.h"
#include "framework/modifiers/IModifier.h"

namespace Qorv {

class ModifierResolver;

// A scratch stat, and how it is shown.
class ValueDefinition {
public:
    ValueDefinition(Ref<AModifiableVariable<>> variable, Ref<BaseModifierDefinition> definition)
        : modifiableVariable_(std::move(variable)), modifierDefinition_(std::move(definition)) {}

    const Ref<AModifiableVariable<>>& ModifiableVariable() const { return modifiableVariable_; }
    const Ref<BaseModifierDefinition>& ModifierDefinition() const { return modifierDefinition_; }
    void ModifierDefinition(Ref<BaseModifierDefinition> definition) { modifierDefinition_ = std::move(definition); }

private:
    Ref<AModifiableVariable<>> modifiableVariable_;
    Ref<BaseModifierDefinition> modifierDefinition_;
};

class AModifiedValueDefinitions : public DataAsset, public virtual IModifierReceiver {
public:
    static void Describe(TypeBuilder<AModifiedValueDefinitions>& type);

    // Its only receiver is this asset. All callers share it, so each clears its providers when it has read the stats.
    ModifierResolver& Resolver();

    ModifiableVariableList GetAllModifiableVariables() override;
    // The pairs, in the order in which they are shown.
    virtual std::vector<ValueDefinition> GetModifiedValueDefinitionCouple() = 0;

private:
    Ref<ModifierResolver> modifierResolver_;
};

} // namespace Qorv
