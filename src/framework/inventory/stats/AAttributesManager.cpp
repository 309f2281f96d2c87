/*
 * Keeps attribute variables in step with their totals and with modifiers. Loading fetches the
 * ModifierManager, joins its receivers, refreshes once and has the subclass fill the maps. Lookups
 * go through those maps, and a read of a modified value first writes the current total into the
 * shared variable.
 */
#include "framework/inventory/stats/AAttributesManager.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/AModifiableVariable.h"
#include "framework/modifiers/ModifierManager.h"

namespace Qorv {
namespace {

// A key that the game has left empty must not answer those who ask for no attribute.
template <class Key, class Value> Value VariableOf(const Key& attribute, const OrderedMap<Key, Value>& variables) {
    const Value* found = attribute ? variables.Find(attribute) : nullptr;
    return found ? *found : nullptr;
}

} // namespace

void AAttributesManager::Describe(TypeBuilder<AAttributesManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
}

void AAttributesManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    // LoadRoutine asks for this service straight away, so it has to be there first.
    dependencies.Add<Qorv::ModifierManager>();
}

Task<> AAttributesManager::LoadRoutine(Action<float> progress) {
    modifierManager_ = AGame::Service<Qorv::ModifierManager>();
    Initialize();
    co_return;
}

void AAttributesManager::Initialize() {
    modifierManager_->AddReceiver(this);
    RefreshAllVariables();
    FillDictionary();
}

// The order matters: base values first, then every variable, then the signal, so that listeners
// read finished values.
void AAttributesManager::RefreshAllVariables() {
    UpdateVariableBaseValues();
    for (const Ref<AModifiableVariable<>>& variable : GetAllModifiableVariables())
        variable->Refresh();
    onVariablesRefreshed_.Dispatch();
}

bool AAttributesManager::TryGetModifiedAttributeValue(const Attribute<float>& attribute, float& value) {
    return TryReadVariable(attribute, value);
}

bool AAttributesManager::TryGetModifiedAttributeValue(const Attribute<int>& attribute, int& value) {
    return TryReadVariable(attribute, value);
}

// The total is summed on each read, so the result is current even if no refresh followed the last
// change.
template <class T> bool AAttributesManager::TryReadVariable(const Attribute<T>& attribute, T& value) {
    // A failed read leaves 0, not the caller's old number.
    value = 0;
    Variable<T> variable;
    if (!TryGetModifiableVariableByAttribute(attribute, variable)) return false;
    // Setting the base value also refreshes the variable.
    variable->BaseValue(GetTotalAttributeValue(attribute));
    value = variable->CurrentValue();
    return true;
}

bool AAttributesManager::TryGetModifiableVariableByAttribute(const Attribute<float>& attribute,
                                                             Variable<float>& variable) const {
    // The single `=` is intended: it hands out the variable, or null if there is none, and the
    // result tells which.
    return static_cast<bool>(variable = VariableOf(attribute, floatAttributeVariables_));
}

bool AAttributesManager::TryGetModifiableVariableByAttribute(const Attribute<int>& attribute,
                                                             Variable<int>& variable) const {
    return static_cast<bool>(variable = VariableOf(attribute, intAttributeVariables_));
}

} // namespace Qorv
