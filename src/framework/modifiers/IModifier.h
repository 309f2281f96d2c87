#pragma once
// A modifier changes one stat of one kind of owner. Applied to a receiver, it writes a record under its ID into one of
// the receiver's modifiable variables. Providers supply modifiers, and the ModifierManager brings the two together.
// See docs/framework/data.md.

#include "engine/Engine.h"

namespace Qorv {

class ABaseNumberFormatterDefinition;
class AModifierApplyConstraint;
template <class T = void> class AModifiableVariable;
template <class T = void> class IModifier;

using ModifierList = std::vector<Ref<IModifier<>>>;
using ModifiableVariableList = std::vector<Ref<AModifiableVariable<>>>;

// A value is multipliers × (1 + fractions + percentages / 100) × (flats + base).
enum class FloatModifierType { Flat, AdditivePercentage, Multiplier, AdditiveFraction };

class IModifierProvider {
public:
    // Stands for the provider of whatever was given none.
    static Ref<IModifierProvider> UNDEFINED();

    virtual ~IModifierProvider() = default;
    // They may be new copies at every call.
    virtual ModifierList GetCurrentModifiers() = 0;
    virtual Signal<IModifierProvider&>& ModifiersUpdatedSignal() = 0;
};

class IModifierReceiver {
public:
    virtual ~IModifierReceiver() = default;
    virtual ModifiableVariableList GetAllModifiableVariables() = 0;
};

// A receiver with labels, for constraints to look at.
class IModifierReceiverFilter : public virtual IModifierReceiver {
public:
    virtual std::vector<std::string>& ModifierFiltersList() = 0;

    void AddModifierFilter(const std::string& filter);
    void RemoveModifierFilter(const std::string& filter) { std::erase(ModifierFiltersList(), filter); }
    void ClearModifierFilters() { ModifierFiltersList().clear(); }
    bool HasModifierFilter(const std::string& filter);
};

template <> class IModifier<void> {
public:
    // The hash and the equality of a set that keeps one modifier for each class, ID and constraint.
    struct TypeComparer {
        std::size_t operator()(const Ref<IModifier>& modifier) const;
        bool operator()(const Ref<IModifier>& left, const Ref<IModifier>& right) const;
    };

    virtual ~IModifier() = default;

    virtual const std::string& ID() const = 0;
    virtual const Ref<AModifierApplyConstraint>& Constraint() const = 0;
    virtual Ref<IModifierProvider> Provider() const = 0;
    virtual const std::type_info& VariableOwnerType() const = 0;
    virtual std::string GetStringValue() const = 0;

    // Without a constraint, the modifier keeps its own.
    virtual void Initialize(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                            const Ref<IModifierProvider>& provider) = 0;
    // The modifiers in a definition are never applied themselves, only such copies.
    Ref<IModifier> GetCopy() const { return Clone(); }
    Ref<IModifier> GetCopy(const Ref<IModifierProvider>& provider) const { return GetCopy(ID(), nullptr, provider); }
    Ref<IModifier> GetCopy(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                           const Ref<IModifierProvider>& provider) const;

    // Whether its constraint makes sense for this kind of modifier.
    bool HasApplicableConstraint() const;
    // Whether the receiver is its kind of owner and passes its constraint. If not, the two below do nothing.
    virtual bool CanConstraintOwner(IModifierReceiver& receiver) const = 0;
    virtual void TryApplyTo(IModifierReceiver& receiver) const = 0;
    virtual void TryRemoveFrom(IModifierReceiver& receiver) const = 0;

protected:
    virtual Ref<IModifier> Clone() const = 0;
};

template <class T> class IModifier : public virtual IModifier<> {
public:
    virtual T Value() const = 0;

    using IModifier<>::Initialize;
    virtual void Initialize(std::string id, T value, const Ref<AModifierApplyConstraint>& constraint,
                            const Ref<IModifierProvider>& provider) = 0;

    using IModifier<>::GetCopy;
    Ref<IModifier> GetCopy(std::string id, T value, const Ref<AModifierApplyConstraint>& constraint,
                           const Ref<IModifierProvider>& provider) const {
        const auto copy = GetCopy(id, constraint, provider).template As<IModifier>();
        copy->Initialize(std::move(id), value, nullptr, copy->Provider());
        return copy;
    }
};

class INumericModifier : public virtual IModifier<> {
public:
    using IModifier<>::GetStringValue;
    virtual std::string GetStringValue(const ABaseNumberFormatterDefinition& formatter) const = 0;
};

class IIntModifier : public virtual IModifier<int>, public virtual INumericModifier {};

class IFloatModifier : public virtual IModifier<float>, public virtual INumericModifier {
public:
    virtual FloatModifierType Type() const = 0;
    virtual void Type(FloatModifierType type) = 0;
};

// A kind of modifier that descriptions can name.
class IIdentifiableModifier {
public:
    virtual ~IIdentifiableModifier() = default;
    virtual std::string UniqueID() const = 0;
};

} // namespace Qorv
