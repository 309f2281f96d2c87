/*
 * Each step takes the running value and returns the next one, combining it with its own operand.
 * The caller passes the result along from step to step, so the priority decides the outcome: 5
 * times 4 plus 4 is 24, while adding first gives 36. The arithmetic is written once for a number
 * type T, and the two classes at the end fix T to float and Fixed64.
 */
#pragma once
// One step of arithmetic with a priority, for a PriorityList that applies such steps in order, the lowest first. They
// have nothing to do with stats, providers or receivers.

#include "framework/data/logic/PriorityList.h"
#include "framework/data/values/Fixed64.h"

namespace Qorv {

enum class ModificationType { None, Addition, Subtraction, Multiplication, Division };

template <class T> class ISimpleModifier : public virtual IIntPriorityItem {
public:
    virtual T ApplyModification(T currentValue) const = 0;
    // Looks at the priority alone, so steps with equal priorities compare as equal whatever they
    // do.
    int CompareTo(const ISimpleModifier& other) const { return NaturalOrder(ItemPriority(), other.ItemPriority()); }
};

template <class T> class ASimpleModifier : public Object, public virtual ISimpleModifier<T> {
public:
    static void Describe(TypeBuilder<ASimpleModifier>& type) {
        type.template Implements<ISimpleModifier<T>>();
        type.Field("ItemPriority", &ASimpleModifier::ItemPriority_);
    }

    int ItemPriority() const override { return ItemPriority_; }
    // Just stores the number and tells no list about it, so set it before adding the step, as the
    // order is worked out from it.
    void ItemPriority(int priority) { ItemPriority_ = priority; }

private:
    int ItemPriority_ = 0;
};

template <class T> class ArithmeticModifier : public ASimpleModifier<T> {
public:
    static void Describe(TypeBuilder<ArithmeticModifier>& type) {
        type.template Base<ASimpleModifier<T>>();
        type.Field("Modification", &ArithmeticModifier::Modification);
        type.Field("Value", &ArithmeticModifier::Value);
    }

    // The running value is the left operand, which matters for subtraction and division: 24 with a
    // Value of 4 becomes 20 or 6.
    T ApplyModification(T currentValue) const override {
        switch (Modification) {
        case ModificationType::Addition: return currentValue + Value;
        case ModificationType::Subtraction: return currentValue - Value;
        case ModificationType::Multiplication: return currentValue * Value;
        case ModificationType::Division: return currentValue / Value;
        default: throw ArgumentOutOfRangeException("The modifier has no modification.");
        }
    }

    // Starts as None, so a step left without a modification throws when applied instead of passing
    // the value through.
    ModificationType Modification = ModificationType::None;
    T Value{};
};

using IFloatSimpleModifier = ISimpleModifier<float>;
using IFixed64SimpleModifier = ISimpleModifier<Fixed64>;

class FloatSimpleModifier : public ArithmeticModifier<float> {};
class Fixed64SimpleModifier : public ArithmeticModifier<Fixed64> {};

} // namespace Qorv
