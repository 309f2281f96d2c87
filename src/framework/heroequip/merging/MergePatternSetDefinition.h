#pragma once
// The asset that holds the merge patterns of a kind of item, one for each rarity from which it can climb.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/heroequip/merging/MergePattern.h"

namespace Qorv {

class MergePatternSetDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<MergePatternSetDefinition>& type);

    // The first pattern that starts from this rarity.
    bool TryGetPattern(const Ref<IRarityDefinition>& rarity, Ref<IMergePattern>& result) const;

private:
    std::vector<Ref<MergePattern>> Patterns_;
};

} // namespace Qorv
