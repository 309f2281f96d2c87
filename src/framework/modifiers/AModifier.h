/*
 * Builds a modifier in layers: the class without arguments holds the ID, constraint and provider,
 * one argument adds the value, and four connect it to an owner's variable. TryApplyTo casts the
 * receiver to the owner, asks the constraint and hands the modifier to the variable; TryRemoveFrom
 * takes the same path but removes by ID. Clone copies through the self type, and Initialize then
 * gives the copy its identity.
 */
#pragma once
// The bases of the kinds of modifier. A kind names the interface of its owners and says which variable it changes:
//
//     class DamageModifier : public AFloatModifier<IDamageOwner, DamageModifier> {
//         FloatModifiableVariable& GetVariable(IDamageOwner& owner) const override { return owner.Damage(); }
//     };

#include "framework/modifiers/AModifierApplyConstraint.h"
#include "framework/modifiers/ModifiableVariables.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

class OrmunLocalizedString;

// The primary template stays undefined, so only the argument counts specialised below compile:
// none, one and four.
template <class...> class AModifier;

// The interface is a virtual base because the typed and numeric interfaces derive from it too. An
// object therefore has a single copy of it, and the ID, constraint and provider defined here
// answer for all of them.
template <> class AModifier<> : public Object, public virtual IModifier<> {
public:
    static void Describe(TypeBuilder<AModifier>& type);

    const std::string& ID() const final { return id_; }
    const Ref<AModifierApplyConstraint>& Constraint() const final { return Constraint_; }
    Ref<IModifierProvider> Provider() const final { return provider_.Lock(); }
    void Initialize(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                    const Ref<IModifierProvider>& provider) final;

    // Lets a kind fill the gaps in the text that describes it.
    virtual void PopulateLocalizeParams(const OrmunLocalizedString& text) const {}

private:
    std::string id_;
    Ref<AModifierApplyConstraint> Constraint_;
    // Weak, so that a modifier does not keep its provider alive. The default covers modifiers that
    // were never initialized.
    WeakRef<IModifierProvider> provider_ = IModifierProvider::UNDEFINED();
};

template <class T> class AModifier<T> : public AModifier<>, public virtual IModifier<T> {
public:
    static void Describe(TypeBuilder<AModifier>& type) {
        type.template Base<AModifier<>>();
        type.template Implements<IModifier<T>>();
        type.Field("Value", &AModifier::Value_);
    }

    T Value() const final { return Value_; }
    std::string GetStringValue() const override { return ToText(Value_); }

    using AModifier<>::Initialize;
    void Initialize(std::string id, T value, const Ref<AModifierApplyConstraint>& constraint,
                    const Ref<IModifierProvider>& provider) final {
        // Picks the overload without a value, which is visible here only through the using
        // declaration; this class's own Initialize would hide it otherwise.
        Initialize(std::move(id), constraint, provider);
        Value_ = value;
    }

private:
    T Value_{};
};

template <class T, class TVariable, class TVariableOwner, class TSelf>
class AModifier<T, TVariable, TVariableOwner, TSelf> : public AModifier<T> {
public:
    const std::type_info& VariableOwnerType() const final { return typeid(TVariableOwner); }
    bool CanConstraintOwner(IModifierReceiver& receiver) const final { return TryConstraintOwner(receiver) != nullptr; }
    void TryApplyTo(IModifierReceiver& receiver) const final {
        if (TVariableOwner* owner = TryConstraintOwner(receiver)) ApplyTo(*owner);
    }
    // Passes the same check as TryApplyTo, so it reaches the record only while the receiver still
    // meets the constraint.
    void TryRemoveFrom(IModifierReceiver& receiver) const final {
        if (TVariableOwner* owner = TryConstraintOwner(receiver)) RemoveFrom(*owner);
    }

    // Uses the copy constructor of TSelf, so the fields that a kind adds are copied too. TSelf
    // must be the concrete class itself: a class derived from it would be copied as a plain TSelf.
    Ref<TSelf> GetCopyExplicit() const { return New<TSelf>(static_cast<const TSelf&>(*this)); }

protected:
    virtual TVariable& GetVariable(TVariableOwner& owner) const = 0;
    // A kind that overrides this to change something else has to override RemoveFrom to match,
    // since that one only takes this modifier's ID out of the same variable.
    virtual void ApplyTo(TVariableOwner& owner) const { GetVariable(owner).SetModifier(*this); }
    virtual void RemoveFrom(TVariableOwner& owner) const { GetVariable(owner).RemoveModifier(this->ID()); }

private:
    Ref<IModifier<>> Clone() const final { return GetCopyExplicit(); }

    TVariableOwner* TryConstraintOwner(IModifierReceiver& receiver) const {
        auto* owner = dynamic_cast<TVariableOwner*>(&receiver);
        // The whole condition before the question mark decides between owner and null. The
        // constraint is asked only after the cast has succeeded, and a missing constraint lets
        // every owner of the right kind through.
        return owner && (!this->Constraint() || this->Constraint()->CanApplyTo(receiver)) ? owner : nullptr;
    }
};

template <class TVariableOwner, class TSelf>
class AFloatModifier : public AModifier<float, FloatModifiableVariable, TVariableOwner, TSelf>,
                       public virtual IFloatModifier {
public:
    static void Describe(TypeBuilder<AFloatModifier>& type) {
        type.template Base<AModifier<float>>();
        type.template Implements<IFloatModifier, INumericModifier>();
        type.Field("Type", &AFloatModifier::Type_);
    }

    FloatModifierType Type() const override { return Type_; }
    void Type(FloatModifierType type) override { Type_ = type; }

    using AModifier<float>::GetStringValue;
    // The formatter gets the bare number without the type, so a flat 20 and 20 percent look the
    // same to it.
    std::string GetStringValue(const ABaseNumberFormatterDefinition& formatter) const override {
        return formatter.FormatValue(this->Value());
    }

private:
    // Initialize leaves this alone, so a copy keeps the type of its source.
    FloatModifierType Type_ = FloatModifierType::Flat;
};

template <class TVariableOwner, class TSelf>
class AIntModifier : public AModifier<int, IntModifiableVariable, TVariableOwner, TSelf>, public virtual IIntModifier {
public:
    static void Describe(TypeBuilder<AIntModifier>& type) {
        type.template Base<AModifier<int>>();
        type.template Implements<IIntModifier, INumericModifier>();
    }

    using AModifier<int>::GetStringValue;
    std::string GetStringValue(const ABaseNumberFormatterDefinition& formatter) const override {
        return formatter.FormatValue(this->Value());
    }
};

template <class TVariableOwner, class TSelf>
using ABoolModifier = AModifier<bool, BoolModifiableVariable, TVariableOwner, TSelf>;

} // namespace Qorv
