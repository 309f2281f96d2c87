#pragma once
// Applies and removes many modifiers at once. One receiver or provider is written in braces: `{this}`.
// Whatever is missing from a list is passed over.

#include "framework/modifiers/IModifier.h"

namespace Qorv::ModifierExtensions {

using Receivers = std::vector<Ref<IModifierReceiver>>;
using Providers = std::vector<Ref<IModifierProvider>>;

void ApplyModifiers(const Receivers& receivers, const ModifierList& modifiers);
// By the modifiers' IDs, whoever wrote those records.
void RemoveModifiers(const Receivers& receivers, const ModifierList& modifiers);
// From all variables, whatever the records' IDs.
void RemoveModifiersWithProvider(const Receivers& receivers, const Providers& providers);

} // namespace Qorv::ModifierExtensions
