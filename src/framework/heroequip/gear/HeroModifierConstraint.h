#pragma once
// Keeps a modifier to the receivers that are marked as a hero's. Nothing in the game bears that mark, so its equipment
// names no constraint.

#include "framework/modifiers/AModifierApplyConstraint.h"

namespace Qorv {

class IHeroModifierReceiver {
public:
    virtual ~IHeroModifierReceiver() = default;
};

class HeroModifierConstraint : public AModifierApplyConstraint {
public:
    std::string UniqueID() const override { return "HeroModifierConstraint"; }
    bool CanApplyTo(IModifierReceiver& receiver) const override;
    // True if a constraint of this class could itself be the owner of the modifier's variable.
    bool CanConstraint(const IModifier<>& modifier) const override;
    bool Equals(const AModifierApplyConstraint& other) const override;
};

} // namespace Qorv
