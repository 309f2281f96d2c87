/*
 * Finds the merge pattern for a rarity by a plain search through the list that reflection fills
 * from the asset.
 */
#include "framework/heroequip/merging/MergePatternSetDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MergePatternSetDefinition);

void MergePatternSetDefinition::Describe(TypeBuilder<MergePatternSetDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Patterns", &MergePatternSetDefinition::Patterns_);
}

bool MergePatternSetDefinition::TryGetPattern(const Ref<IRarityDefinition>& rarity, Ref<IMergePattern>& result) const {
    const auto startsThere = [&](const Ref<MergePattern>& pattern) { return pattern->CurrentBaseRarity() == rarity; };
    const auto found = std::ranges::find_if(Patterns_, startsThere);
    // The result is overwritten on failure too, so a caller's earlier pattern does not survive a
    // search that finds nothing.
    result = found == Patterns_.end() ? nullptr : *found;
    return found != Patterns_.end();
}

} // namespace Qorv
