#include "framework/modifiers/IModifier.h"

#include "framework/modifiers/AModifierApplyConstraint.h"
#include "framework/modifiers/SimpleModifierProvider.h"

namespace Qorv {

REGISTER_ENUM(FloatModifierType, Flat, AdditiveFraction, AdditivePercentage, Multiplier);

Ref<IModifierProvider> IModifierProvider::UNDEFINED() {
    static SimpleModifierProvider provider;
    return &provider;
}

void IModifierReceiverFilter::AddModifierFilter(const std::string& filter) {
    // Checking first keeps each label in the list once when labels are added this way.
    if (!HasModifierFilter(filter)) ModifierFiltersList().push_back(filter);
}

bool IModifierReceiverFilter::HasModifierFilter(const std::string& filter) {
    return std::ranges::count(ModifierFiltersList(), filter) > 0;
}

std::size_t IModifier<>::TypeComparer::operator()(const Ref<IModifier>& modifier) const {
    const IModifier* pointer = modifier.Get();
    // Leaves out the constraint, which offers no hash. Modifiers that differ only there share a
    // hash and are told apart by the equality below, while equal ones still hash alike.
    return pointer ? typeid(*pointer).hash_code() ^ std::hash<std::string>()(pointer->ID()) : 0;
}

bool IModifier<>::TypeComparer::operator()(const Ref<IModifier>& left, const Ref<IModifier>& right) const {
    if (!left || !right) return !left && !right;
    const IModifier &first = *left, &second = *right;
    if (typeid(first) != typeid(second) || first.ID() != second.ID()) return false;
    // Two missing constraints are equal, but a missing one never equals a present one, not even
    // one that lets everything through.
    if (!first.Constraint() || !second.Constraint()) return !first.Constraint() && !second.Constraint();
    return first.Constraint()->Equals(*second.Constraint());
}

Ref<IModifier<>> IModifier<>::GetCopy(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                                      const Ref<IModifierProvider>& provider) const {
    const Ref<IModifier> copy = Clone();
    copy->Initialize(std::move(id), constraint, provider ? provider : IModifierProvider::UNDEFINED());
    return copy;
}

bool IModifier<>::HasApplicableConstraint() const {
    return !Constraint() || Constraint()->CanConstraint(*this);
}

} // namespace Qorv
