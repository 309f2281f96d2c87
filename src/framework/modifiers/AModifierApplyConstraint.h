#pragma once
// Narrows down the receivers that a modifier reaches: one ability, only heroes.

#include "framework/modifiers/IModifier.h"

namespace Qorv {

class AModifierApplyConstraint : public Object {
public:
    static void Describe(TypeBuilder<AModifierApplyConstraint>& type) {}

    virtual bool CanApplyTo(IModifierReceiver& receiver) const = 0;
    // Whether it makes sense for this kind of modifier.
    virtual bool CanConstraint(const IModifier<>& modifier) const = 0;
    // Becomes part of the IDs of modifier templates.
    virtual std::string UniqueID() const = 0;
    virtual bool Equals(const AModifierApplyConstraint& other) const { return this == &other; }
};

// Lets everything through.
class NoneModifierApplyConstraint : public AModifierApplyConstraint {
public:
    bool CanApplyTo(IModifierReceiver&) const override { return true; }
    bool CanConstraint(const IModifier<>&) const override { return true; }
    std::string UniqueID() const override { return "None"; }
    bool Equals(const AModifierApplyConstraint& other) const override { return typeid(other) == typeid(*this); }
};

} // namespace Qorv
