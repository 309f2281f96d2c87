/*
 * Decides by run-time type what the constraint accepts; it holds no state, so any two of them are
 * equal.
 */
#include "framework/heroequip/gear/HeroModifierConstraint.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(HeroModifierConstraint);

bool HeroModifierConstraint::CanApplyTo(IModifierReceiver& receiver) const {
    return dynamic_cast<IHeroModifierReceiver*>(&receiver) != nullptr;
}

bool HeroModifierConstraint::CanConstraint(const IModifier<>& modifier) const {
    // Type ids match exact classes, not derived ones, so each accepted owner has to be listed
    // here.
    const std::type_info& owner = modifier.VariableOwnerType();
    return owner == typeid(HeroModifierConstraint) || owner == typeid(AModifierApplyConstraint) ||
           owner == typeid(Object);
}

bool HeroModifierConstraint::Equals(const AModifierApplyConstraint& other) const {
    return dynamic_cast<const HeroModifierConstraint*>(&other) != nullptr;
}

} // namespace Qorv
