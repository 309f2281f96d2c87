#pragma once
// The base of a game's attributes service. It keeps one stat variable for each attribute: the attribute's total is the
// variable's base value, and the ModifierManager's modifiers act on that. The subclass owns the variables and sums the
// totals.

#include "engine/base/OrderedMap.h"
#include "framework/core/services/AService.h"
#include "framework/inventory/stats/IAttributesManager.h"
#include "framework/modifiers/IModifier.h"

namespace Qorv {

class ModifierManager;

class AAttributesManager : public ALoadableServiceManager<IAttributesManager>,
                           public virtual IAttributesManager,
                           public virtual IModifierReceiver {
public:
    template <class T> using Attribute = Ref<BaseAttributeDefinition<T>>;
    template <class T> using Variable = Ref<AModifiableVariable<T>>;

    static void Describe(TypeBuilder<AAttributesManager>& type);

    Signal<>& OnVariablesRefreshed() override { return onVariablesRefreshed_; }
    bool TryGetModifiedAttributeValue(const Attribute<float>& attribute, float& value) override;
    bool TryGetModifiedAttributeValue(const Attribute<int>& attribute, int& value) override;

    // The variable's base value is that of the last refresh or read.
    bool TryGetModifiableVariableByAttribute(const Attribute<float>& attribute, Variable<float>& variable) const;
    bool TryGetModifiableVariableByAttribute(const Attribute<int>& attribute, Variable<int>& variable) const;

    // The subclass calls this whenever a total may have changed.
    virtual void RefreshAllVariables();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    virtual void Initialize();

    // Pairs each attribute with its variable, in the two maps below.
    virtual void FillDictionary() = 0;
    // Sets the base value of each variable in those maps to its attribute's total.
    virtual void UpdateVariableBaseValues() = 0;
    // The total before modifiers.
    virtual float GetTotalAttributeValue(const Attribute<float>& attribute) = 0;
    virtual int GetTotalAttributeValue(const Attribute<int>& attribute) = 0;

    const Ref<Qorv::ModifierManager>& ModifierManager() const { return modifierManager_; }

    OrderedMap<Attribute<float>, Variable<float>> floatAttributeVariables_;
    OrderedMap<Attribute<int>, Variable<int>> intAttributeVariables_;

private:
    template <class T> bool TryReadVariable(const Attribute<T>& attribute, T& value);

    Ref<Qorv::ModifierManager> modifierManager_;
    Signal<> onVariablesRefreshed_;
};

} // namespace Qorv
